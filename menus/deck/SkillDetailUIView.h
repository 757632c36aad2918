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
    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        CostSortBtn = &view.Get<Button>("ScreenBarBg/CostSortBtn");
        RaritySortBtn = &view.Get<Button>("ScreenBarBg/RaritySortBtn");
        CostArrow = &view.Get<Picture>("ScreenBarBg/CostSortBtn/Arrow");
        RarityArrow = &view.Get<Picture>("ScreenBarBg/RaritySortBtn/Arrow");
        Skills = &view.Get<Components::PlayerSkills>("SkillContentBg/Skills");
        TopHint = &view.Get("SkillContentBg/TopHint");
        Price = &view.Get<Text>("SkillContentBg/TopHint/Price");
    }

    Button* CostSortBtn = nullptr;
    Button* RaritySortBtn = nullptr;
    Picture* CostArrow = nullptr;
    Picture* RarityArrow = nullptr;
    Components::PlayerSkills* Skills = nullptr;
    Node* TopHint = nullptr;
    Text* Price = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
