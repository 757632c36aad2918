#include "battle/headless/BattleRunner.h"

#include "battle/rules/BattleClasses.h"
#include "battle/rules/ProjectClasses.h"
#include "battle/rules/events/PlayerEvents.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using namespace Project::Services;

namespace {

/// What the app's shell binds for the rules.
using ShellClasses = ClassList<EventBus, FrameLoop, EntityDatabase, SystemExecutor>;

constexpr int framesOfLoading = 11;
constexpr int MostFrames = 60 * 60 * 5;  // of the longest turn

}  // namespace

BattleRunner::BattleRunner(const AssetList& assets) : assets(assets), isAlone(true) {
    ShellClasses::BindIn(app);
    app.BindExisting(this->assets);
    Project::ProjectRules::BindIn(app);
    app.BindAs<RelicTotals, HolyRelicDataService>();
    app.Get<SystemExecutor>().AddSystems(Project::ProjectRules::All<ISystem>(app));
    WatchForTheEnd();
}

BattleRunner::BattleRunner(Scope& runningApp) : app(&runningApp) {
    WatchForTheEnd();
}

void BattleRunner::WatchForTheEnd() {
    app.Get<StatisticsService>();  // has to know when another game is loaded
    subscriptions += app.Get<EventBus>().Subscribe<Events::BattleEnds>([this](const Events::BattleEnds& end) {
        isVictory = end.IsVictory;
        hasWonRun = end.IsVictory && end.IsLastDay;
    });
}

BattleRunner::~BattleRunner() {
    Leave();
    Dismantle();
}

void BattleRunner::Watch(std::function<void(const QString&)> seen) {
    app.Get<EventBus>().Watch(std::move(seen));
}

void BattleRunner::Start() {
    Leave();
    if (isSeen != (framesOfAPicture > 0)) Dismantle();
    app.Get<CultivateService>().Init();
    MakeCollections(app.Get<EntityDatabase>());
    isRunning = true;
    if (battle)
        BeginNext();
    else
        Build();
    // The loading screen goes long after the stage has begun to watch for its end.
    PassFrames(framesOfLoading);
    app.Get<EventBus>().Publish(Events::StageActionEvent{Enums::StageActions::Init});
    Settle();
}

void BattleRunner::Build() {
    battle = std::make_unique<Scope>(&app);
    Services::FieldServices::BindIn(*battle);
    Systems::BattleSystems::BindIn(*battle);
    rewards = std::make_unique<Scope>(battle.get());
    Services::RewardServices::BindIn(*rewards);
    systems = Systems::BattleSystems::All<ISystem>(*battle);
    presenter = battle->Make<Presenter>();
    isSeen = framesOfAPicture > 0;
    if (isSeen) presenter->ShowRoles(framesOfAPicture);
    steps = battle->Make<BattleSteps>();
    memories = Joined<Services::FieldServices, Systems::BattleSystems>::All<BattleMemory>(*battle);
    app.Get<SystemExecutor>().AddSystems(systems);
}

void BattleRunner::BeginNext() {
    for (BattleMemory* memory : memories) memory->Prepare();
    battle->Get<Systems::StageSystem>().BuildStage();
}

void BattleRunner::Settle() {
    auto& loop = app.Get<FrameLoop>();
    for (const auto last = loop.Frame() + MostFrames; loop.Frame() < last; loop.StepToNext(last))
        if (IsOver() || (!steps->IsOver() && steps->IsSettled())) return;
    throw Fault(QStringLiteral("the battle stands still:\n") + steps->State().join(QLatin1Char('\n')));
}

void BattleRunner::PassFrames(int frames) {
    auto& loop = app.Get<FrameLoop>();
    for (const auto last = loop.Frame() + frames; loop.Frame() < last;) loop.StepToNext(last);
}

void BattleRunner::Leave() {
    if (!isRunning) return;
    auto& entities = app.Get<EntityDatabase>();
    ClearBattle(entities, app.Get<HolyRelicDataService>(), app.Get<BehaviorService>());
    // In a running game others fight as well: there everything goes with the battle.
    if (isSeen || !isAlone) {
        Dismantle();
    } else {
        battle->OwnTasks().End();
        rewards->Empty();
        for (BattleMemory* memory : memories) memory->Forget();
    }
    isRunning = false;
    isVictory.reset();
    ForgetRoles(entities);
}

void BattleRunner::Dismantle() {
    for (auto system = systems.rbegin(); system != systems.rend(); ++system)
        app.Get<SystemExecutor>().RemoveSystem(**system);
    systems.clear();
    memories.clear();
    steps.reset();
    presenter.reset();
    rewards.reset();
    battle.reset();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
