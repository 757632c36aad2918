#pragma once
#include "engine/account/StorePlatform.h"
#include "engine/assets/AddressableAssetPool.h"
#include "shell/SceneManager.h"
#include "shell/ViewModelBase.h"
#include "tables/BG_Skill.h"
#include "tales/ending/SingleGameEndUIView.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

class SingleGameEndUIModel : public ModelBase {
public:
    Services::RunProfits Profits;
    Sequence TotalSequence;  ///< all that comes in
    std::vector<QPointer<Node>> Cards;
    bool IsLevelUp = false;  ///< the new level hasn't been shown yet
};

/// The end of a run, won or lost, over a battle or over the map. The run is settled and saved as the screen opens,
/// before anything moves; then the only way leads to the main menu.
class SingleGameEndUIViewModel : public ViewModelBase<SingleGameEndUIModel, SingleGameEndUIView> {
public:
    SingleGameEndUIViewModel(UIManager& uiManager, SceneManager& sceneManager, Tweens& tweens,
                             AddressableAssetPool& pool, Services::SingleGameEndService& endService,
                             const StoreSettings& store)
        : ViewModelBase("SingleGameEndUI", uiManager),
          sceneManager(sceneManager),
          tweens(tweens),
          pool(pool),
          endService(endService),
          store(store) {}

protected:
    void SetupModel(SingleGameEndUIView& view, SingleGameEndUIModel& model) override;
    void OnEnable(SingleGameEndUIView& view, SingleGameEndUIModel& model) override;

private:
    void Leave(SingleGameEndUIView& view);
    void Skip(SingleGameEndUIView& view, SingleGameEndUIModel& model);
    void ShowLevelUp(SingleGameEndUIView& view, SingleGameEndUIModel& model);
    Task<> SetNewCards(SingleGameEndUIView& view, SingleGameEndUIModel& model, QList<BG_Skill*> cards);

    SceneManager& sceneManager;
    Tweens& tweens;
    AddressableAssetPool& pool;
    Services::SingleGameEndService& endService;
    const StoreSettings& store;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
