#include "campaign/camp/NewCampViewModel.h"

#include "cards/roles/IdleFigure.h"
#include "cards/roles/RoleNames.h"
#include "engine/canvas/Camera.h"
#include "engine/kernel/Random.h"
#include "run/Run.h"
#include "run/camp/CampService.h"
#include "run/events/StatusEvents.h"
#include "run/events/StoryEvents.h"
#include "tables/BG_GameHelp.h"
#include "tables/BG_GameHelpSingleFlag.h"
#include "tables/BG_NextTitle.h"

namespace Tessaryn::Oathvane::Game::World::UI {

namespace Run = Battlefield::Run;
using Project::Components::AudioConst;
using Project::Events::StartStory;
using Project::Events::StatusEvent;
using Project::Events::StatusEventClass;

namespace {

const QString map = QStringLiteral("MapUI");

const Visitor* Known(CampType who) {
    const auto found =
        std::find_if(visitors.begin(), visitors.end(), [&](const Visitor& one) { return one.who == who; });
    return found == visitors.end() ? nullptr : &*found;
}

}  // namespace

NewCampViewModel::NewCampViewModel(UIManager& uiManager, Scene& scene, Canvas& canvas, FrameLoop& loop,
                                   EventBus& events, AddressableAssetPool& pool,
                                   Project::Services::RecoverService& recoverService, Services::StoreDataService& stock,
                                   Services::CampDeeds& deeds, TalkService& talks,
                                   Project::Services::TeachingService& teaching,
                                   Project::Services::StoryService& stories)
    : ViewModelBase("NewCampUI", uiManager),
      scene(scene),
      canvas(canvas),
      loop(loop),
      events(events),
      pool(pool),
      recoverService(recoverService),
      stock(stock),
      deeds(deeds),
      talks(talks),
      teaching(teaching),
      stories(stories) {}

// ---------------------------------------------------------------- the screen

void NewCampViewModel::SetupModel(NewCampView& view, EmptyModel& model) {
    ViewModelBase::SetupModel(view, model);
    const auto object = [&](const char* name) -> Node& {
        if (Node* found = scene.Find(QLatin1String(name))) return *found;
        throw Fault(QStringLiteral("the scene has no ") + QLatin1String(name));
    };
    view.InitScene(object("NewCampBK"), object("Forest"), object("team"));
    scene.RootObject(UIManager::MainCameraName).SetActive(false);
    panels.clear();
    ShowVisitorsOfTheDay(view);
    view.ViewTasks.Run(PlaceNames(view));
    view.ViewBindingDisposables += canvas.OnResize([this, &view] { view.ViewTasks.Run(PlaceNames(view)); });
    for (std::size_t i = 0; i < visitors.size(); ++i)
        view.ViewBindingDisposables += view.Buttons[i]->OnClick([this, &view, i] { Press(view, visitors[i]); });
    IsNeedGameHelp(view);
}

void NewCampViewModel::OnEnable(NewCampView& view, EmptyModel& model) {
    ViewModelBase::OnEnable(view, model);
    scene.RootObject(UIManager::MainCameraName).SetActive(false);
    view.WorldRoot->Item().setProperty("deserted", false);
    SetupVisit(view);
    // Where the line was formed
    view.Forest->SetActive(false);
    view.Team->SetActive(false);
    GoOn(view);
    // A page of help lies over the lesson that the stories would begin.
    if (!isHelpShown) BeginStories();
    PlayMusic(AudioConst::MusicConst::CampMusic);
    uiManager.SetAfterHideCallBack(UIName(), [this] { Leave(); });
}

/// With whom the player was before another screen covered the camp.
void NewCampViewModel::GoOn(NewCampView& view) {
    const Arguments& datas = view.Datas();
    const auto* who = datas.Count() == 2 ? datas.Find<CampType>(0) : nullptr;
    const auto* title = datas.Find<QString>(1);
    const Visitor* visitor = who ? Known(*who) : nullptr;
    VisitorPanel* panel = visitor && title && !title->isEmpty() ? Open(view, *visitor, *title) : nullptr;
    if (!panel) {
        HidePanels(view);
        return events.Publish(StatusEventClass{StatusEvent::ShowBackBtn});  // a newcomer's question has taken it away
    }
    ShowAvailability(*panel, visitor->who);
    // Whoever has been at his table is asked about contracts as well.
    if (visitor->who == CampType::Mercenary) panel->Show("nBtn (1)", true);
    events.Publish(StatusEventClass{StatusEvent::HideBackBtn});
}

void NewCampViewModel::OnDisable(NewCampView& view, EmptyModel& model) {
    ViewModelBase::OnDisable(view, model);
    PlayMusic(GeneralRandom().Range(0, 2) == 0 ? AudioConst::MusicConst::WorldSceneMusic1
                                               : AudioConst::MusicConst::WorldSceneMusic2);
}

void NewCampViewModel::BeginStories() {
    events.Publish(StartStory{StoryTriggerPoint::InCamp});
}

/// Another screen has covered it, or the player goes back to the map.
void NewCampViewModel::Leave() {
    if (uiManager.GetStackTopUI() != map) return;
    scene.RootObject(UIManager::MainCameraName).SetActive(true);
    teaching.ClearData();  // the day's lessons end here, heard or not
}

void NewCampViewModel::IsNeedGameHelp(NewCampView&) {
    for (BG_GameHelpSingleFlag* flag : Run::System().f_GameHelpSingleFlag()) {
        if (flag->f_WhereNeedHelp() != UIName() || flag->f_GameHelpOpenFlag()) continue;
        isHelpShown = true;
        const auto afterHide = [this] {
            if (std::exchange(isHelpShown, false)) BeginStories();
        };
        uiManager.ShowUIWithUIStack(QStringLiteral("GameHelpUI"), UIManager::PermanentTop, afterHide, nullptr,
                                    {flag->f_GameHelpTitle(), flag->f_GameHelpNextTitle()});
        flag->f_GameHelpOpenFlag(true);
    }
}

// ---------------------------------------------------------------- who is here

void NewCampViewModel::ShowVisitorsOfTheDay(NewCampView& view) {
    const QList<CampType> here = Project::Services::CampService::VisitorsOn(Run::BasicData().f_Date());
    for (std::size_t i = 0; i < visitors.size(); ++i) {
        view.Figures[i]->SetActive(here.contains(visitors[i].who));
        view.Buttons[i]->Object().SetActive(here.contains(visitors[i].who));
    }
}

/// Whom stories have brought along. Of three or more, two come to the fire.
void NewCampViewModel::SetupVisit(NewCampView& view) {
    QList<BG_Role*> guests = Run::Player().f_VisitedNpc();
    const bool isCrowd = guests.size() > qsizetype(view.Guests.size());
    QList<BG_Role*> seated;
    while (!guests.isEmpty() && seated.size() < qsizetype(view.Guests.size()))
        seated += guests.takeAt(isCrowd ? GeneralRandom().Range(0, int(guests.size())) : 0);
    for (std::size_t i = 0; i < view.Guests.size(); ++i) {
        const auto& guest = view.Guests[i];
        const BG_Role* role = seated.value(qsizetype(i));
        guest.place->SetActive(role);
        guest.tag->SetActive(role);
        if (!role) continue;
        if (role->f_BasicRole())
            Project::Components::PlayIdle(guest.place->Get<ClipPlayer>({}), *role->f_BasicRole(), pool);
        guest.name->setText(NameOf(*role));
    }
}

Task<> NewCampViewModel::PlaceNames(NewCampView& view) {
    const QQuickItem& camp = view.WorldRoot->Item();
    const auto isAtRest = [&camp] { return !camp.property("near").value<QQuickItem*>() && camp.scale() == 1; };
    if (!isAtRest()) co_await loop.Until(isAtRest);
    const auto layOver = [this](Node& button, const Node& figure) {
        const QPointF place = Tessaryn::World::PlaceOf(figure.Item());
        button.SetPlace(uiManager.CampWorldToUIPosition(QVector3D(float(place.x()), float(place.y()), 0)));
    };
    for (std::size_t i = 0; i < visitors.size(); ++i) layOver(view.Buttons[i]->Object(), *view.Figures[i]);
    for (const auto& guest : view.Guests) layOver(*guest.tag, *guest.place);
}

// ---------------------------------------------------------------- with a visitor

void NewCampViewModel::Press(NewCampView& view, const Visitor& visitor) {
    const QString welcome = visitor.Talk("welcome");
    VisitorPanel* panel = Open(view, visitor, welcome);
    if (!panel) return;
    uiManager.SetUIDatas(UIName(), {visitor.who, welcome});
    events.Publish(StatusEventClass{StatusEvent::HideBackBtn});
    ShowAvailability(*panel, visitor.who);
    switch (visitor.who) {
        case CampType::Doctor:
            return Reach(Hook::Doctor);
        case CampType::Mercenary:
            return Reach(Hook::Mercenary);
        case CampType::Trader:
            return Reach(Hook::Trader);
        case CampType::Tutor:
            return Reach(Hook::Tutor);
        default:
            return Reach(Hook::Clerk);
    }
}

VisitorPanel* NewCampViewModel::Open(NewCampView& view, const Visitor& visitor, const QString& title) {
    HidePanels(view);
    auto& panel = panels[visitor.who];
    if (!panel) {
        Node* object = pool.TakeNow(QStringLiteral("NewCamp%1.prefab").arg(QLatin1String(visitor.name)), view.Root);
        if (!object) return nullptr;
        panel = std::make_unique<VisitorPanel>(*object, talks);
        panel->OnOffer("leave", [this, &view, &visitor] { StepBack(view, visitor); });
        SetUp(*panel, visitor.who);
    }
    panel->Object().SetActive(true);
    WalkUpTo(view, view.Figures[std::size_t(&visitor - visitors.data())]);
    panel->Greet(title);
    return panel.get();
}

void NewCampViewModel::StepBack(NewCampView& view, const Visitor& visitor) {
    if (teaching.IsHasTeaching()) teaching.ReStart();
    events.Publish(StatusEventClass{StatusEvent::ShowBackBtn});
    HidePanels(view);
    uiManager.SetUIDatas(UIName(), {});
    if (visitor.who == CampType::Doctor) Reach(Hook::DoctorLeft);
    if (visitor.who == CampType::Mercenary) {
        PassBy(Hook::Employ, 1);
        Reach(Hook::MercenaryLeft);
    }
    if (visitor.who == CampType::Trader) {
        PassBy(Hook::Buy, 2);
        Reach(Hook::TraderLeft);
    }
}

void NewCampViewModel::HidePanels(NewCampView& view) {
    for (const auto& [who, panel] : panels)
        if (panel) panel->Object().SetActive(false);
    WalkUpTo(view, nullptr);
}

void NewCampViewModel::WalkUpTo(NewCampView& view, Node* figure) {
    view.WorldRoot->Item().setProperty("near", QVariant::fromValue(figure ? &figure->Item() : nullptr));
}

void NewCampViewModel::Reach(Hook hook) {
    const bool isDue = (hook != Hook::Clerk && hook != Hook::TeamAdjust) || Run::BasicData().f_Date() == 3;
    if (teaching.IsHasTeaching() && isDue && reached.insert(hook).second) teaching.Next();
}

void NewCampViewModel::PassBy(Hook hook, int lessons) {
    if (!teaching.IsHasTeaching() || !reached.insert(hook).second) return;
    while (lessons-- > 0) teaching.HideNowTeaching();
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
