#include "menus/bar/StatusUIView.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

StatusRoleUnit::StatusRoleUnit(Node& slot)
    : BG(&slot.Get<Picture>("BG")),
      RoleIcon(&slot.Get<Picture>("Icon")),
      HpBG(&slot.Get("Hp")),
      Hp(&slot.Get("Hp/Content")),
      Mask(&slot.Get("Mask")),
      Empty(&slot.Get("Empty")) {}

void StatusUIView::InitWithView(Node& view) {
    ViewBase::InitWithView(view);
    ExitBtn = &view.Get<Button>("ExitButton");
    ExitBG = &view.Get("ExitBG");
    Money = &view.Get<Text>("Money/Value");
    Diamond = &view.Get<Text>("Diamond/Value");
    RoundBtn = &view.Get<Button>("Round/RoundBtn");
    RoundValue = &view.Get<Text>("Round/RoundBtn/CapterNum");
    CapterValue = &view.Get<Text>("Round/RoundBtn/Value");
    TeamBtn = &view.Get<Button>("TeamDetail/Button");
    TeamLeft = &view.Get<Picture>("TeamDetail/Left");
    TeamRight = &view.Get<Picture>("TeamDetail/Right");
    TeamContent = &view.Get("TeamDetail/Team");
    HelpBtn = &view.Get<Button>("HelpBtn");
    SkillBtn = &view.Get<Button>("SkillBtn");
    SettingBtn = &view.Get<Button>("SettingBtn");
    RelicContent = &view.Get("Relic/relicBG");
    RelicBtn = &view.Get<Button>("Relic/relicBG");
}

void StatusUIView::ShowBackBtn(bool on) {
    ExitBtn->Object().SetActive(on);
    ExitBG->SetActive(!on);
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
