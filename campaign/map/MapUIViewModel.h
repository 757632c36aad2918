#pragma once
#include "campaign/map/MapLooks.h"
#include "campaign/map/MapUIModel.h"
#include "campaign/map/MapUIView.h"
#include "run/days/GameDataService.h"
#include "shell/SceneManager.h"
#include "shell/ViewModelBase.h"
#include "tales/stories/StoryMapEvents.h"
#include "tales/stories/StoryService.h"

namespace Tessaryn::Oathvane::Game::World::UI {

/// The map of the borderland with what the day offers. It places that as soon as the stories are told, opens the quest
/// panel over a quest, and leads into battles, to whoever waits by the road, and to the camp.
class MapUIViewModel : public ViewModelBase<MapUIModel, MapUIView> {
public:
    MapUIViewModel(EventBus& eventSystem, Project::Services::GameDataService& gameDataService,
                   AddressableAssetPool& resloader, SceneManager& sceneManager,
                   Project::Services::TeachingService& teachingService, Project::Services::StoryService& storyService,
                   UIManager& uiManager, Tweens& tweens, FrameLoop& loop);

protected:
    void SetupModel(MapUIView& view, MapUIModel& model) override;
    void SetupEvents(MapUIView& view) override;
    void OnEnable(MapUIView& view, MapUIModel& model) override;

private:
    using Quests = Components::MapBubble::Places<Components::QuestInfo>;
    using Waiting = Components::MapBubble::Places<Components::EventInfo>;

    // ---- places
    Task<> UpdateAllBuilding(MapUIView& view, MapUIModel& model);
    Task<> MakePlace(MapUIView& view, MapUIModel& model, const BG_Map& map);
    void SetUpBuilding(MapUIModel& model, MapUnit& unit);
    void ShowFlag(const MapUnit& unit);
    void SetUpCamp(MapUIModel& model, MapUnit& unit);
    void Join(MapUIView& view, MapUIModel& model, MapUnit unit);
    void ShowForces(MapUIView& view);

    // ---- the day
    void PlaceTheDay(MapUIView& view, MapUIModel& model);
    Task<> PlaceWhenReady(MapUIView& view, MapUIModel& model);
    void UpdateQuestAndEvent(MapUIView& view, MapUIModel& model, Quests& questInfo, Waiting& eventInfo);
    static const MapUnit* UnitOf(const MapUIModel& model, const BG_Map* map);
    /// Sticks a pin over a place.
    void SetPin(const MapUnit& unit, const Components::PinLook& look, double delay);
    void ShowPiece(const MapUnit& unit, const BG_BasicRole* who);
    void CheakRandomEvent(MapUIView& view, MapUIModel& model);
    void EndEvents(MapUIView& view, MapUIModel& model);

    // ---- what the player does
    void PressQuest(const Components::QuestInfo& info);
    void PressEvent(const Components::EventInfo& info);
    void PressCamp();
    void GoToBattle(MapUIView& view, MapUIModel& model);

    // ---- the quest panel
    Task<> PreLoadEnmey(MapUIView& view, MapUIModel& model);
    void UpdateQuestPanel(MapUIView& view, MapUIModel& model);
    void QuestPanelControl(MapUIView& view, MapUIModel& model);
    static void MakeRoom(MapUIView& view, MapUIModel& model, double panelMoves);
    void UpdateTiny(MapUIView& view, MapUIModel& model);
    Task<> ShowLandscape(MapUIView& view, MapUIModel& model);
    void UpdateEnemy(MapUIView& view, MapUIModel& model);
    Task<> AddEnemy(MapUIView& view, MapUIModel& model, const BG_Role& role);
    void UpdateAward(MapUIView& view, MapUIModel& model);
    static void ArrowControl(Picture& arrowL, Picture& arrowR, ScrollArea& group, const Node& content, int count);

    Task<> FlyWhenReady(MapUIView& view, MapUIModel& model, Events::StoryCameraMoveEvent move);
    static MapUIModel& ModelOf(const MapUIView& view) { return static_cast<MapUIModel&>(view.Model()); }
    /// The screen is there whenever one of its buttons is pressed.
    MapUIView& Shown() const { return *CurrentView(); }

    EventBus& eventSystem;
    Project::Services::GameDataService& gameDataService;
    AddressableAssetPool& resloader;
    SceneManager& sceneManager;
    Project::Services::TeachingService& teachingService;
    Project::Services::StoryService& storyService;
    Tweens& tweens;
    FrameLoop& loop;
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
