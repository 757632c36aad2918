#include "menus/team/RoleDisplayUIView.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

RoleUnit::RoleUnit(Node& item)
    : Portrait(&item.Get<Picture>("BG/PortraitBG/Portrait")),
      PortraitBG(&item.Get<Picture>("BG/PortraitBG")),
      LevelBorder(&item.Get<Picture>("BG/LevelBorder")),
      RoleName(&item.Get<Text>("BG/LevelBorder/RoleName")),
      Type(&item.Get<Picture>("BG/Type")),
      TypeName(&item.Get<Text>("BG/Type/Text")),
      Selected(&item.Get<Button>("BG/Selected")),
      Mask(&item.Get("Mask")),
      Icon(&item.Get("BG/PortraitBG/Icon")) {}

SkillUnit::SkillUnit(Node& slot, int index)
    : SkillIcon(&slot.Get<Picture>("Mask/SkillIcon")),
      Mask(&slot.Get("Mask")),
      DescTrans(&slot.Get("DescTrans")),
      Btn(&slot.Get<Button>({})),
      Skill(&slot.Get<ButtonEvents>({})),
      Index(index) {}

void RoleDisplayUIView::InitWithView(Node& view) {
    ViewBase::InitWithView(view);
    Node& detail = view.Get("DetailBG/DetailPanel");
    ExitBtn = &view.Get<Button>("Status/ExitBtn");
    RoleModel = &detail.Get<Picture>("ModelAndSkillBG/ModelBG/Model");
    ModelPlayer = &detail.Get<ClipPlayer>("ModelAndSkillBG/ModelBG/Model");
    RoleName = &detail.Get<Text>("ModelAndSkillBG/ModelBG/RoleName");
    RoleHp = &detail.Get<Text>("ModelAndSkillBG/ModelBG/Value");
    HpBar = &detail.Get("ModelAndSkillBG/ModelBG/HpBarBG/HpBar");
    BiasIcon = &detail.Get<Picture>("ModelAndSkillBG/ModelBG/BiasBG");
    BiasValue = &detail.Get<Text>("ModelAndSkillBG/ModelBG/BiasValue");
    SkillPanel = &detail.Get("ModelAndSkillBG/SkillBG/SkillPanel");
    Portrait = &detail.Get<Picture>("Portrait");
    TalentPanel = &detail.Get("TalentPanel");
    TalentContent = &detail.Get("TalentPanel/TalentBG/TalentContent");
    RoleList = &view.Get<RecyclingList>("RoleList/List/ScrollView");
    Status = &view.Get("Status");
    Mask = &view.Get<Picture>("Status/Mask");
    Tips = &view.Get<Picture>("Status/Tips");
    Role = &view.Get<Picture>("Status/Tips/Role");
    SkillDesc = &view.Get<Battlefield::Components::SkillDetail>("CommonSkillDetail");
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
