#include "engine/canvas/Node.h"

#include <private/qquickitem_p.h>
#include <QMatrix4x4>

#include "engine/canvas/Behaviour.h"
#include "engine/canvas/PointerRouter.h"
#include "engine/canvas/Register.h"

namespace Tessaryn {

/// Moves an item without touching its layout: it comes after `x`, `y` and anchors.
class Node::Displacement : public QQuickTransform {
public:
    explicit Displacement(QQuickItem& item) : QQuickTransform(&item) { appendToItem(&item); }
    void applyTo(QMatrix4x4* matrix) const override {
        matrix->translate(float(by.x() + trembling.x()), float(by.y() + trembling.y()));
    }
    void Set(QPointF next) {
        if (next == by) return;
        by = next;
        update();
    }
    void Tremble(QPointF more) {
        trembling += more;
        if (QPointF::dotProduct(trembling, trembling) < 1e-12) trembling = {};
        update();
    }
    // y down, as Qt counts
    QPointF by;
    QPointF trembling;
};

namespace {

/// The items below in sibling order, as they are now: handlers may change them meanwhile.
const QList<QQuickItem*>& ChildrenOf(const QQuickItem& item) {
    return QQuickItemPrivate::get(&item)->childItems;
}

/// Calls `visit` for the nearest named items below, in order, until it says true.
template <class Visit>
bool EachNamedBelow(const QQuickItem& item, const Visit& visit) {
    for (QQuickItem* child : ChildrenOf(item)) {
        const bool found = child->objectName().isEmpty() ? EachNamedBelow(*child, visit) : visit(*child);
        if (found) return true;
    }
    return false;
}

QQuickItem* FindPath(const QQuickItem& from, QStringView path) {
    const qsizetype slash = path.indexOf(u'/');
    const QStringView name = slash < 0 ? path : path.first(slash);
    QQuickItem* found = nullptr;
    EachNamedBelow(from, [&](QQuickItem& item) {
        if (item.objectName() != name) return false;
        found = slash < 0 ? &item : FindPath(item, path.sliced(slash + 1));
        return found != nullptr;
    });
    return found;
}

QQuickItem* FindDeep(const QQuickItem& from, QStringView path) {
    if (QQuickItem* here = FindPath(from, path)) return here;
    for (QQuickItem* child : ChildrenOf(from))
        if (QQuickItem* below = FindDeep(*child, path)) return below;
    return nullptr;
}

QPointF PivotOf(const QQuickItem& item) {
    return item.transformOriginPoint();
}

/// The surface on which places are canvas points: the canvas's own item, or the top of a tree that is not shown yet.
const QQuickItem& SurfaceOf(const QQuickItem& item) {
    const QQuickItem* top = &item;
    const QQuickItem* canvas = Canvas::Current().Surface();
    while (top != canvas && top->parentItem()) top = top->parentItem();
    return *top;
}

struct Stance {
    double turn;
    double scale;
};
Stance StanceOnSurface(const QQuickItem& item) {
    Stance stance{0, 1};
    for (const QQuickItem* at = &item; at; at = at->parentItem()) {
        stance.turn += at->rotation();
        stance.scale *= at->scale();
    }
    return stance;
}

}  // namespace

Node::Node(QQuickItem& item) : QObject(&item), item(item) {
    connect(&item, &QQuickItem::parentChanged, this, [this](QQuickItem* parent) {
        // An item that is taken out of the tree keeps its state until it is put somewhere: it may be dying.
        if (parent) SettleTree();
    });
}

Node::~Node() = default;

Node& Node::Of(QQuickItem& item) {
    RegisterCanvas();
    return *static_cast<Node*>(qmlAttachedPropertiesObject<Node>(&item, true));
}

Node* Node::IfAny(const QQuickItem& item) {
    RegisterCanvas();
    return static_cast<Node*>(qmlAttachedPropertiesObject<Node>(&item, false));
}

Node* Node::qmlAttachedProperties(QObject* object) {
    auto* item = qobject_cast<QQuickItem*>(object);
    if (!item) throw Fault(QStringLiteral("only items have a Node"));
    return new Node(*item);
}

// ---------------------------------------------------------------- on and off

bool Node::IsShown() const {
    for (const QQuickItem* at = &item; at; at = at->parentItem())
        if (const Node* node = IfAny(*at); node && !node->active) return false;
    return true;
}

void Node::SetActive(bool on) {
    if (active == on) return;
    active = on;
    item.setVisible(on);
    Q_EMIT activeChanged();
    SettleTree();
}

void Node::Follow() {
    if (followed) return;
    followed = true;
    told = IsShown();
}

Subscription Node::OnEnable(std::function<void()> handler) {
    Follow();
    return enabled.Add(std::move(handler));
}

Subscription Node::OnDisable(std::function<void()> handler) {
    Follow();
    return disabled.Add(std::move(handler));
}

void Node::SettleTree() {
    // Handlers may hide, move or end anything below: each object is looked at again when its turn comes.
    std::vector<QPointer<Node>> concerned;
    const auto gather = [&concerned](const auto& again, const QQuickItem& at) -> void {
        if (Node* node = IfAny(at); node && node->followed) concerned.emplace_back(node);
        for (const QQuickItem* child : ChildrenOf(at)) again(again, *child);
    };
    gather(gather, item);
    for (const auto& node : concerned)
        if (node) node->Settle();
}

void Node::Settle() {
    const bool now = IsShown();
    if (now == told) return;
    told = now;
    const QPointer<Node> alive = this;
    const auto listening = behaviours;
    for (const auto& behaviour : listening) {
        if (!alive || told != now) return;
        if (behaviour) static_cast<Behaviour*>(behaviour.data())->Tell(now);
    }
    if (alive && told == now) (now ? enabled : disabled)();
}

void Node::Destroy() {
    if (ending) return;
    ending = true;
    Canvas::Current().Loop().DeleteLater(&item);
}

bool Node::IsEnding() const {
    for (const QQuickItem* at = &item; at; at = at->parentItem())
        if (const Node* node = IfAny(*at); node && node->ending) return true;
    return false;
}

// ---------------------------------------------------------------- names

Node* Node::Find(const QString& path) const {
    QQuickItem* found = FindPath(item, path);
    return found ? &Of(*found) : nullptr;
}

Node* Node::FindAnywhere(const QString& path) const {
    QQuickItem* found = FindDeep(item, path);
    return found ? &Of(*found) : nullptr;
}

std::vector<Node*> Node::Children() const {
    std::vector<Node*> children;
    EachNamedBelow(item, [&](QQuickItem& child) {
        children.push_back(&Of(child));
        return false;
    });
    return children;
}

Node* Node::Parent() const {
    for (QQuickItem* at = item.parentItem(); at; at = at->parentItem())
        if (!at->objectName().isEmpty()) return &Of(*at);
    return nullptr;
}

Fault Node::Missing(const QString& path, const char* type) const {
    QString kind = QString::fromLatin1(type);
    kind = kind.mid(kind.lastIndexOf(u':') + 1);
    return Fault(QStringLiteral("%1 has no %2 at \"%3\"").arg(Name(), kind, path));
}

bool Node::Search(QQuickItem& item, Where where, const std::function<bool(QQuickItem&)>& isIt) {
    const Node* node = where == Active ? IfAny(item) : nullptr;
    if (node && !node->active) return false;
    if (isIt(item)) return true;
    for (QQuickItem* child : ChildrenOf(item))
        if ((where != Unnamed || child->objectName().isEmpty()) && Search(*child, where, isIt)) return true;
    return false;
}

// ---------------------------------------------------------------- order

int Node::SiblingIndex() const {
    return item.parentItem() ? int(ChildrenOf(*item.parentItem()).indexOf(&item)) : 0;
}

void Node::SetSiblingIndex(int index) {
    if (!item.parentItem()) return;
    const auto siblings = ChildrenOf(*item.parentItem());
    const int last = int(siblings.size()) - 1;
    index = std::clamp(index, 0, last);
    const int now = int(siblings.indexOf(&item));
    if (index < now)
        item.stackBefore(siblings[index]);
    else if (index > now)
        item.stackAfter(siblings[index]);
}

// ---------------------------------------------------------------- place

QPointF Node::Place() const {
    const QPointF pivot = PivotOf(item) - (displacement ? displacement->trembling : QPointF());
    const QPointF point = item.mapToItem(&SurfaceOf(item), pivot);
    return {point.x(), Canvas::Current().Height() - point.y()};
}

void Node::SetPlace(QPointF canvasPoint) {
    if (!item.parentItem()) return;
    const QPointF point{canvasPoint.x(), Canvas::Current().Height() - canvasPoint.y()};
    SetInParent(item.parentItem()->mapFromItem(&SurfaceOf(item), point));
}

QPointF Node::LocalPlace() const {
    const QPointF pivot = item.parentItem() ? PivotOf(*item.parentItem()) : QPointF();
    const QPointF way = InParent() - pivot;
    return {way.x(), -way.y()};
}

void Node::SetLocalPlace(QPointF place) {
    const QPointF pivot = item.parentItem() ? PivotOf(*item.parentItem()) : QPointF();
    SetInParent(pivot + QPointF(place.x(), -place.y()));
}

QPointF Node::InParent() const {
    return item.position() + PivotOf(item) + (displacement ? displacement->by : QPointF());
}

void Node::SetInParent(QPointF point) {
    if (!displacement) displacement = new Displacement(item);
    displacement->Set(point - item.position() - PivotOf(item));
}

QPointF Node::Shift() const {
    return displacement ? QPointF(displacement->by.x(), -displacement->by.y()) : QPointF();
}

void Node::SetShift(QPointF shift) {
    if (!displacement && shift.isNull()) return;
    if (!displacement) displacement = new Displacement(item);
    displacement->Set({shift.x(), -shift.y()});
}

void Node::Tremble(QPointF by) {
    if (!displacement) displacement = new Displacement(item);
    displacement->Tremble({by.x(), -by.y()});
}

QPointF Node::PointInside(QPointF canvasPoint) const {
    return item.mapFromItem(&SurfaceOf(item), {canvasPoint.x(), Canvas::Current().Height() - canvasPoint.y()});
}

QRectF Node::Area() const {
    const QRectF area = item.mapRectToItem(&SurfaceOf(item), item.boundingRect());
    return {area.x(), Canvas::Current().Height() - area.bottom(), area.width(), area.height()};
}

void Node::MoveUnder(QQuickItem& parent, Keep keep) {
    item.setParent(&parent);  // it ends with what it lies in
    if (keep == Keep::Values) {
        item.setParentItem(&parent);
        BringToFront();
        return;
    }
    const QPointF place = Place();
    const Stance before = StanceOnSurface(item);
    item.setParentItem(&parent);
    BringToFront();
    const Stance after = StanceOnSurface(item);
    if (after.scale != 0) item.setScale(item.scale() * before.scale / after.scale);
    item.setRotation(item.rotation() + before.turn - after.turn);
    SetPlace(place);
}

void Node::Arrange() {
    const auto arrange = [](const auto& again, QQuickItem& at) -> void {
        for (QQuickItem* child : ChildrenOf(at)) again(again, *child);
        if (at.inherits("QQuickBasePositioner")) QMetaObject::invokeMethod(&at, "forceLayout");
    };
    arrange(arrange, item);
}

// ---------------------------------------------------------------- touch

void Node::SetTouchRule(Touch rule) {
    if (touch == rule) return;
    touch = rule;
    Q_EMIT touchChanged();
}

}  // namespace Tessaryn
