#include "engine/motion/effects/Particles.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Node.h"
#include "engine/canvas/pictures/SpriteNode.h"
#include "engine/motion/Blend.h"

namespace Tessaryn {

namespace {
double Radians(double degrees) {
    return degrees * M_PI / 180;
}
}  // namespace

Particles::Particles(QQuickItem* parent) : QQuickItem(parent) {
    setFlag(ItemHasContents);
}

void Particles::componentComplete() {
    QQuickItem::componentComplete();
    sprite = Canvas::Current().Art().Get(address);
    steps = Canvas::Current().Loop().EveryMotion([this] { Step(); });
    if (!playsWhenShown) return;
    Node& node = Node::Of(*this);
    shows = node.OnEnable([this] { Play(); });
    if (node.IsShown()) Play();
}

void Particles::Play() {
    playing = emitting = true;
    begun = time;
    owed = 0;
    Emit(count);
}

void Particles::SetCount(int next) {
    count = next;
    if (playing) Emit(count);
}

void Particles::SetRate(double next) {
    if (std::exchange(rate, next) == next || !playing) return;
    emitting = true;
    begun = time;
}

float Particles::Varied(double value) {
    return float(value * (1 + vary * (2 * random.Unit() - 1)));
}

void Particles::Emit(int many) {
    for (int i = 0; i < many; ++i) {
        const double angle = Radians(direction + spread * (random.Unit() - 0.5));
        const float fast = Varied(speed);
        const QColor colour = otherTint.isValid() ? Blend(tint, otherTint, random.Unit()).value<QColor>() : tint;
        flying.push_back({time,
                          Varied(lives),
                          {random.Unit() * width(), random.Unit() * height()},
                          {std::cos(angle) * fast, -std::sin(angle) * fast},
                          float(spin * (2 * random.Unit() - 1)),
                          Varied(1),
                          colour});
    }
}

void Particles::Step() {
    if (!IsAlive() || !isVisible()) return;
    time += FrameLoop::StepSeconds;
    if (emitting) {
        owed += rate * FrameLoop::StepSeconds;
        const int due = int(owed);
        owed -= due;
        Emit(due);
        if (rate <= 0 || (seconds >= 0 && time - begun >= seconds)) emitting = false;
    }
    std::erase_if(flying, [this](const Particle& one) { return time - one.born >= one.life; });
    update();
}

QSGNode* Particles::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    if (!sprite || flying.empty()) {
        delete old;
        return nullptr;
    }
    auto* node = static_cast<SpriteNode*>(old);
    if (!node) node = new SpriteNode;
    node->SetSprite(*window(), sprite);

    std::vector<SpriteNode::Corner> corners;
    corners.reserve(flying.size() * 6);
    for (const Particle& one : flying) {
        const double age = time - one.born;
        const double share = age / one.life;
        // How far it has come when it loses speed all the time.
        const double far = drag < 1 && drag > 0 ? (std::pow(drag, age) - 1) / std::log(drag) : age;
        const QPointF middle = one.start + one.way * far + QPointF(0, 0.5 * fall * age * age);
        const double size = one.size * (from + (to - from) * share);
        const double turn = Radians(one.spin * age);
        const QPointF right = QPointF(std::cos(turn), std::sin(turn)) * (sprite->size.width() / 2 * size);
        const QPointF down = QPointF(-std::sin(turn), std::cos(turn)) * (sprite->size.height() / 2 * size);
        // Comes in quickly and goes out slowly.
        QRgb colour = SpriteNode::Premultiplied(one.tint, std::min({1.0, share * 12, (1 - share) * 2}));
        if (glowing) colour &= 0x00ffffff;
        const auto corner = [&](int u, int v) {
            const QPointF at = middle + right * (2 * u - 1) + down * (2 * v - 1);
            return SpriteNode::Corner{float(at.x()), float(at.y()), float(u), float(v), colour};
        };
        for (const auto& next : {corner(0, 0), corner(1, 0), corner(0, 1), corner(0, 1), corner(1, 0), corner(1, 1)})
            corners.push_back(next);
    }
    node->SetTriangles(corners);
    return node;
}

}  // namespace Tessaryn
