#include "campaign/map/MapUIViewModel.h"

#include "battle/rules/events/BattleEvents.h"
#include "engine/motion/clips/ClipPlayer.h"
#include "engine/motion/effects/FeedbackPlayer.h"
#include "run/Run.h"
#include "run/days/Departure.h"
#include "run/events/StatusEvents.h"
#include "run/events/StoryEvents.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_Language.h"
#include "tables/BG_MapInfo.h"
#include "tables/BG_Role.h"

namespace Tessaryn::Oathvane::Game::World::UI {

using namespace Components;
using Events::StoryCameraMoveEvent;
using Events::StoryControlMapEvent;
using Project::Events::StartStory;
using Project::Events::StatusEvent;
using Project::Events::StatusEventClass;
namespace Run = Battlefield::Run;

namespace {

constexpr double BetweenPins = 0.09;

/// Who leads these enemies: the one of highest rank.
const BG_BasicRole* LeaderOf(const BG_EnemyGroup* enemies) {
    const BG_Role* leader = nullptr;
    if (enemies)
        for (const BG_Role* role : enemies->f_Enemy())
            if (!leader || role->f_NpcType() > leader->f_NpcType()) leader = role;
    return leader ? leader->f_BasicRole() : nullptr;
}

}  // namespace

MapUIViewModel::MapUIViewModel(EventBus& eventSystem, Project::Services::GameDataService& gameDataService,
                               AddressableAssetPool& resloader, SceneManager& sceneManager,
                               Project::Services::TeachingService& teachingService,
                               Project::Services::StoryService& storyService, UIManager& uiManager, Tweens& tweens,
                               FrameLoop& loop)
    : ViewModelBase("MapUI", uiManager),
      eventSystem(eventSystem),
      gameDataService(gameDataService),
      resloader(resloader),
      sceneManager(sceneManager),
      teachingService(teachingService),
      storyService(storyService),
      tweens(tweens),
      loop(loop) {}

void MapUIViewModel::SetupModel(MapUIView& view, MapUIModel& model) {
    ViewModelBase::SetupModel(view, model);
    view.QuestPanel->SetActive(false);
    view.ViewBindingDisposables += view.HideQuestBtn->OnClick([&] {
        if (!model.QuestLook.Refuses(loop)) QuestPanelControl(view, model);
    });
    view.Drag->InitData(model.Buildings, eventSystem, teachingService);
    view.ViewBindingDisposables += Canvas::Current().OnResize([&] {
        if (model.isQuestOpen) MakeRoom(view, model, 0);
    });
    view.ViewTasks.Run(PreLoadEnmey(view, model));
    view.ViewTasks.Run(UpdateAllBuilding(view, model));
}

void MapUIViewModel::SetupEvents(MapUIView& view) {
    ViewModelBase::SetupEvents(view);
    MapUIModel& model = ModelOf(view);
    view.Disposables +=
        eventSystem.Subscribe<Events::MapUIEvents>([&](const Events::MapUIEvents&) { PlaceTheDay(view, model); });
    view.Disposables += view.GotoBattleBtn->OnClick([&] { GoToBattle(view, model); });
    view.Disposables += eventSystem.Subscribe<StoryControlMapEvent>(
        [&](const StoryControlMapEvent& control) { view.Drag->InStroy = control.isStory; });
    view.Disposables += eventSystem.Subscribe<StoryCameraMoveEvent>([&](StoryCameraMoveEvent& move) {
        move.isHeard = true;
        view.Drag->InStroy = true;
        view.ViewTasks.Run(FlyWhenReady(view, model, move));
    });
    view.Disposables += eventSystem.Subscribe<StatusEventClass>([&](const StatusEventClass& status) {
        if (status.statusEvent == StatusEvent::Update) ShowForces(view);
    });
}

void MapUIViewModel::OnEnable(MapUIView& view, MapUIModel& model) {
    ViewModelBase::OnEnable(view, model);
    eventSystem.Publish(StatusEventClass{StatusEvent::Update});
    eventSystem.Publish(StatusEventClass{StatusEvent::ShowBackBtn});
    // Whoever has led the player into the scene begins the stories of the first show.
    if (!std::exchange(model.IsFirstInMap, false)) eventSystem.Publish(StartStory{StoryTriggerPoint::InMap});
    CheakRandomEvent(view, model);
}

// ---------------------------------------------------------------- places

Task<> MapUIViewModel::UpdateAllBuilding(MapUIView& view, MapUIModel& model) {
    for (const BG_Map* map : BG_Map::FindEntities()) {
        co_await MakePlace(view, model, *map);
        // One place a frame: all at once would hold up the picture.
        co_await loop.NextFrame();
    }
    model.mapInitCompleted = true;
}

Task<> MapUIViewModel::MakePlace(MapUIView& view, MapUIModel& model, const BG_Map& map) {
    MapUnit unit;
    unit.mapInfo = &map;
    const QString address = unit.IsByTheRoad() ? QStringLiteral("VacantLand.prefab") : QStringLiteral("Stage.prefab");
    Node* object = co_await resloader.Take(address, view.Stage);
    if (!object) co_return;
    unit.thisMapUnit = object;
    unit.StageBtn = &object->Get<Button>({});
    unit.Type = &object->Get<Picture>("Type/Image");
    unit.Icon = &object->Get<Picture>("Type/Image/Icon");
    if (unit.IsByTheRoad()) {
        unit.StageImg = &object->Get<Picture>("Holo");
        unit.Spot = &object->Get<Picture>("Holo/Spot");
        object->SetActive(false);
    } else {
        SetUpBuilding(model, unit);
    }
    Join(view, model, unit);
}

void MapUIViewModel::SetUpBuilding(MapUIModel& model, MapUnit& unit) {
    const BG_Map& map = *unit.mapInfo;
    Node& object = *unit.thisMapUnit;
    unit.Board = &object.Get("Tag/Board");
    unit.Flag = &object.Get<Picture>("Image/Camp");
    unit.StageImg = &object.Get<Picture>("Image");
    unit.Shadow = &object.Get<Picture>("Image/Shadow");

    Node::Of(*unit.Type).SetActive(false);
    unit.Board->Get<Text>("Text").setText(map.f_CityName() ? map.f_CityName()->LocalizedValue() : QString());
    unit.StageImg->Show(resloader.TakeAsset<Sprite>(map.f_Res().address));
    unit.StageImg->TakeNativeSize();
    if (const QString moving = map.f_AnimationRes(); !moving.isEmpty()) {
        auto& animator = object.Get<ClipPlayer>("Image");
        animator.Add(resloader.TakeAsset<Clip>(moving));
        animator.Play(0, ClipPlayer::Repeating);
    }
    unit.SetTouchable(false);
    ShowFlag(unit);
    if (map.f_BuildingType() == BuildingType::Camp) SetUpCamp(model, unit);
}

/// Who holds the place.
void MapUIViewModel::ShowFlag(const MapUnit& unit) {
    Camp side = Camp::Null;
    for (const BG_MapInfo* info : Run::Player().f_MapInfo())
        if (info->f_MapID() == unit.mapInfo->f_ID()) side = info->f_Camp();
    unit.Flag->Show(resloader.TakeAsset<Sprite>(
        MapSprite(QStringLiteral("Mission_img_sprite_%1").arg(side == Camp::France ? 2 : 1))));
    Node::Of(*unit.Flag).SetActive(side != Camp::Null);
}

void MapUIViewModel::SetUpCamp(MapUIModel& model, MapUnit& unit) {
    model.Camp = unit.thisMapUnit;
    SetPin(unit, PinOfCamp, 0);
    ShowPiece(unit, Run::BasicData().f_BasicRole());
    unit.StageBtn->SetClick([this] { PressCamp(); });
}

void MapUIViewModel::Join(MapUIView& view, MapUIModel& model, MapUnit unit) {
    unit.thisMapUnit->Item().setObjectName(unit.mapInfo->f_name());
    const Vector2 place = unit.mapInfo->f_Position();
    model.Buildings.push_back({unit.thisMapUnit, {place.x, place.y}});
    model.mapUnits.emplace(unit.mapInfo, unit);
    view.Drag->PlaceCitys();
}

void MapUIViewModel::ShowForces(MapUIView& view) {
    const BG_Stage& stage = Run::Stage();
    view.Camp->Item().setProperty("heron", stage.f_EnglandForce());
    view.Camp->Item().setProperty("rose", stage.f_FranceForce());
}

// ---------------------------------------------------------------- the day

void MapUIViewModel::PlaceTheDay(MapUIView& view, MapUIModel& model) {
    if (Run::Stage().f_MapRefreshCompleted()) return;
    // The day has to be asked for before it counts as placed: afterwards it comes without its events.
    model.StageInfos = gameDataService.GetQuestInfo();
    Run::Stage().f_MapRefreshCompleted(true);
    if (!model.StageInfos || model.StageInfos->QuestInfo.isEmpty())
        LogError(QStringLiteral("发生这天要求刷新却没有关卡，谁配表问谁"));
    if (model.StageInfos) view.ViewTasks.Run(PlaceWhenReady(view, model));
}

Task<> MapUIViewModel::PlaceWhenReady(MapUIView& view, MapUIModel& model) {
    if (!model.mapInitCompleted) co_await loop.Until([&model] { return model.mapInitCompleted; });
    Quests questInfo;
    Waiting eventInfo;
    UpdateQuestAndEvent(view, model, questInfo, eventInfo);
    if (Run::Stage().f_RandomEventCompleted()) eventInfo.clear();
    CheakRandomEvent(view, model);
    co_await view.BubblePanel->InitQuestAndEvent(resloader, std::move(questInfo), std::move(eventInfo), model.Camp);
}

void MapUIViewModel::UpdateQuestAndEvent(MapUIView& view, MapUIModel& model, Quests& questInfo, Waiting& eventInfo) {
    double delay = 0;
    bool isBossDay = false;
    for (const QuestInfo& info : model.StageInfos->QuestInfo) {
        const MapUnit* found = UnitOf(model, info.Map);
        if (!found) continue;
        const MapUnit& unit = *found;
        questInfo.emplace_back(unit.thisMapUnit, info);
        SetPin(unit, PinOf(info.Quest->f_QuestDifficulty()), delay += BetweenPins);
        if (!unit.IsByTheRoad()) {
            ShowPiece(unit, LeaderOf(info.Enemies));
            const QString arms = ArmsOf(info.Quest->f_Camp());
            auto& side = unit.thisMapUnit->Get<Picture>("Type/Image/Side");
            Node::Of(side).SetActive(!arms.isEmpty());
            side.Show(resloader.TakeAsset<Sprite>(arms));
        }
        unit.StageBtn->SetClick([this, info] { PressQuest(info); });
        isBossDay |= info.Quest->f_QuestDifficulty() == Difficulty::Boss;
    }
    view.View().Item().setProperty("burning", isBossDay);
    for (const EventInfo& info : model.StageInfos->EventInfo) {
        const MapUnit* found = UnitOf(model, info.Map);
        if (!found) continue;
        const MapUnit& unit = *found;
        eventInfo.emplace_back(unit.thisMapUnit, info);
        SetPin(unit, PinOfEvent, delay += BetweenPins);
        unit.StageBtn->SetClick([this, info] { PressEvent(info); });
        model.allEventUnit.push_back(unit);
    }
}

/// One whose object couldn't be made is missing: the log says so, and the day goes on without it.
const MapUnit* MapUIViewModel::UnitOf(const MapUIModel& model, const BG_Map* map) {
    const auto found = model.mapUnits.find(map);
    if (found != model.mapUnits.end()) return &found->second;
    LogError(QStringLiteral("the map has no place \"%1\"").arg(map ? map->f_name() : QString()));
    return nullptr;
}

void MapUIViewModel::SetPin(const MapUnit& unit, const PinLook& look, double delay) {
    unit.thisMapUnit->Item().setProperty("kind", QLatin1String(look.kind));
    unit.Type->Show(resloader.TakeAsset<Sprite>(MapSprite(QStringLiteral("Newmission_img_thumbtack_") + look.pin)));
    unit.Icon->Show(resloader.TakeAsset<Sprite>(MapSprite(QStringLiteral("Newmission_img_") + look.icon)));
    unit.Icon->TakeNativeSize();
    if (unit.Shadow) {
        unit.Shadow->Show(resloader.TakeAsset<Sprite>(unit.mapInfo->f_ShadowImg().address));
        Node::Of(*unit.Shadow).SetActive(unit.Shadow->Shown() && unit.mapInfo->f_BuildingType() != BuildingType::Camp);
    }
    unit.thisMapUnit->SetActive(true);
    unit.SetTouchable(true);
    Node& pin = Node::Of(*unit.Type);
    pin.SetActive(true);
    if (auto* drop = pin.As<FeedbackPlayer>(); drop && delay > 0) {
        unit.thisMapUnit->Item().setProperty("delay", delay);
        drop->Play();
    }
}

void MapUIViewModel::ShowPiece(const MapUnit& unit, const BG_BasicRole* who) {
    auto& piece = unit.thisMapUnit->Get<Picture>("Piece");
    piece.Show(who ? resloader.TakeAsset<Sprite>(who->f_ModelRes().address) : nullptr);
    Node::Of(piece).SetActive(piece.Shown() != nullptr);
}

void MapUIViewModel::CheakRandomEvent(MapUIView& view, MapUIModel& model) {
    if (Run::Stage().f_RandomEventCompleted() && !model.allEventUnit.empty()) EndEvents(view, model);
}

/// One event a day: nobody else by the road can be asked any more.
void MapUIViewModel::EndEvents(MapUIView& view, MapUIModel& model) {
    std::vector<Node*> objects;
    for (const MapUnit& unit : model.allEventUnit) {
        objects.push_back(unit.thisMapUnit);
        unit.SetTouchable(false);
        Node::Of(*unit.Type).SetActive(false);
        if (unit.Shadow) Node::Of(*unit.Shadow).SetActive(false);
        unit.thisMapUnit->Item().setProperty("kind", QString());
        if (unit.IsByTheRoad()) unit.thisMapUnit->SetActive(false);
    }
    view.BubblePanel->RemoveRandomEvent(objects);
}

// ---------------------------------------------------------------- what the player does

void MapUIViewModel::PressQuest(const QuestInfo& info) {
    MapUIView& view = Shown();
    MapUIModel& model = ModelOf(view);
    model.MapInfo = info.Map;
    model.SelectedQuest = info.Quest;
    model.enemyGroup = info.Enemies;
    UpdateQuestPanel(view, model);
    const int day = Run::BasicData().f_Date();
    if (day == 1 || day == 3) teachingService.Next();
}

void MapUIViewModel::GoToBattle(MapUIView& view, MapUIModel& model) {
    // The panel comes out over the place that was touched, and its button spends the day.
    if (model.QuestLook.Refuses(loop)) return;
    QuestPanelControl(view, model);
    SetOut({model.SelectedQuest, model.MapInfo, model.enemyGroup},
           [this] { eventSystem.Publish(StartStory{StoryTriggerPoint::InQuestChoose}); });
    // It runs after this scene's own objects have been asked to go, so it knows only what lives as long as the app.
    storyService.AddStoryEndCallBack([&scenes = sceneManager, &manager = uiManager, &events = eventSystem] {
        if (!scenes.HasScene(QStringLiteral("World"))) return;
        scenes.RemoveScene(QStringLiteral("World"));
        manager.PressinSceneStack(QStringLiteral("Battle"), false, [&events] {
            events.Publish(Battlefield::Events::StageActionEvent{Battlefield::Enums::StageActions::Init});
        });
    });
    if (teachingService.IsHasTeaching()) teachingService.Next();
}

void MapUIViewModel::PressEvent(const EventInfo& info) {
    MapUIView& view = Shown();
    MapUIModel& model = ModelOf(view);
    model.MapInfo = info.Map;
    if (teachingService.IsHasTeaching()) teachingService.HideNowTeaching();
    Run::Stage().f_CurEvent(info.Events);
    Run::Stage().f_BattleSceneName(info.Map->f_BattleFieldScene());
    uiManager.ShowUIWithUIStack(QStringLiteral("RandomEventUI"), UIManager::StackUI, nullptr, nullptr,
                                {info.Events, info.Map});
    EndEvents(view, model);
}

void MapUIViewModel::PressCamp() {
    uiManager.ShowUIWithUIStack(QStringLiteral("NewCampUI"), UIManager::StackUI);
    const int day = Run::BasicData().f_Date();
    if (day >= 2 && day <= 4 && teachingService.IsInTeaching()) teachingService.HideNowTeaching();
    storyService.AddTeachingCallBack([&teaching = teachingService] { teaching.Next(); });
}

// ---------------------------------------------------------------- stories

Task<> MapUIViewModel::FlyWhenReady(MapUIView& view, MapUIModel& model, StoryCameraMoveEvent move) {
    if (!model.mapInitCompleted) co_await loop.Until([&model] { return model.mapInitCompleted; });
    const MapUnit* goal = UnitOf(model, move.map);
    if (!goal) {
        if (move.onCompleted) move.onCompleted();
        co_return;
    }
    view.Drag->OnCompleted = move.onCompleted;
    view.Drag->Moveto(goal->thisMapUnit->Place(), false);
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
