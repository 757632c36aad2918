#pragma once
#include "battle/rules/events/PlayerEvents.h"
#include "battle/rules/stage/RoleService.h"
#include "battle/screens/dialogs/SetRoleInfo.h"
#include "engine/kernel/EventBus.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

class RoleSelectUIModel : public ModelBase {
public:
    Events::SelectRoleUIInfo Asked;
    EntityList SelectedRoleList;  ///< in the order in which they were chosen
};

class RoleSelectUIView : public ViewBase {
public:
    void InitWithView(Node& view) override;

    Part<Text> Title{*this, "Title"};
    Part<Text> Rules{*this, "Rules"};
    Part<Button> SureBtn{*this, "SureBtn"};
    Part<Text> NumberTxt{*this, "NumberTxt"};
    std::array<Node*, 4> Roles{};  ///< places, from the one next to the enemies
};

/// Asks the player for whom an ultimate is, and tells the battle. There is no way back: the rage is spent.
class RoleSelectUIViewModel : public ViewModelBase<RoleSelectUIModel, RoleSelectUIView> {
public:
    RoleSelectUIViewModel(UIManager& uiManager, EventBus& events, AddressableAssetPool& pool,
                          Project::Services::RoleService& roleService)
        : ViewModelBase("RoleSelectUI", uiManager), events(events), pool(pool), roleService(roleService) {}

protected:
    void SetupModel(RoleSelectUIView& view, RoleSelectUIModel& model) override;
    void SetupEvents(RoleSelectUIView& view) override;

private:
    void AddRole(RoleSelectUIView& view, RoleSelectUIModel& model, Entity& role);
    static void Choose(RoleSelectUIView& view, RoleSelectUIModel& model, Components::SetRoleInfo& item, Entity& role);
    static void ShowNumber(RoleSelectUIView& view, const RoleSelectUIModel& model);

    EventBus& events;
    AddressableAssetPool& pool;
    Project::Services::RoleService& roleService;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
