#pragma once
#include "menus/deck/PlayerSkills.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

class SkillDetailUIModel : public ModelBase {
public:
    Enums::SkillUIType type = Enums::SkillUIType::Show;
    // Which way the next press sorts.
    bool isCostDesc = false;
    bool isRarityDesc = false;
};

class SkillDetailUIView : public ViewBase {
public:
    Part<Button> CostSortBtn{*this, "ScreenBarBg/CostSortBtn"};
    Part<Button> RaritySortBtn{*this, "ScreenBarBg/RaritySortBtn"};
    Part<Picture> CostArrow{*this, "ScreenBarBg/CostSortBtn/Arrow"};
    Part<Picture> RarityArrow{*this, "ScreenBarBg/RaritySortBtn/Arrow"};
    Part<Components::PlayerSkills> Skills{*this, "SkillContentBg/Skills"};
    Part<Node> TopHint{*this, "SkillContentBg/TopHint"};
    Part<Text> Price{*this, "SkillContentBg/TopHint/Price"};
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
