#include "engine/canvas/widgets/Lists.h"

#include <private/qquickitem_p.h>
#include <QQmlContext>
#include <QQmlEngine>
#include <algorithm>
#include <cmath>

namespace Tessaryn {

namespace {
constexpr double Glide = 0.95;      // what is left of the speed after a step
constexpr double Spring = 0.82;     // what is left of an overstretch after a step
constexpr double Resistance = 0.4;  // of a finger that pulls beyond the end
}  // namespace

/// The finger on a scrolling area.
class ScrollDrag : public DragArea {
public:
    explicit ScrollDrag(ScrollArea& area) : DragArea(&area), area(area) {}
    void Join() { JoinTo(Node::Of(area)); }

    TouchAnswer Answer(QPointF) const override { return area.CanScroll() ? TouchAnswer::Take : TouchAnswer::Pass; }
    bool CanDrag(QPointF way) const override {
        return area.CanScroll() && (std::abs(way.x()) > std::abs(way.y())) == area.IsSideways();
    }
    void Hold() override { gliding.End(); }
    void DragBegin(QPointF canvasPoint) override {
        from = Along(canvasPoint);
        start = area.Offset();
        speed = 0;
    }
    void DragMove(QPointF canvasPoint) override {
        double to = start + from - Along(canvasPoint);
        const double most = area.Overhang();
        if (to < 0) to *= Resistance;
        if (to > most) to = most + (to - most) * Resistance;
        speed = 0.6 * (to - area.Offset()) + 0.4 * speed;
        area.SetOffset(to);
    }
    void PointerDragEnd() override { LetGlide(); }
    void Wheel(QPointF turned) override {
        speed -= (std::abs(turned.y()) > std::abs(turned.x()) ? turned.y() : turned.x()) * 0.1;
        LetGlide();
    }

protected:
    void Disabled() override {
        gliding.End();
        area.SetOffset(std::clamp(area.Offset(), 0.0, area.Overhang()));
    }

private:
    double Along(QPointF canvasPoint) const {
        const QPointF point = Here().PointInside(canvasPoint);
        return area.IsSideways() ? point.x() : point.y();
    }
    void LetGlide() {
        gliding = Loop().EveryMotion([this] {
            const double most = area.Overhang();
            double to = area.Offset() + speed;
            const double stretch = to < 0 ? to : to > most ? to - most : 0;
            speed *= stretch == 0 ? Glide : Glide * 0.5;
            to -= stretch * (1 - Spring);
            if (std::abs(speed) < 0.2 && std::abs(stretch) < 0.5) {
                to = std::clamp(to, 0.0, most);
                gliding.End();
            }
            area.SetOffset(to);
        });
    }

    ScrollArea& area;
    Subscription gliding;
    double from = 0;
    double start = 0;
    double speed = 0;
};

// ---------------------------------------------------------------- scrolling area

ScrollArea::ScrollArea(QQuickItem* parent) : QQuickItem(parent), content(new QQuickItem(this)) {
    setClip(true);
}

QQmlListProperty<QObject> ScrollArea::ContentData() {
    return QQuickItemPrivate::get(content)->data();
}

void ScrollArea::componentComplete() {
    QQuickItem::componentComplete();
    Arrange();
    (new ScrollDrag(*this))->Join();
}

void ScrollArea::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    Arrange();
}

void ScrollArea::Arrange() {
    if (sideways)
        content->setSize({0, height()});
    else
        content->setSize({width(), 0});
}

void ScrollArea::SetHorizontal(bool on) {
    if (on == horizontal) return;
    horizontal = on;
    if (on) {
        vertical = false;
        sideways = true;
        Arrange();
    }
    Q_EMIT changed();
}

void ScrollArea::SetVertical(bool on) {
    if (on == vertical) return;
    vertical = on;
    if (on) {
        horizontal = false;
        sideways = false;
        Arrange();
    }
    Q_EMIT changed();
}

double ScrollArea::Length() const {
    const QRectF all = content->childrenRect();
    return sideways ? all.right() : all.bottom();
}

double ScrollArea::Overhang() const {
    return std::max(0.0, Length() - Extent());
}

double ScrollArea::Share() const {
    return Overhang() > 0 ? std::clamp(offset / Overhang(), 0.0, 1.0) : 0;
}
void ScrollArea::SetShare(double share) {
    SetOffset(Overhang() * std::clamp(share, 0.0, 1.0));
}
double ScrollArea::Window() const {
    return Extent() > 0 ? std::min(1.0, Extent() / std::max(1.0, Length())) : 1;
}

void ScrollArea::SetOffset(double next) {
    if (offset == next) return;
    offset = next;
    content->setPosition(sideways ? QPointF(-offset, 0) : QPointF(0, -offset));
    Q_EMIT moved();
}

// ---------------------------------------------------------------- recycling list

Node& MakeListItem(QQmlComponent& component, QQuickItem& place, const QString& name) {
    QObject* object = component.beginCreate(component.creationContext());
    auto* item = qobject_cast<QQuickItem*>(object);
    if (!item) {
        delete object;
        throw Fault(component.errorString());
    }
    if (item->objectName().isEmpty()) item->setObjectName(name);
    item->setParent(&place);
    item->setParentItem(&place);
    component.completeCreate();
    return Node::Of(*item);
}

struct RecyclingList::Slot {
    QPointer<Node> item;
    QPointer<ListViewItemCancellation> work;
    int position = -1;
};

/// Makes the objects once the screen has been set up, and hears the clicks on one of them.
class ItemMaker : public Behaviour {
public:
    explicit ItemMaker(RecyclingList& list) : Behaviour(&list), list(list) {}
    void Join() { JoinTo(Node::Of(list)); }

protected:
    void Started() override { list.MakeItems(); }

private:
    RecyclingList& list;
};

namespace {
class ItemClick : public TouchListener {
public:
    ItemClick(Node& item, std::function<void()> action) : TouchListener(&item.Item()), action(std::move(action)) {
        JoinTo(item);
    }
    void PointerClick() override { action(); }

private:
    std::function<void()> action;
};
}  // namespace

RecyclingList::RecyclingList(QQuickItem* parent) : ScrollArea(parent) {
    auto* viewport = new QQuickItem(&Content());
    viewport->setObjectName(QStringLiteral("Viewport"));
    auto* items = new QQuickItem(viewport);
    items->setObjectName(QStringLiteral("Content"));
    place = items;
}
RecyclingList::~RecyclingList() = default;

void RecyclingList::componentComplete() {
    ScrollArea::componentComplete();
    (new ItemMaker(*this))->Join();
}

void RecyclingList::geometryChange(const QRectF& now, const QRectF& before) {
    ScrollArea::geometryChange(now, before);
    // So that items can say `width: parent.width`.
    for (QQuickItem* item : {place->parentItem(), place}) item->setSize(now.size());
    if (!slots.empty() && Needed() > int(slots.size()))
        growing = Canvas::Current().Loop().After(0, [this] { MakeItems(); });
}

int RecyclingList::Needed() const {
    return int(std::ceil(Extent() / (itemSize + spacing))) + 1;
}

double RecyclingList::Length() const {
    return count * (itemSize + spacing) - spacing;
}

Subscription RecyclingList::OnItems(std::function<void(const std::vector<Node*>&)> handler) {
    if (!slots.empty()) handler(Items());
    return made.Add(std::move(handler));
}

std::vector<Node*> RecyclingList::Items() const {
    std::vector<Node*> items;
    for (const Slot& slot : slots) items.push_back(slot.item);
    return items;
}

void RecyclingList::MakeItems() {
    if (!delegate) throw Fault(QStringLiteral("%1 has no delegate").arg(objectName()));
    std::vector<Node*> fresh;
    for (int i = int(slots.size()); i < Needed(); ++i) {
        Node& node = MakeListItem(*delegate, *place, QStringLiteral("Item (%1)").arg(i));
        new ItemClick(node, [this, i] {
            if (click && slots[i].position >= 0) click(slots[i].position);
        });
        node.SetActive(false);
        slots.push_back({&node, node.As<ListViewItemCancellation>()});
        fresh.push_back(&node);
    }
    made(fresh);
    ShowItems(false);
}

void RecyclingList::SetCount(int next) {
    count = std::max(0, next);
    SetOffset(std::clamp(Offset(), 0.0, Overhang()));
    ShowItems(false);
    Q_EMIT moved();
}

void RecyclingList::Refresh() {
    ShowItems(true);
}

void RecyclingList::ScrollTo(int position) {
    SetOffset(std::clamp(position * (itemSize + spacing), 0.0, Overhang()));
}

int RecyclingList::LastShown() const {
    return std::min(count, int(std::ceil((Offset() + Extent()) / (itemSize + spacing)))) - 1;
}

void RecyclingList::SetOffset(double next) {
    ScrollArea::SetOffset(next);
    ShowItems(false);
}

void RecyclingList::ShowItems(bool again) {
    if (slots.empty()) return;
    const int many = int(slots.size());
    const int first = std::max(0, int(std::floor(Offset() / (itemSize + spacing))));
    for (int position = first; position < first + many; ++position) {
        Slot& slot = slots[position % many];
        if (!slot.item) continue;
        const bool exists = position < count;
        const bool moved = slot.position != position || !exists;
        slot.position = exists ? position : -1;
        slot.item->SetActive(exists);
        if (!exists || (!moved && !again)) continue;
        if (moved && slot.work) slot.work->Clear();
        const double along = position * (itemSize + spacing);
        slot.item->Item().setPosition(IsSideways() ? QPointF(along, 0) : QPointF(0, along));
        if (fill) Guarded("list", [&] { fill(position, *slot.item); });
    }
}

void ListViewNetwork::Clear() {
    SetCount(0);
    LastIndex = 0;
}

}  // namespace Tessaryn
