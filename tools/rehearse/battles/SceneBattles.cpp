#include "tools/rehearse/battles/SceneBattles.h"

#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/PlayerEvents.h"
#include "battle/screens/player/SkillList.h"
#include "run/profile/CultivateService.h"
#include "shell/SceneManager.h"
#include "shell/UIManager.h"

namespace Tessaryn::Oathvane::Game {

using namespace Battlefield;

namespace {
const QString SceneName = QStringLiteral("Battle");
constexpr double LongestTurn = 300;  // seconds
}  // namespace

Scope* SceneBattles::Find() const {
    if (!rehearsal.Game().IsRunning()) return nullptr;
    for (const auto& scene : rehearsal.Get<SceneManager>().LoadedScenes())
        if (scene->Name() == SceneName) return &scene->GetScope();
    return nullptr;
}

Scope& SceneBattles::GetScope() {
    Scope* battle = Find();
    return battle ? *battle : rehearsal.Game().AppScope();
}

BattleSteps* SceneBattles::Steps() const {
    Scope* battle = Find();
    if (!battle) return nullptr;
    if (!battle->Knows<BattleSteps>()) battle->Bind<BattleSteps>();
    return &battle->Get<BattleSteps>();
}

void SceneBattles::PassUntil(const std::function<bool()>& holds) const {
    for (double passed = 0; !holds(); passed += FrameLoop::StepSeconds) {
        if (passed > LongestTurn) {
            const BattleSteps* steps = Steps();
            throw Fault(QStringLiteral("the battle stands still:\n") +
                        (steps ? steps->State().join(u'\n') : QString()));
        }
        rehearsal.Frames(1);
    }
}

void SceneBattles::Leave() {
    // Whatever the game does by itself when it starts would take it away from the battle.
    PassUntil([this] {
        return rehearsal.Get<UIManager>().IsSettled() && !rehearsal.Get<SceneManager>().HasScene("LogoScene") &&
               !rehearsal.Find("LoadingImg");
    });
    rehearsal.Get<SceneManager>().RemoveScene(SceneName);
    rehearsal.Frames(1);
}

void SceneBattles::Start() {
    auto& events = rehearsal.Get<EventBus>();
    rehearsal.Get<Project::Services::CultivateService>().Init();
    Listen();
    bool isThere = false;
    rehearsal.Get<UIManager>().PressinSceneStack(SceneName, true, [&] {
        isThere = true;
        events.Publish(Events::StageActionEvent{Enums::StageActions::Init});
    });
    PassUntil([&] { return isThere; });
    Settle();
}

bool SceneBattles::IsHandSettled() const {
    Node* panel = rehearsal.Find("BattleUI/PlayerControlPanel");
    return panel && panel->Get<Components::SkillList>({}).IsSettled();
}

void SceneBattles::Listen() {
    if (!std::exchange(isListening, true)) {
        auto& events = rehearsal.Get<EventBus>();
        battles += events.Subscribe<Events::StageBuilt>([this](const Events::StageBuilt&) { isDecided = false; });
        battles += events.Subscribe<Events::BattleEnds>([this](const Events::BattleEnds&) { isDecided = true; });
    }
}

void SceneBattles::Settle() {
    Listen();
    PassUntil([this] {
        const BattleSteps* steps = Steps();
        return isDecided || !steps || (!steps->IsOver() && steps->IsSettled() && IsHandSettled());
    });
}

}  // namespace Tessaryn::Oathvane::Game
