#pragma once
#include "campaign/camp/trader/StoreUIView.h"
#include "engine/canvas/widgets/FirstLook.h"
#include "run/camp/CampDeeds.h"
#include "shell/ViewModelBase.h"
#include "shell/audio/Sounds.h"
#include "tales/lessons/TeachingService.h"

namespace Tessaryn::Oathvane::Game::World::UI {

struct StoreUIModel : ModelBase {
    std::vector<CardUnit> AllUnit;  ///< by place
    int Card = 0;                   ///< the place of the card that was taken down last
    bool IsTeachingBuy = true;      ///< the lesson about buying still waits for the first purchase
    FirstLook look;                 ///< at what hangs there now
};

/// The trader's shop: the day's cards and relics, one of which can be taken down, looked at and bought.
class StoreUIViewModel : public ViewModelBase<StoreUIModel, StoreUIView> {
public:
    StoreUIViewModel(UIManager& uiManager, EventBus& events, FrameLoop& loop, AddressableAssetPool& pool,
                     Tweens& tweens, Services::StoreDataService& stock, Services::CampDeeds& deeds,
                     Project::Services::CultivateService& cultivateService,
                     Project::Services::TeachingService& teachingService);

protected:
    void SetupModel(StoreUIView& view, StoreUIModel& model) override;
    void SetupEvents(StoreUIView& view) override;
    void OnEnable(StoreUIView& view, StoreUIModel& model) override;
    void OnDisable(StoreUIView& view, StoreUIModel& model) override;

private:
    static StoreUIModel& ModelOf(const StoreUIView& view) { return static_cast<StoreUIModel&>(view.Model()); }

    Task<> InitCards(StoreUIView& view, StoreUIModel& model);
    void LeaveLesson(StoreUIModel& model);
    void RefreshCard(CardUnit& unit);
    void UpdatePriceColour(StoreUIModel& model);
    void BtnControl(StoreUIView& view);
    void Refresh(StoreUIView& view, StoreUIModel& model);
    /// Why he keeps that place closed.
    void TellWhyClosed(int place);

    // A card is taken down, and goes back.
    void BeforeSelected(StoreUIView& view, StoreUIModel& model, CardUnit& unit);
    void AfterSelected(StoreUIView& view, CardUnit& unit);
    void BeforeBack(StoreUIView& view, StoreUIModel& model, CardUnit& unit);
    void AfterBack(StoreUIView& view, CardUnit& unit);
    void Buy(StoreUIModel& model, CardUnit& unit);

    int PriceOf(int place) const { return stock.GetStoreResult().PriceOf(place); }

    EventBus& events;
    FrameLoop& loop;
    AddressableAssetPool& pool;
    Tweens& tweens;
    Services::StoreDataService& stock;
    Services::CampDeeds& deeds;
    Project::Services::CultivateService& cultivateService;
    Project::Services::TeachingService& teachingService;
    bool HasDiscount = false;
    AlternatingSound coins{"Coins", 2};
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
