#pragma once
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/Behaviour.h"
#include "run/days/DayContent.h"

namespace Tessaryn::Oathvane::Game::World::Components {

class MapDrag;

/// The pointers at the edge of the view: to the camp, and to each quest and event of the day that lies outside. One
/// that is pressed flies the view there. Where a place or another pointer would be covered, it steps aside.
class MapBubble : public FrameBehaviour {
    Q_OBJECT

public:
    using FrameBehaviour::FrameBehaviour;
    template <class Info>
    using Places = std::vector<std::pair<QPointer<Node>, Info>>;

    Task<> InitQuestAndEvent(AddressableAssetPool& resloader, Places<QuestInfo> questInfo, Places<EventInfo> eventInfo,
                             QPointer<Node> camp);
    void RemoveRandomEvent(const std::vector<Node*>& objList);

    bool isMoving = false;  ///< a flight is under way that a pointer has begun

protected:
    void Created() override;
    void EachFrame() override;

private:
    struct Bubble {
        QPointer<Node> object;
        QPointer<Node> image;
        QPointer<Node> city;
        QPointF aside;
    };

    Task<Node*> Make(QPointer<Node> city, QString picture, QString icon, int stars, QString star);
    void PlaceAll();
    /// `taken` is what it must not cover; its own spot is added.
    void Place(Bubble& bubble, std::vector<QRectF>& taken);
    /// The nearest free spot along the edge, seen from where it should stand.
    QPointF StepAside(const QRectF& bubble, bool isAtTheSide, const std::vector<QRectF>& taken) const;
    void Measure();
    bool NeedBubbleActive(QPointF city) const;
    QPointF GetBubblePos(QPointF city) const;
    MapDrag& Drag() const;

    AddressableAssetPool* resloader = nullptr;
    std::vector<Bubble> activebubblePool;
    std::vector<const Node*> removed;  // places that need none any more
    QSizeF bubbleSize;
    QRectF panelRect;  // what can be seen of the map
    QSizeF bubbleRect;
    bool initCompleted = false;
    Subscriptions presses;
    Subscription resizes;
};

}  // namespace Tessaryn::Oathvane::Game::World::Components
