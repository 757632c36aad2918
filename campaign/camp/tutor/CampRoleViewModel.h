#pragma once
#include "campaign/camp/tutor/CampRoleUIView.h"
#include "engine/assets/AddressableAssetPool.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

/// The team at drill: who they are, and what they can do. Nothing is changed here. The mercenary shows the same people
/// without the drill.
class CampRoleViewModel : public ViewModelBase<CampRoleModel, CampRoleUIView> {
public:
    CampRoleViewModel(UIManager& uiManager, EventBus& events, AddressableAssetPool& pool,
                      Services::CampRoleService& campRoleService)
        : ViewModelBase("CampRoleUI", uiManager), events(events), pool(pool), campRoleService(campRoleService) {}

protected:
    void OnEnable(CampRoleUIView& view, CampRoleModel& model) override;
    void OnDisable(CampRoleUIView& view, CampRoleModel& model) override;

private:
    // ---- the row of roles
    void UpdateRoleList(CampRoleUIView& view, CampRoleModel& model);
    RoleUnit* GetRoleIcon(CampRoleUIView& view, CampRoleModel& model);
    void RemoveRoleIcons(CampRoleModel& model);
    void Select(CampRoleUIView& view, CampRoleModel& model, int index);

    // ---- the one who was chosen
    void ChooseRole(CampRoleUIView& view, CampRoleModel& model, const Services::RoleInfo& info);
    /// No rule changes a level during a run.
    void LeveUpBtnControl(CampRoleUIView& view);
    void UpdateSkillPanel(CampRoleUIView& view, CampRoleModel& model, const Services::RoleInfo& info);
    void UpdateSkill(CampRoleModel& model, const BG_Role& role, int level);
    void InitAttrPanel(CampRoleUIView& view, CampRoleModel& model, const Services::RoleInfo& info);
    void UpdateAttrPanel(CampRoleModel& model, const std::map<Services::AttrType, QPointF>& attributes);

    EventBus& events;
    AddressableAssetPool& pool;
    Services::CampRoleService& campRoleService;
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
