#include "battle/headless/BattleScript.h"

#include "battle/rules/Run.h"
#include "battle/rules/events/RelicEvents.h"
#include "engine/database/FieldPath.h"
#include "run/services/NewRunService.h"
#include "run/services/RandomService.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_HolyRelic.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using namespace Project::Services;

namespace {

template <class Class>
Class& RowOfKey(const QString& key) {
    const QString path = QStringLiteral("BG_%1[%2]").arg(QLatin1String(Class::OwnTable().Info().name), key);
    return static_cast<Class&>(FieldPath::Find(GameDatabase(), path).row);
}

template <class Class>
QList<Class*> RowsOfKeys(const QStringList& keys) {
    QList<Class*> rows;
    for (const QString& key : keys) rows += &RowOfKey<Class>(key);
    return rows;
}

/// The words behind each of the given ones.
std::map<QString, QStringList> PartsOf(const QStringList& words, const QStringList& names) {
    std::map<QString, QStringList> parts;
    QStringList* part = &parts[QString()];
    for (const QString& word : words)
        if (names.contains(word))
            part = &parts[word];
        else
            *part += word;
    return parts;
}

QList<int> Positions(const QStringList& words) {
    QList<int> positions;
    for (const QString& word : words) {
        bool isNumber = false;
        positions += word.toInt(&isNumber);
        if (!isNumber) throw Fault(word + QStringLiteral(" is no position"));
    }
    return positions;
}

BG_Role& AnyMainRole() {
    BG_Role* role = BG_Role::FindEntity([](const BG_Role& role) { return role.f_NpcType() == NpcTypes::MainRole; });
    if (!role) throw Fault(QStringLiteral("there is no main role"));
    return *role;
}

}  // namespace

void BattleScript::Battle(const QStringList& words) {
    auto parts = PartsOf(words, {"hero", "deck", "mates", "relics", "talents"});
    if (parts[""].size() != 1) throw Fault(QStringLiteral("a battle is against one enemy group"));
    const BG_EnemyGroup& group = RowOfKey<BG_EnemyGroup>(parts[""].first());
    battles.Leave();

    for (BG_Talent* talent : RowsOfKeys<BG_Talent>(parts["talents"]))
        battles.Get<CultivateService>().UnlockTalent(*talent);
    BG_Role& hero = parts["hero"].isEmpty() ? AnyMainRole() : RowOfKey<BG_Role>(parts["hero"].first());
    battles.Get<NewRunService>().FirstStageSetUp(hero);
    // The first day's lessons would fix the cards and hide the rage.
    Run::System().f_TeachingEnable(false);
    if (parts.contains("deck")) Run::BasicData().f_Skill(RowsOfKeys<BG_Skill>(parts["deck"]));
    for (BG_Role* mate : RowsOfKeys<BG_Role>(parts["mates"])) battles.Get<ItemService>().GetMateItem(*mate);
    for (BG_HolyRelic* relic : RowsOfKeys<BG_HolyRelic>(parts["relics"]))
        battles.Get<EventBus>().Publish(Project::Events::GetHolyRelicEvent{relic});
    Run::Stage().f_CurStage(group.Id());
    Run::Stage().f_BattleComplete(false);
    battles.Start();
}

BattleSteps& BattleScript::Running() const {
    BattleSteps* steps = battles.operator->();
    if (!steps) throw Fault(QStringLiteral("there is no battle"));
    return *steps;
}

void BattleScript::Play(const QStringList& words) {
    auto parts = PartsOf(words, {"on"});
    const QList<int> positions = Positions(parts["on"]);
    if (parts[""].size() != 1 || positions.size() > 1) throw Fault(QStringLiteral("play CARD [on POSITION]"));
    Running().Play(parts[""].first(), positions.value(0));
    battles.Settle();
}

void BattleScript::Ultimate(const QStringList& words) {
    Running().Ultimate(Positions(PartsOf(words, {"on"})["on"]));
    battles.Settle();
}

void BattleScript::EndTurn() {
    Running().EndTurn();
    battles.Settle();
}

QStringList BattleScript::State() const {
    return Running().State();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
