#include "engine/canvas/Behaviour.h"

#include "engine/canvas/Register.h"

namespace Tessaryn {

Behaviour::Behaviour(QObject* parent) : QObject(parent) {}
Behaviour::~Behaviour() = default;

Node& Behaviour::Here() const {
    if (!node) throw Fault(QStringLiteral("%1 belongs to no object").arg(QLatin1String(metaObject()->className())));
    return *node;
}

Node& Behaviour::Object() const {
    Node& here = Here();
    if (!here.Name().isEmpty()) return here;
    Node* named = here.Parent();
    return named ? *named : here;
}

void Behaviour::componentComplete() {
    auto* item = qobject_cast<QQuickItem*>(parent());
    if (!item) return;
    if (!std::exchange(injected, true)) Guarded("inject", [&] { Detail::InjectLate(*this, *item); });
    node = &Node::Of(*item);
    // What was declared last is complete first.
    node->behaviours.insert(node->behaviours.begin(), this);
    node->Follow();
}

void Behaviour::componentFinalized() {
    if (!node) return;
    created = true;
    Guarded("created", [&] { Created(); });
    if (node->told) Tell(true);
}

void Behaviour::JoinTo(Node& item) {
    node = &item;
    item.behaviours.emplace_back(this);
    item.Follow();
    componentFinalized();
}

void Behaviour::Tell(bool on) {
    if (!created || enabled == on) return;
    enabled = on;
    if (on && !started) Canvas::Current().waitingForStart.emplace_back(this);
    Guarded(on ? "enable" : "disable", [&] { on ? Enabled() : Disabled(); });
}

void Behaviour::Start() {
    if (started || !enabled) return;
    started = true;
    Guarded("start", [&] { Started(); });
}

void FrameBehaviour::classBegin() {
    frames = Loop().EveryFrame([this] {
        if (IsEnabled() && HasStarted()) EachFrame();
    });
}

}  // namespace Tessaryn
