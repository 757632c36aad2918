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

}  // namespace Tessaryn::Oathvane::Game::Project::UI
