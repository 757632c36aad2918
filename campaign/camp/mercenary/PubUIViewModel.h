#pragma once
#include "campaign/camp/mercenary/PubUIView.h"
#include "run/camp/CampDeeds.h"
#include "run/profile/CultivateService.h"
#include "shell/ViewModelBase.h"
#include "tales/lessons/TeachingService.h"

namespace Tessaryn::Oathvane::Game::World::UI {

/// The mercenary's table: up to three mates who would come along, and what the chosen one can do.
class PubUIViewModel : public ViewModelBase<PubUIModel, PubUIView> {
public:
    PubUIViewModel(UIManager& uiManager, EventBus& events, FrameLoop& loop, AddressableAssetPool& pool,
                   Services::StoreDataService& stock, Services::CampDeeds& deeds,
                   Project::Services::CultivateService& cultivateService,
                   Project::Services::TeachingService& teachingService);

protected:
    void SetupEvents(PubUIView& view) override;
    void OnEnable(PubUIView& view, PubUIModel& model) override;

private:
    static PubUIModel& ModelOf(const PubUIView& view) { return static_cast<PubUIModel&>(view.Model()); }

    void SetupMates(PubUIView& view, PubUIModel& model, const QList<BGId>& roles);
    void SetupMate(PubUIView& view, PubUIModel& model, int place, BG_Role* role);
    void SetFrame(Node& mate, NpcQuality quality);
    /// So that the table doesn't hide him, once it is known how tall he is.
    Task<> Seat(Node& mate, SpriteRef portrait);
    void Choose(PubUIView& view, PubUIModel& model, int place, const BG_Role& role);
    void Hire(PubUIView& view, PubUIModel& model, int place, BG_Role& role);
    void SetEmploy(PubUIView& view, Node& mate);
    void SetupRefresh(PubUIView& view);

    EventBus& events;
    FrameLoop& loop;
    AddressableAssetPool& pool;
    Services::StoreDataService& stock;
    Services::CampDeeds& deeds;
    Project::Services::CultivateService& cultivateService;
    Project::Services::TeachingService& teachingService;
    std::vector<SpriteRef> frameSprite;  // by quality
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
