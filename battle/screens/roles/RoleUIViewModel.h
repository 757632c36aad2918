#pragma once
#include "battle/headless/Presenter.h"
#include "battle/screens/roles/BattleRoleUIView.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

/// The roles on the field, with all that is told around them.
class RoleUIViewModel : public ViewModelBase<EmptyModel, BattleRoleUIView> {
public:
    RoleUIViewModel(UIManager& uiManager, EventBus& events, FrameLoop& loop, Tasks& tasks)
        : ViewModelBase("BattleRoleUI", uiManager), pictures(events, loop, tasks) {}

protected:
    void SetupModel(BattleRoleUIView&, EmptyModel&) override { pictures.TakePlaces(); }

private:
    RolePictures pictures;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
