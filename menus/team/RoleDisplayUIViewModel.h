#pragma once
#include "menus/team/RoleDisplayUIView.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

/// The team of the run, or all main roles or mates of the profile: a list, and the one who is picked in full, with
/// talents or skills. In the team, four places are always there.
class RoleDisplayUIViewModel : public ViewModelBase<RoleDisplayUIModel, RoleDisplayUIView> {
public:
    RoleDisplayUIViewModel(UIManager& uiManager, EventBus& events, AddressableAssetPool& pool,
                           Services::RoleDisplayService& roleDisplayService,
                           Services::CultivateService& cultivateService)
        : ViewModelBase("RoleDisplayUI", uiManager),
          events(events),
          pool(pool),
          roleDisplayService(roleDisplayService),
          cultivateService(cultivateService) {}

protected:
    void SetupModel(RoleDisplayUIView& view, RoleDisplayUIModel& model) override;
    void OnEnable(RoleDisplayUIView& view, RoleDisplayUIModel& model) override;

private:
    using View = RoleDisplayUIView;
    using Model = RoleDisplayUIModel;

    void FixRolelist(View& view, Model& model);
    void UpdateStatus(View& view, Model& model);
    void UpdateCard(int position, Node& item, Model& model);
    void Pick(int position, View& view, Model& model);

    void UpdateDetail(BG_Role& role, View& view, Model& model);
    void UpdateBasic(const BG_Role& role, View& view, Model& model);
    void UpdateHitPoints(const BG_Role& role, View& view, Model& model);
    void UpdateSkill(const BG_Role& role, View& view, Model& model);
    void UpdateSkillUnit(const SkillUnit& unit, const BG_Skill* skill);
    void UpdateSkillDesc(const SkillUnit& unit, View& view, Model& model);

    EventBus& events;
    AddressableAssetPool& pool;
    Services::RoleDisplayService& roleDisplayService;
    Services::CultivateService& cultivateService;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
