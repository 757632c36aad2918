#include "campaign/events/RandomEventUIViewModel.h"

#include "battle/rules/events/BattleEvents.h"
#include "cards/face/CardContent.h"
#include "cards/roles/RoleNames.h"
#include "run/Run.h"
#include "run/events/StatusEvents.h"
#include "run/profile/StatisticsService.h"
#include "shell/audio/AudioManager.h"
#include "shell/screens/Newcomer.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_Map.h"
#include "tables/BG_RandomEventLocalization.h"
#include "tables/BG_Role.h"
#include "tables/BG_Skill.h"
#include "tables/BG_SkillLocalization.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::World::UI {

namespace Run = Battlefield::Run;
using Project::Components::AudioConst;
using Project::Components::AudioManager;
using Project::Events::StatusEvent;
using Project::Events::StatusEventClass;
using Project::Services::Deed;

namespace {

const QString sceneName = QStringLiteral("World");
constexpr int DayOfTheLesson = 4;
/// The player may complete the line, and once it is typed, the talk goes on by itself.
const QString SayAndGoOn = QStringLiteral("SetContinueMode(true);SetContinueMode(false)@Message(Typed); ");

const BG_Condition* NeedOf(const BG_RandomEvent& option) {
    const QList<BG_Condition*> needs = option.f_Condition();
    return needs.isEmpty() ? nullptr : needs.first();
}

/// What an answer is about, as its sign tells.
const char* KindOf(const BG_RandomEvent& option) {
    const QList<BG_EventEffect*> effects = option.f_EventEffect();
    if (effects.isEmpty()) return "";
    const BG_EventEffect& effect = *effects.first();
    if (effect.f_BattleStage()) return "fight";
    if (!effect.f_MatePool().isEmpty()) return "mate";
    if (!effect.f_HolyRelicPool().isEmpty()) return "relic";
    if (!effect.f_SkillPool().isEmpty()) return "card";
    if (std::max({effect.f_HealthyAdd(), effect.f_HealthyPercentage(), effect.f_HealthyLimitAdd()}) > 0) return "life";
    return effect.f_MoneyValue() || effect.f_MoneyPercentage() ? "silver" : "";
}

/// The companion without whom the answer couldn't be given.
QString FaceOf(const BG_Condition* need) {
    const QList<BG_Role*> roles = need ? need->f_NeedRoles() : QList<BG_Role*>();
    return roles.isEmpty() ? QString() : roles.first()->f_BasicRole()->f_Icon().address;
}

QString NeededBy(const BG_Condition& need) {
    if (const QList<BG_Skill*> cards = need.f_NeedSkills(); !cards.isEmpty())
        return cards.first()->f_SkillName()->LocalizedValue();
    const QList<BG_Role*> roles = need.f_NeedRoles();
    return roles.isEmpty() ? QString() : NameOf(*roles.first());
}

}  // namespace

ButtonUnit::ButtonUnit(ResponseButton& button)
    : responseButton(&button),
      SpecialBtn(&button.Object().Get<Button>("SpecialType")),
      NormalBtn(&button.Object().Get<Button>("NormalType")),
      PreviewBtn(&button.Object().Get<Button>("PreviewBtn")),
      PreviewValue(&button.Object().Get<Text>("PreviewBtn/Text")),
      UnderLine(&button.Object().Get<Picture>("UnderLine")),
      EffectDescribe(&button.Object().Get<Text>("EffectDesc")),
      OptionValue(&button.Object().Get<Text>("Response Text")) {}

RandomEventUIViewModel::RandomEventUIViewModel(EventBus& eventSystem, Project::Services::TalkService& talkService,
                                               Services::RandomEventDisposeService& randomEventDisposeService,
                                               AddressableAssetPool& pool,
                                               Project::Services::TeachingService& teachingService,
                                               SceneManager& sceneManager, UIManager& uiManager,
                                               Project::Services::SaveLoadService& saveLoadService)
    : ViewModelBase("RandomEventUI", uiManager),
      eventSystem(eventSystem),
      talkService(talkService),
      randomEventDisposeService(randomEventDisposeService),
      pool(pool),
      teachingService(teachingService),
      sceneManager(sceneManager),
      saveLoadService(saveLoadService) {}

void RandomEventUIViewModel::SetupModel(RandomEventUIView& view, RandomEventUIModel& model) {
    ViewModelBase::SetupModel(view, model);
    Subscriptions& held = view.ViewBindingDisposables;
    held += eventSystem.Subscribe<Events::RandomEventFinishAction>(
        [&model](const Events::RandomEventFinishAction& action) { model.RandomEventFinishCallback = action.callBack; });
    held += view.Talk->OnAnswer([this, &model](const ResponseButton& button) { Choose(model, button); });
    held += eventSystem.Subscribe<Events::EventBattle>([this](const Events::EventBattle&) { LeaveForBattle(); });
    held += eventSystem.Subscribe<Events::NoRoomLeft>(
        [this](const Events::NoRoomLeft& newcomer) { OpenReplaceDialog(newcomer); });
    held += eventSystem.Subscribe<Events::DiedByTheRoad>([&](const Events::DiedByTheRoad&) { Die(view, model); });
}

void RandomEventUIViewModel::OnEnable(RandomEventUIView& view, RandomEventUIModel& model) {
    ViewModelBase::OnEnable(view, model);
    if (view.Datas().IsEmpty()) return uiManager.HideUI();
    view.Panel->SetActive(true);
    randomEvent = view.Datas().Get<BG_Events*>(0);
    view.Disposables += view.Talk->OnTyped([this] {
        if (teachingService.IsHasTeaching() && Run::BasicData().f_Date() == DayOfTheLesson) teachingService.Next();
    });
    if (const auto* place = view.Datas().Find<BG_Map*>(1); place && !(*place)->f_BackgroundImage().IsEmpty())
        view.View().Item().setProperty("view", (*place)->f_BackgroundImage().address);
    StartEvent(view, model);
    eventSystem.Publish(StatusEventClass{StatusEvent::HideBackBtn});
}

void RandomEventUIViewModel::OnDisable(RandomEventUIView& view, RandomEventUIModel& model) {
    ViewModelBase::OnDisable(view, model);
    if (Talk* talk = talkService.Running()) talk->SetPaused(true);
    eventSystem.Publish(StatusEventClass{StatusEvent::ShowBackBtn});
}

void RandomEventUIViewModel::StartEvent(RandomEventUIView& view, RandomEventUIModel& model) {
    if (Talk* talk = talkService.Running()) {
        talk->SetPaused(false);
        return view.Talk->Complete();
    }
    auto& talk = talkService.StartConversation(view.TalkPrefab->Get("Talker"), view.TalkPrefab->Get("BeTalker"),
                                               randomEvent->f_Conversation());
    if (!talkService.Running()) return uiManager.HideUI();  // nobody is there
    view.ViewBindingDisposables += talk.AddFinishedListener([this, &view, &model](Node*) { FinishEvent(view, model); });
    view.ViewBindingDisposables += talk.AddSublineListener(&ShowLine);
    view.Talk->DreyBtnSetting = [this, &model](ResponseButton& button, const Answer& response) {
        BtnController(model, button, response);
    };
}

void RandomEventUIViewModel::ShowLine(Line& line) {
    if (line.IsStart() || line.IsOfPlayer() || line.Text.isEmpty()) return;
    const QString id = line.Text;
    line.Sequence = SayAndGoOn;
    line.Speaker.Name = Services::RandomEventDisposeService::GetEventName(id);
    line.Speaker.Portrait = Services::RandomEventDisposeService::GetImg(id);
    line.Text = Services::RandomEventDisposeService::GetStory(id);
}

// ---------------------------------------------------------------- answers

void RandomEventUIViewModel::BtnController(RandomEventUIModel& model, ResponseButton& button, const Answer& response) {
    const auto id = BGId::FromText(response.Text);
    const BG_RandomEvent* option = id ? BG_RandomEvent::GetEntity(*id) : nullptr;
    const BG_Condition* need = option ? NeedOf(*option) : nullptr;
    const bool isSpecial = need && need->f_NeedPreview();
    const bool isOpen = !need || randomEventDisposeService.CheakCondition(*need);
    ButtonUnit& unit = model.buttonPool.try_emplace(&button, button).first->second;
    button.clickable = isSpecial ? unit.SpecialBtn : unit.NormalBtn;
    button.clickable->SetInteractable(isOpen);
    unit.PreviewBtn->Object().SetActive(isSpecial);
    unit.SpecialBtn->Object().SetActive(isSpecial);
    unit.NormalBtn->Object().SetActive(!isSpecial);
    // It can be given all the same: it does nothing, and the talk goes on.
    if (!option) return LogError(QStringLiteral("选项没有进行任何配置"));
    model.ButtonCondition[&button] = option;

    const bool tells = option->f_EffectDesc();
    unit.UnderLine->Show(pool.TakeAsset<Sprite>(
        QStringLiteral("RandomEvent.spriteatlas[Event_img_btnline%1]").arg(QLatin1String(tells ? "02" : ""))));
    if (option->f_ConditionDesc())
        unit.OptionValue->setText(option->f_ConditionDesc()->LocalizedValue());
    else
        LogError(QStringLiteral("选项没有配置文字"));
    Battlefield::Components::WriteRules(*unit.EffectDescribe, tells ? EffectDescController(*option) : QString());

    QQuickItem& look = button.Object().Item();
    look.setProperty("kind", QLatin1String(KindOf(*option)));
    look.setProperty("face", FaceOf(need));
    look.setProperty("lacks", isOpen ? QString() : NeededBy(*need));
}

QString RandomEventUIViewModel::EffectDescController(const BG_RandomEvent& option) {
    const QString text = option.f_EffectDesc()->LocalizedValue();
    const QList<BG_EventEffect*> effects = option.f_EventEffect();
    if (effects.isEmpty()) return text;
    const BG_EventEffect& effect = *effects.first();
    const auto coloured = [](const char* ink, const QString& words) {
        return QStringLiteral("{%1 %2}").arg(QLatin1String(ink), words);
    };
    for (const int value : {effect.f_HealthyLimitAdd(), effect.f_HealthyAdd(), effect.f_MoneyValue()})
        if (value) return FormatText(text, coloured(value > 0 ? "heal" : "hurt", QString::number(std::abs(value))));
    return effect.f_BattleStage() ? coloured("hurt", text) : text;
}

void RandomEventUIViewModel::Choose(RandomEventUIModel& model, const ResponseButton& button) {
    const auto chosen = model.ButtonCondition.find(&button);
    if (chosen == model.ButtonCondition.end()) return;
    const BG_RandomEvent& option = *chosen->second;
    model.ButtonCondition.clear();
    saveLoadService.BeginDeed(Deed::Meeting);
    randomEventDisposeService.DisposeEffect(option.f_EventEffect());
}

// ---------------------------------------------------------------- the end

void RandomEventUIViewModel::FinishEvent(RandomEventUIView& view, RandomEventUIModel& model) {
    view.Talk->DreyBtnSetting = nullptr;
    Services::RandomEventDisposeService::SaveEvents(*randomEvent);
    Project::Services::StatisticsService::RecordAccomplishEvent();
    if (model.RandomEventFinishCallback) saveLoadService.BeginDeed(Deed::Newcomer);
    saveLoadService.EndDeed(Deed::Meeting);
    if (const auto fight = std::exchange(randomEventDisposeService.RandomEventFinishBeforeCallback, nullptr)) fight();
    // If another screen has been opened in this very moment, back leads here first, and must lead on.
    uiManager.SetUIDatas(UIName(), {});
    if (sceneManager.HasScene(sceneName)) uiManager.HideUI();
    if (const auto last = std::exchange(model.RandomEventFinishCallback, nullptr)) last();
}

void RandomEventUIViewModel::LeaveForBattle() {
    sceneManager.RemoveScene(sceneName);
    uiManager.PressinSceneStack(QStringLiteral("Battle"), false, [&events = eventSystem] {
        events.Publish(Battlefield::Events::StageActionEvent{Battlefield::Enums::StageActions::Init});
    });
}

void RandomEventUIViewModel::OpenReplaceDialog(const Events::NoRoomLeft& newcomer) {
    newcomer.mate ? AskForRoom(uiManager, *newcomer.mate) : AskForRoom(uiManager, *newcomer.relic);
}

/// The run is over: nobody finishes the talk, and nothing of the answer comes later.
void RandomEventUIViewModel::Die(RandomEventUIView& view, RandomEventUIModel& model) {
    model.RandomEventFinishCallback = nullptr;
    view.Talk->DreyBtnSetting = nullptr;
    talkService.ClearHandler();
    if (Talk* talk = talkService.Running()) talk->Stop();
    if (AudioManager::IsThere()) AudioManager::Instance().PlayMusic(AudioConst::MusicConst::CampMusic);
    uiManager.ShowUIWithUIStack(QStringLiteral("SingleGameEndUI"), UIManager::PermanentTop, nullptr, nullptr, {false});
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
