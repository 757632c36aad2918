#include "campaign/map/MapBubble.h"

#include <cmath>
#include <numbers>

#include "campaign/map/MapDrag.h"
#include "campaign/map/MapLooks.h"
#include "engine/canvas/Buttons.h"
#include "engine/canvas/Picture.h"
#include "engine/canvas/Text.h"

namespace Tessaryn::Oathvane::Game::World::Components {

namespace {

constexpr double VisibleShare = 77.0 / 90;  // the status bar has the rest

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
    activebubblePool.push_back({object, &object->Get(QStringLiteral("Image")), city});
    Place(activebubblePool.back());
    co_return object;
}

void MapBubble::RemoveRandomEvent(const std::vector<Node*>& objList) {
    removed.assign(objList.begin(), objList.end());
    std::erase_if(activebubblePool, [&](const Bubble& bubble) {
        if (std::find(objList.begin(), objList.end(), bubble.city) == objList.end()) return false;
        if (bubble.object) bubble.object->SetActive(false);
        return true;
    });
}

void MapBubble::EachFrame() {
    if (!initCompleted) return;
    for (const Bubble& bubble : activebubblePool) Place(bubble);
}

void MapBubble::Place(const Bubble& bubble) const {
    if (!bubble.object || !bubble.city) return;
    const QPointF city = bubble.city->Place();
    const bool isNeeded = NeedBubbleActive(city);
    bubble.object->SetActive(isNeeded);
    if (!isNeeded) return;
    double eulerZ = 0;
    bubble.object->SetPlace(GetBubblePos(city, eulerZ));
    bubble.image->SetTurn(eulerZ);
}

bool MapBubble::NeedBubbleActive(QPointF city) const {
    return city.y() > panelRect.bottom() || city.y() < panelRect.top() || city.x() < panelRect.left() ||
           city.x() > panelRect.right();
}

QPointF MapBubble::GetBubblePos(QPointF city, double& eulerZ) const {
    const double across = bubbleRect.width() / 2;
    const double high = bubbleRect.height() / 2;
    const QPointF place{std::clamp(city.x(), panelRect.left() + across, panelRect.right() - across),
                        std::clamp(city.y(), panelRect.top() + high, panelRect.bottom() - high)};
    // Its picture points down as it is drawn.
    const QPointF back = place - city;
    eulerZ = std::atan2(back.y(), back.x()) * 180 / std::numbers::pi - 90;
    return place;
}

MapDrag& MapBubble::Drag() const {
    return Object().Parent()->Get<MapDrag>(QStringLiteral("Drag"));
}

}  // namespace Tessaryn::Oathvane::Game::World::Components
