#pragma once
#include "battle/rules/relics/RelicExchange.h"
#include "menus/newcomer/ReplaceUIView.h"
#include "run/save/SaveLoadService.h"
#include "run/team/ItemService.h"
#include "shell/SceneManager.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

/// "NewReplace": a seventh mate or a tenth relic has come, and somebody or something must make room, or the newcomer
/// goes. There is no other way out. Whoever opened it and waits hears `AwardTimePointEvent` `ReplaceEnd`.
class ReplaceUIViewModel : public ViewModelBase<ReplaceUIModel, ReplaceUIView> {
public:
    ReplaceUIViewModel(UIManager& uiManager, SceneManager& sceneManager, EventBus& events, AddressableAssetPool& pool,
                       Services::ItemService& itemService, Services::RelicExchange& relicExchange,
                       Services::SaveLoadService& saveLoadService)
        : ViewModelBase("NewReplace", uiManager),
          sceneManager(sceneManager),
          events(events),
          pool(pool),
          itemService(itemService),
          relicExchange(relicExchange),
          saveLoadService(saveLoadService) {}

protected:
    void SetupModel(ReplaceUIView& view, ReplaceUIModel& model) override;
    void OnEnable(ReplaceUIView& view, ReplaceUIModel& model) override;
    void OnDisable(ReplaceUIView& view, ReplaceUIModel& model) override;

private:
    void ShowMates(ReplaceUIView& view, ReplaceUIModel& model);
    void ShowRelics(ReplaceUIView& view, ReplaceUIModel& model);
    Node* TakePanel(QPointer<Node>& kept, QPointer<Node>& other, const char* address, ReplaceUIView& view);
    void ShowCard(SetCardData& card, ReplaceUIView& view, const ReplaceUIModel& model);

    void Decide(const SetCardData& card, ReplaceUIModel& model);
    void ReplaceMate(const BG_Mates& leaving, ReplaceUIModel& model);
    void ForgetNewcomer(ReplaceUIModel& model);
    void Close();

    SceneManager& sceneManager;
    EventBus& events;
    AddressableAssetPool& pool;
    Services::ItemService& itemService;
    Services::RelicExchange& relicExchange;
    Services::SaveLoadService& saveLoadService;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
