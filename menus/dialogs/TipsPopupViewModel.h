#pragma once
#include "engine/canvas/widgets/Text.h"
#include "engine/motion/effects/EffectLife.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

class TipsPopupView : public ViewBase {
public:
    Part<HintAnimate> Hint{*this, "Hint"};
    Part<Text> Message{*this, "Hint/Message"};
};

/// A tip, which `Popups::ShowTips` opens. Several stand below each other.
class TipsPopupViewModel : public ViewModelBase<EmptyModel, TipsPopupView> {
public:
    explicit TipsPopupViewModel(UIManager& uiManager) : ViewModelBase("TipsPopup", uiManager) {}

protected:
    void SetupModel(TipsPopupView& view, EmptyModel& model) override;
    void SetupEvents(TipsPopupView&) override {}
    void Teardown(Entity& entity) override;

private:
    std::vector<const Entity*> lines;  // who stands where; none where there is room
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
