#include "menus/main/OpenGameViewModel.h"

#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/TimePointEvents.h"
#include "run/Run.h"
#include "run/events/StoryEvents.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

namespace Run = Battlefield::Run;

namespace {

void BeginGame(EventBus& events) {
    events.Publish(Project::Events::HolyRelicTimeEvent{nullptr, TimePoints::GameStart});
}

}  // namespace

void OpenGameViewModel::SetupModel(OpenGameUIView& view, EmptyModel&) {
    view.ViewBindingDisposables += view.SettingBtn->OnClick(
        [this] { uiManager.ShowUIWithUIStack(QStringLiteral("SetupUI"), UIManager::StackUI); });
}

void OpenGameViewModel::SetupEvents(OpenGameUIView& view) {
    ViewModelBase::SetupEvents(view);
    view.Disposables += view.ContinueGameBtn->OnClick([this, &view] { Continue(view); });
    view.Disposables += view.NewGameBtn->OnClick([this, &view] { NewGame(view); });
    view.Disposables += view.TalentBtn->OnClick(
        [this] { uiManager.ShowUIWithUIStack(QStringLiteral("CultivateUI"), UIManager::StackUI); });
}

void OpenGameViewModel::OnEnable(OpenGameUIView& view, EmptyModel& model) {
    ViewModelBase::OnEnable(view, model);
    HasContinueGame(view);
}

void OpenGameViewModel::HasContinueGame(OpenGameUIView& view) {
    const bool offers = saveLoadService.CanContinue();
    view.ContinueGameBtn->Object().SetActive(offers);
    if (!offers) return;
    const int day = Run::BasicData().f_Date();
    view.Day->setText(QCoreApplication::translate("OpenGameUI", "Day %1").arg(day));
}

void OpenGameViewModel::NewGame(OpenGameUIView& view) {
    view.NewGameLuminance->ChangeTextRGB(view.NewGameLuminance->NormalLightColor);
    // Now, not when the player sets out: the relics of a new journey act while it is made.
    ForgetLastJourney();
    uiManager.ShowUIWithUIStack(QStringLiteral("MainRoleSelectUI"), UIManager::StackUI);
}

void OpenGameViewModel::ForgetLastJourney() {
    holyRelicDataService.ClearThisService();
    teachingService.ClearData();
    behaviorService.ClearData();
}

void OpenGameViewModel::Continue(OpenGameUIView& view) {
    if (!saveLoadService.Load() || !saveLoadService.CanContinue()) return HasContinueGame(view);
    saveLoadService.LoadStageData(0);
    BG_Stage& stage = Run::Stage();
    stage.f_MapRefreshCompleted(false);
    stage.f_BattleComplete() ? GoOnOverMap() : GoOnInBattle();

    // No scene loads within this call, so what a battle registers comes after this.
    ForgetLastJourney();
    behaviorService.TakeUpRelics();
}

void OpenGameViewModel::GoOnOverMap() {
    uiManager.PressinSceneStack(
        QStringLiteral("World"), true, [&events = events] { BeginGame(events); },
        [&events = events] { events.Publish(Project::Events::StartStory{StoryTriggerPoint::InMap}); });
}

void OpenGameViewModel::GoOnInBattle() {
    uiManager.PressinSceneStack(QStringLiteral("Battle"), false, [&events = events] {
        events.Publish(Battlefield::Events::StageActionEvent{});
        BeginGame(events);
    });
    sceneManager.RemoveScene(QStringLiteral("MainScene"));
}

}  // namespace Tessaryn::Oathvane::Game::Main::UI
