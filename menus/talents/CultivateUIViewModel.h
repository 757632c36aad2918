#pragma once
#include "engine/assets/AddressableAssetPool.h"
#include "menus/talents/CultivateUIView.h"
#include "run/save/SaveLoadService.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

/// Where medals of past journeys become talents: three trees that all heroes share, and one of each hero. Opened with a
/// main role, it shows that role's tree. Every level that is paid for is in the file at once.
class CultivateUIViewModel : public ViewModelBase<CultivateUIModel, CultivateUIView> {
public:
    CultivateUIViewModel(UIManager& uiManager, Canvas& canvas, EventBus& events, AddressableAssetPool& pool,
                         Project::Services::SaveLoadService& saveLoadService,
                         Project::Services::CultivateService& cultivateService)
        : ViewModelBase("CultivateUI", uiManager),
          canvas(canvas),
          events(events),
          pool(pool),
          saveLoadService(saveLoadService),
          cultivateService(cultivateService) {}

protected:
    void SetupModel(CultivateUIView& view, CultivateUIModel& model) override;
    /// It covers everything: no permanent screen comes before it.
    void SetupEvents(CultivateUIView&) override {}
    void OnEnable(CultivateUIView& view, CultivateUIModel& model) override;

private:
    using Talent = CultivateUIModel::Talent;
    using Balls = CultivateUIView::Balls;

    Task<> SetupPanels(CultivateUIView& view, CultivateUIModel& model);
    /// All that is in sight, as the profile is now.
    void UpdateTrees(CultivateUIView& view, CultivateUIModel& model);
    void SetupTree(BelongedTree tree, CultivateUIView& view, CultivateUIModel& model);
    void DealTalentBall(CultivateUIView& view, CultivateUIModel& model, const Balls& balls, const Talent& pair);
    /// Nothing while the other panel is shown.
    void DealRoleTree(CultivateUIView& view, CultivateUIModel& model);
    bool SetupRoleHead(BG_Role& role, CultivateUIView& view, CultivateUIModel& model);
    void ChooseRole(BG_Role& role, CultivateUIView& view, CultivateUIModel& model);
    void ChangePanel(bool isCurrency, CultivateUIView& view, CultivateUIModel& model);
    void ChangeBtnClickUI(CultivateUIView& view, bool isCurrency);

    void ChooseTalent(Node& ball, const Talent& pair, CultivateUIView& view, CultivateUIModel& model);
    void SetChoiceNull(CultivateUIView& view, CultivateUIModel& model);
    void RefreshDetailInfo(CultivateUIView& view, CultivateUIModel& model);
    void SetDetailInfoPosition(CultivateUIView& view, const Node& ball);

    void Learn(CultivateUIView& view, CultivateUIModel& model);

    Canvas& canvas;
    EventBus& events;
    AddressableAssetPool& pool;
    Project::Services::SaveLoadService& saveLoadService;
    Project::Services::CultivateService& cultivateService;
};

}  // namespace Tessaryn::Oathvane::Game::Main::UI
