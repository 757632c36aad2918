#include "campaign/map/StageUnit.h"

#include "campaign/map/MapLooks.h"

namespace Tessaryn::Oathvane::Game::World::Components {

namespace {

constexpr double Faded = 0.3;

}  // namespace

void StageUnit::Created() {
    presses += Node::Of(*England).Get<Button>({}).OnClick([this] { Choose(Camp::England, "map_thumbtack02_red"); });
    presses += Node::Of(*France).Get<Button>({}).OnClick([this] { Choose(Camp::France, "map_thumbtack02_blue"); });
    presses += Node::Of(*SureBtn).Get<Button>({}).OnClick([this] { Confirm(); });
}

void StageUnit::ShowChoosePanel() {
    InitPanel();
    Node::Of(*ChoosePanel).SetActive(true);
}

void StageUnit::HideChoose() {
    Node::Of(*ChoosePanel).SetActive(false);
    InitPanel();
}

void StageUnit::InitPanel() {
    Node::Of(*SureBtn).SetActive(false);
    eventSystem->Publish(Events::ChangeType(MapSprite(QStringLiteral("map_thumbtack02"))));
    England->setOpacity(1);
    France->setOpacity(1);
}

void StageUnit::Choose(Camp side, const char* pin) {
    Node::Of(*SureBtn).SetActive(true);
    camp = side;
    England->setOpacity(side == Camp::England ? 1 : Faded);
    France->setOpacity(side == Camp::France ? 1 : Faded);
    ChooseType = MapSprite(QLatin1String(pin));
}

void StageUnit::Confirm() {
    hasChoose = true;
    eventSystem->Publish(Events::ForceChoose(camp, info, Map));
    Node::Of(*ChoosePanel).SetActive(false);
    eventSystem->Publish(Events::ChangeType(ChooseType));
}

void CampChoose::Created() {
    Btn = &Object().Get<Button>({});
    presses = Btn->OnClick([this] {
        if (OnClick) OnClick();
    });
}

}  // namespace Tessaryn::Oathvane::Game::World::Components
