#include <gmock/gmock.h>

#include <QFile>
#include <QRegularExpression>
#include <QTemporaryDir>

#include "tables/BG_Doctor.h"
#include "tables/NamedRows.h"
#include "tools/bake/rules/Rules.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;
using testing::HasSubstr;

/// What is said when these rows stand beside the game's own content, or when that has been spoiled.
std::string ToldOf(
    const char* rows, void (*spoil)() = [] {}) {
    const Project::Database::EmptyDatabase database;
    const QString source = SOURCE;
    QTemporaryDir folder;
    QFile file(folder.filePath("new.yaml"));
    if (!file.open(QFile::WriteOnly)) return "can't write";
    file.write(rows);
    file.close();

    QFile schema(source + "/tables/schema.txt");
    if (!schema.open(QFile::ReadOnly)) return "can't read the schema";
    Baker baker(Project::Database::GameDatabase(), ReadNamedRows(source + "/content/named-rows.yaml"));
    baker.Read(source + "/content/rows");
    baker.Read(folder.path());
    spoil();
    std::string told;
    for (const Problem& problem :
         baker.Problems() + FindBrokenRules(baker, SchemaFile::Read(QString::fromUtf8(schema.readAll())), source))
        told += problem.Text().toStdString() + '\n';
    return told;
}

TEST(Rules, NameWhatBreaksThem) {
    const struct {
        const char* rows;
        const char* told;
    } cases[] = {
        {"Buff: {Ash: {icon: flame, text: {cn: 灰, en: Ash}}}", "new.yaml:1: Buff Ash: BuffType must be set (C4)"},
        {"Player: {Somebody: {}}", "Player must have no row, not 1 (C5)"},
        {"Dice: {Bone: {}}", "Dice Bone: nothing reads Dice: leave it out (C9)"},
        {"Language: {Ford: {cn: 渡口}}", "Language Ford: lacks its EN text (C10)"},
        {"Language: {Ford: {cn: \"{0}\", en: Ford}}", "Language Ford: both languages need the same values (C12)"},
        {"Language: {Ford: {cn: \"河\\\\n口\", en: Ford}}",
         "\\n breaks lines of loading tips and conversations only (C15)"},
        {"KeyWords: {Ford: {}}", "KeyWords Ford: needs a name (C17)"},
        {"Language: {Ford: {cn: ……, en: …}}", "Language Ford: must write three dots, ..., in English (C109)"},
        {"Role: {Ghost: {name: {cn: 鬼, en: Ghost}, hp: 0, looks: Spectre}}", "must have at least 1 hit point (C18)"},
        {"BasicRole: {Stick: {attacks: \"NULL\"}}\n"
         "Role: {Stick: {name: {cn: 棍, en: Stick}, hp: 1, looks: Stick, acts: {WolfBite: 1}}}",
         "BasicRole Stick: attacks, so it needs `attacks: SAttack` or LAttack (C20)"},
        {"Role: {Second: {rank: MainRole, name: {cn: 二, en: Two}, text: {cn: 二, en: Two}, looks: Archer, hp: 60}}",
         "Role Second: is a main role: these must be the first rows of their table (C21)"},
        {"EnemyGroup: {Statues: {enemies: [Statue]}}\n"
         "Role: {Statue: {name: {cn: 像, en: Statue}, looks: Golem, hp: 9, acts: {GolemSlam: 0}}}",
         "Role Statue: does nothing on Easy (C30)"},
        {"Skill: {Wave: {name: {cn: 挥, en: Wave}, text: {cn: 挥, en: Wave}, does: [{Shield: 4}]}}",
         "Skill Wave: needs an icon (C33)"},
        {"Skill: {Shove: {like: SwordStroke, does: [{Damage: 6-4}]}}", "Damage needs its lower number first (C35)"},
        {"Skill: {Shove: {like: SwordStroke, aim: Self}}",
         "aims at one enemy, so the whole skill must (aim: EnemySingle) (C36)"},
        {"Skill: {Shove: {like: SwordStroke, does: [{Damage: 6, to: Asbefore}]}}",
         "is the first: there are no targets before it (C37)"},
        {"Skill: {Trip: {like: WolfBite, does: [{Debuff: Weak 1}, {Damage: 4, as: bite}]}}\n"
         "ActionTemplate: {Trips: {Skills: Trip}}",
         "must stand before the debuffs: its number is shown (C39)"},
        {"Animation: {Slow: {ID: 99, HitInfo: [{Hits: [18000]}]}}", "no skill is shown at frame 18000 (C45)"},
        {"Buff: {Ash: {kind: Buff, icon: flame, text: {cn: 灰, en: Ash}, RoundEnd: {Curing: 1}}}",
         "Buff Ash: does something at RoundEnd, so it needs `looks` (C47)"},
        {"Buff: {Ash: {like: Burn, most: 0}}", "Buff Ash: must hold at least one layer (most) (C48)"},
        {"Buff: {Ash: {like: Burn, RoundEnd: {Damage: 1, to: EnemySingle}}}",
         "nobody has chosen a target at RoundEnd (C50)"},
        {"Buff: {Ash: {like: Burn, spends: one at OnAttack}}",
         "spends its layers at DOHarmTOEnemy, GetHurt or RoundEnd instead"},
        {"Buff: {Ash: {like: Burn, RightNow: {Buff: Ash 1}}}", "Buff Ash: leads back to itself without end (C53)"},
        {"Skill: {Gaze: {like: WolfBite, does: [{Damage: 1, as: bite}, {Debuff: Chill 1}]}}\n"
         "Role: {Gazer: {like: WarWolf, acts: {Gaze: 1}}}\nEnemyGroup: {Eyes: {enemies: Gazer}}",
         "would stun the main role, who plays on all the same (C54)"},
        {"HolyRelic: {Bell: {TreeName: FerryBell.asset}}", "HolyRelic Bell: needs a tree of its own (C55)"},
        {"HolyRelic: {Bell: {like: FerryBell}}\nSkill: {Bell: {like: BorderThrust}}",
         "Skill Bell: Bell has a tree already, at battle/relics.yaml:"},
        {"HolyRelic: {Bell: {like: NewStar, uses: 3}}",
         "each run takes 2 uses, so they must be a multiple of that (C56)"},
        {"HolyRelic: {Bell: {like: Milestone, does: [{DrawCardAction: {Number: 1}}]}}",
         "so it may only set CuringCorrection and GoldCorrection (C57)"},
        {"HolyRelic: {Bell: {like: FerryBell, when: PlayCard, does: [{Timepoint: {TimePoint: PlayCard}}, "
         "{DrawCardAction: {Number: 1}}]}}",
         "Timepoint and MateDie know nothing of PlayCard (C59)"},
        {"HolyRelic: {Bell: {like: FerryBell, does: [{RoundCount: {Count: 0}}, {DrawCardAction: {Number: 1}}]}}",
         "there is no round 0 (C61)"},
        {"HolyRelic: {Bell: {like: FerryBell, does: [{ReleasedSkillAction: {SkillID: SwordStroke}}]}}",
         "releases SwordStroke, which needs a chosen target (C62)"},
        {"StageConfig: {Afterwards: {like: Day24, day: 26}}", "Afterwards: is day 25 by its place"},
        {"StageConfig: {Afterwards: {like: Day7, day: 25, quests: 2, pool: BrakkaSpearbreaker}}",
         "has 1 quests for the side NULL and offers 2, one of them without conditions (C66)"},
        {"StageConfig: {Afterwards: {like: Day7, day: 25, levels: {4: 1, 5: 1}, pool: BrakkaSpearbreaker}}",
         "weighs level 4, of which the side NULL has no quest without conditions (C66)"},
        {"Quest: {Errand: {like: ThreeGeese, at: Camp}}", "Quest Errand: Camp holds no quests (C68)"},
        {"Quest: {Errand: {like: ThreeGeese, days: soon}}", "Quest Errand: days are written as 7 or 3-5"},
        {"EnemyGroup: {Beggars: {enemies: WarWolf}}", "EnemyGroup Beggars: needs awards (C69)"},
        {"Store: {Attic: {like: Family, level: 6, cards: {Skill: [SwordStroke, SwordStroke]}}}",
         "names SwordStroke twice (C70)"},
        {"Map: {Tent: {like: Camp, ID: 99}}", "the map has one camp, not 2 (C73)"},
        {"StageConfig: {Afterwards: {like: Day7, day: 25, quests: 9, pool: BrakkaSpearbreaker}}",
         "places, but day 25 has 9 quests (C73)"},
        {"Map: {Tent: {like: OldOak, stands: there}}", "a place stands at [x, y] of the chart"},
        {"Store: {Attic: {like: Family, level: 7}}",
         "the levels of the shop are 1, 2, 3 and so on without a gap (C93)"},
        {"Pub: {Cellar: {like: BrotherInArms, offers: 2}}", "Pub Cellar: must add one mate at most (C94)"},
        {"Skill: {Rare: {like: SwordStroke, price: 0}}\nStore: {Attic: {like: Family, level: 6, cards: {Skill: Rare}}}",
         "Skill Rare: is for sale: its price must be above 0 (C99)"},
        {"Talent: {Odd: {like: ClareStar, levels: []}}", "new.yaml:1: Talent Odd: must have one to five levels (C101)"},
        {"Talent: {Odd: {like: Savings, slot: 9}}",
         "the talent tree Economy needs 8 talents in the slots 0 to 7 (C103)"},
        {"Talent: {Odd: {like: EveningBroth, after: FirstBlow}}",
         "Talent Odd: needs FirstBlow, which grows in another tree (C104)"},
        {"Talk: {Lost: [{Gatekeper: {cn: 喂, en: Hey}}]}",
         "Talk Lost: there is no speaker \"Gatekeper\" (did you mean"},
        {"Talk: {Lost: [{if: IsRaining(), then: [{Clerk: {cn: 喂, en: Hey}}]}]}",
         "Lost: nobody knows IsRaining() (C89)"},
        {"Talk: {Lost: [{go on in: Nowhere}]}", "new.yaml:1: Nowhere: is gone on in, and never told (C86)"},
        {"Story: {Lost: {day: 1, in: map, hero: Clare, index: 1, talk: [{Clerk: {cn: 喂, en: Hey}}]}}",
         "Story Lost: meets LostAndFound, which has the same index (C81)"},
        {"Event: {Lost: {days: 5-6, weight: 1, who: Child, says: {cn: 喂, en: Hey}, "
         "answers: [{says: {cn: 买, en: Buy}, needs: {money: 5}}]}}",
         "Lost: needs an answer that anybody can choose"},
        {"Event: {Lost: {days: 5-6, weight: 1, who: Child, says: {cn: 喂, en: Hey}, "
         "answers: [{says: {cn: 跳, en: Jump}, does: {hp: -5}, tells: {cn: 疼, en: It hurts}}]}}",
         "Lost: needs an answer that anybody can choose, with a single hit point left"},
        {"Event: {Lost: {days: 5-6, weight: 1, who: Child, says: {cn: 喂, en: Hey}, "
         "answers: [{says: {cn: 打, en: Fight}, does: {fight: TheNewTariff}, tells: {cn: 打, en: A fight}}]}}",
         "Lost: needs an answer that anybody can choose, with a single hit point left"},
        {"Event: {Lost: {days: 6-5, weight: 1, who: Child, says: {cn: 喂, en: Hey}, "
         "answers: [{says: {cn: 走, en: Leave}}]}}",
         "Events Lost: must have days from 1 on, the first one first (C76)"},
        {"Event: {Lost: {days: 5-6, weight: 1, who: Child, says: {cn: 喂, en: Hey}, "
         "answers: [{says: {cn: 走, en: Leave}, does: {hp: 3, for: RandomOne}, tells: {cn: 药, en: Balm}}]}}",
         "must concern the leader (MainRoleOnly) or all (Team) (C78)"},
        {"Event: {Lost: {days: 5-6, weight: 1, who: Child, says: {cn: 喂, en: Hey}, "
         "answers: [{says: {cn: 打, en: Fight}, does: {fight: ThreeGeese, mate: Garth}, tells: {cn: 打, en: Fight}}]}}",
         "nobody could make room for a companion or relic before it (C78)"},
        {"Event: {Lost: {days: 5-6, weight: 1, who: Child, says: {cn: 喂, en: Hey}, "
         "answers: [{says: {cn: 买, en: Buy}, does: {money: -5}, tells: {cn: 买, en: Buy}}]}}",
         "takes silver that it doesn't ask for (C78)"},
        {"Story: {Lost: {day: 9, in: map, hero: Clare, index: 9, teaching: yes, talk: [{Clerk: {cn: 喂, en: Hey}}]}}",
         "Story Lost: teaches, so it needs a day from 1 to 4 (C82)"},
        {"Story: {Lost: {day: 9, in: camp, hero: Clare, index: 9, goes to: OldOak, on arrival: {cn: 到, en: There}, "
         "talk: [{Clerk: {cn: 喂, en: Hey}}]}}",
         "Story Lost: flies over the map, so it must play there (C83)"},
        {"Story: {Lost: {day: 9, in: map, hero: Clare, index: 9, goes to: OldOak, talk: [{Clerk: {cn: 喂, en: Hey}}]}}",
         "new.yaml:1: Story Lost: must say something on arrival (C83)"},
        {"Event: {Lost: {days: 5-6, weight: 1, who: Child, says: {cn: 喂, en: Hey}, answers: [{does: {money: 5}}]}}",
         "new.yaml:1: Event Lost: a text must stand here in both languages"},
        {"Story: {Lost: {day: 9, in: map, hero: Clare, index: 9, awards: {Gift: {relic: FerryBell}}, "
         "talk: [{Clerk: {cn: 喂, en: Hey}, calls: [award Gift]}]}}",
         "must also give what the run can't have had (C84)"},
        {"Talk: {Lost: [{Clerk: {cn: 喂, en: Hey}, calls: [award Gift]}]}",
         "Lost: is no story, so it gives no awards (C89)"},
        {"Story: {Lost: {day: 9, in: map, hero: Clare, index: 9, talk: [{Clerk: {cn: 喂, en: Hey}}, go on in: Lost]}}",
         "Lost: asks for an answer before 100 lines are over (C91)"},
        {"GameHelp: {Blank: {title: {cn: 空, en: Blank}}}", "GameHelp Blank: has nothing to read (C107)"},
    };
    for (const auto& [rows, told] : cases) EXPECT_THAT(ToldOf(rows), HasSubstr(told)) << rows;
}

TEST(Rules, HoldForRowsThatAreThereOnlyOnce) {
    const struct {
        void (*spoil)();
        const char* told;
    } cases[] = {
        {[] { BG_Doctor::GetEntity(0).f_CureCount(0); },
         "Doctor Doctor: must cure at least once in a run (CureCount) (C6)"},
        {[] { LanguageRows::PrivacyPolicyLink->f_EN("Policy"); }, "lacks the link [Policy] in its EN text (C16)"},
        {[] { BG_Doctor::GetEntity(0).f_RescueCostAdd(0); }, "what each rescue adds to it must be above 0 (C99)"},
    };
    for (const auto& [spoil, told] : cases) EXPECT_THAT(ToldOf("", spoil), HasSubstr(told));
}

TEST(Rules, AreKeptByTheGame) {
    EXPECT_EQ(ToldOf(""), "");
}

TEST(Rules, AreKeptByTheFirstRowsThatNewcomersWrite) {
    QFile guide(SOURCE "/CONTRIBUTING.md");
    ASSERT_TRUE(guide.open(QFile::ReadOnly));
    const QRegularExpression example("```yaml\n(.*?)```", QRegularExpression::DotMatchesEverythingOption);
    QString rows;
    for (auto found = example.globalMatch(QString::fromUtf8(guide.readAll())); found.hasNext();)
        rows += found.next().captured(1);
    EXPECT_TRUE(rows.contains("Skill:") && rows.contains("Event:"));
    EXPECT_EQ(ToldOf(rows.toUtf8()), "");
}

}  // namespace
}  // namespace Tessaryn::Oathvane::Baking
