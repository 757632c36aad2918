#include "campaign/map/MapBubble.h"

#include <cmath>
#include <numbers>

#include "campaign/map/MapDrag.h"
#include "campaign/map/MapLooks.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"

namespace Tessaryn::Oathvane::Game::World::Components {

namespace {

constexpr double VisibleShare = 77.0 / 90;  // the status bar has the rest
constexpr double StepOfTheWay = 0.2;        // in a frame, while it steps aside

/// What one presses of a place, and who stands there.
QRectF AreaOf(const Node& city) {
    const QRectF pressed = Node::Of(city.Get<Button>({}).Item()).Area();
    const Node* piece = city.Find(QStringLiteral("Piece"));
    return piece && piece->IsActive() ? pressed | piece->Area() : pressed;
}

}  // namespace

void MapBubble::Created() {
    Measure();
    resizes = Canvas::Current().OnResize([this] {
        Measure();
        EachFrame();
    });
}

void MapBubble::Measure() {
    const Canvas& canvas = Canvas::Current();
    panelRect = {0, 0, canvas.Width(), canvas.Height() * VisibleShare};
    bubbleRect = {bubbleSize.width() * canvas.Width() / Canvas::ReferenceWidth,
                  bubbleSize.height() * canvas.Height() / Canvas::ReferenceHeight};
}

Task<> MapBubble::InitQuestAndEvent(AddressableAssetPool& pool, Places<QuestInfo> questInfo,
                                    Places<EventInfo> eventInfo, QPointer<Node> camp) {
    resloader = &pool;
    if (Node* bubble =
            co_await Make(camp, PointerSprite("campsite"), MapSprite("Newmission_img_campsiteicon"), 0, {})) {
        bubbleSize = bubble->Get<Picture>(QStringLiteral("Image")).size();
        Measure();
    }
    for (const auto& [city, info] : questInfo) {
        const Difficulty difficulty = info.Quest->f_QuestDifficulty();
        const PointerLook look = PointerOf(difficulty);
        co_await Make(city, PointerSprite(look.picture), MapSprite(look.icon), int(difficulty) + 1,
                      MapSprite(look.star));
    }
    for (const auto& [city, info] : eventInfo)
        co_await Make(city, PointerSprite("unknown"), MapSprite("Newmission_img_missionicon_unknown"), 0, {});
    initCompleted = true;
}

Task<Node*> MapBubble::Make(QPointer<Node> city, QString picture, QString icon, int stars, QString star) {
    Node* object = co_await resloader->Take(QStringLiteral("Bubble.prefab"), &Object());
    if (!object) co_return nullptr;
    // The event may have been met while its pointer was made.
    if (std::find(removed.begin(), removed.end(), city) != removed.end()) {
        object->Destroy();
        co_return nullptr;
    }
    if (city) object->Item().setProperty("kind", city->Item().property("kind"));
    object->Get<Picture>(QStringLiteral("Image")).Show(resloader->TakeAsset<Sprite>(picture));
    object->Get<Picture>(QStringLiteral("Type")).Show(resloader->TakeAsset<Sprite>(icon));
    object->Get(QStringLiteral("Describe")).SetActive(stars > 0);
    if (stars) {
        object->Get<Picture>(QStringLiteral("Describe/Star")).Show(resloader->TakeAsset<Sprite>(star));
        object->Get<Text>(QStringLiteral("Describe/Value")).setText(QString::number(stars));
    }
    presses += object->Get<Button>({}).OnClick([this, city] {
        if (isMoving || !city) return;
        isMoving = true;
        Drag().Moveto(city->Place(), true);
    });
    activebubblePool.push_back({object, &object->Get(QStringLiteral("Image")), city, {}});
    PlaceAll();
    co_return object;
}

void MapBubble::RemoveRandomEvent(const std::vector<Node*>& objList) {
    removed.assign(objList.begin(), objList.end());
    std::erase_if(activebubblePool, [&](const Bubble& bubble) {
        if (std::find(objList.begin(), objList.end(), bubble.city) == objList.end()) return false;
        if (bubble.object) bubble.object->SetActive(false);
        if (bubble.city) bubble.city->Item().setProperty("away", false);
        return true;
    });
}

void MapBubble::EachFrame() {
    if (initCompleted) PlaceAll();
}

void MapBubble::PlaceAll() {
    std::vector<QRectF> taken;
    for (const Bubble& bubble : activebubblePool)
        if (bubble.city && !NeedBubbleActive(bubble.city->Place())) taken.push_back(AreaOf(*bubble.city));
    for (Bubble& bubble : activebubblePool)
        if (bubble.object && bubble.city) Place(bubble, taken);
}

void MapBubble::Place(Bubble& bubble, std::vector<QRectF>& taken) {
    const QPointF city = bubble.city->Place();
    const bool wasSeen = bubble.object->IsActive();
    const bool isNeeded = NeedBubbleActive(city);
    bubble.object->SetActive(isNeeded);
    bubble.city->Item().setProperty("away", isNeeded);
    if (!isNeeded) return;
    const QPointF edge = GetBubblePos(city);
    const QRectF covered{edge - QPointF(bubbleRect.width(), bubbleRect.height()) / 2, bubbleRect};
    const QPointF goal = StepAside(covered, edge.y() == city.y(), taken);
    taken.push_back(covered.translated(goal));
    bubble.aside += (goal - bubble.aside) * (wasSeen ? StepOfTheWay : 1);
    const QPointF place = edge + bubble.aside;
    bubble.object->SetPlace(place);
    // Its picture points down as it is drawn.
    const QPointF back = place - city;
    bubble.image->SetTurn(std::atan2(back.y(), back.x()) * 180 / std::numbers::pi - 90);
}

QPointF MapBubble::StepAside(const QRectF& bubble, bool isAtTheSide, const std::vector<QRectF>& taken) const {
    constexpr double hair = 0.01;
    const auto isFree = [&](QPointF step) {
        const QRectF there = bubble.translated(step).adjusted(hair, hair, -hair, -hair);
        return panelRect.contains(there) &&
               std::none_of(taken.begin(), taken.end(), [&](const QRectF& one) { return one.intersects(there); });
    };
    std::vector<QPointF> steps{{0, 0}};
    for (const QRectF& one : taken)
        if (isAtTheSide)
            steps.insert(steps.end(), {{0, one.top() - bubble.bottom()}, {0, one.bottom() - bubble.top()}});
        else
            steps.insert(steps.end(), {{one.left() - bubble.right(), 0}, {one.right() - bubble.left(), 0}});
    std::sort(steps.begin(), steps.end(),
              [](QPointF a, QPointF b) { return a.manhattanLength() < b.manhattanLength(); });
    const auto free = std::find_if(steps.begin(), steps.end(), isFree);
    return free == steps.end() ? QPointF() : *free;
}

bool MapBubble::NeedBubbleActive(QPointF city) const {
    return city.y() > panelRect.bottom() || city.y() < panelRect.top() || city.x() < panelRect.left() ||
           city.x() > panelRect.right();
}

QPointF MapBubble::GetBubblePos(QPointF city) const {
    const double across = bubbleRect.width() / 2;
    const double high = bubbleRect.height() / 2;
    return {std::clamp(city.x(), panelRect.left() + across, panelRect.right() - across),
            std::clamp(city.y(), panelRect.top() + high, panelRect.bottom() - high)};
}

MapDrag& MapBubble::Drag() const {
    return Object().Parent()->Get<MapDrag>(QStringLiteral("Drag"));
}

}  // namespace Tessaryn::Oathvane::Game::World::Components
