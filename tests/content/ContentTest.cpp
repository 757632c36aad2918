#include <gmock/gmock.h>

#include <QFile>
#include <QTemporaryDir>

#include "engine/kernel/Log.h"
#include "tables/BG_ActionTemplate.h"
#include "tables/BG_Buff.h"
#include "tables/BG_BuffLocalization.h"
#include "tables/BG_EffectLevelGroup.h"
#include "tables/BG_KeyWords.h"
#include "tables/BG_Map.h"
#include "tables/BG_RealActionGroups.h"
#include "tables/BG_Role.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_Skill.h"
#include "tables/BG_SkillEffectGroup.h"
#include "tables/BG_SkillLocalization.h"
#include "tools/bake/AddContent.h"
#include "tools/bake/Baker.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;
using testing::ElementsAre;

/// Content as somebody has just written it.
struct Desk {
    EmptyDatabase database;
    QTemporaryDir folder;

    void Write(const char* name, const char* text) {
        QFile file(folder.filePath(name));
        ASSERT_TRUE(file.open(QFile::WriteOnly));
        file.write(text);
    }
    std::vector<std::string> Read() {
        Baker baker(GameDatabase());
        baker.Read(folder.path());
        std::vector<std::string> told;
        for (const Problem& problem : baker.Problems()) told.push_back(problem.Text().toStdString());
        return told;
    }
};

constexpr const char* kinds = R"(
Effect: {Damage: {effectType: Damage}, Debuff: {effectType: Debuff}, Buff: {effectType: Buff}}
Buff:
  Burn:
    kind: DeBuff
    name: {cn: 灼烧, en: Burn}
    text: {cn: "每层 {hurt 1} 点", en: "{hurt 1} for each layer"}
    RoundEnd: {Damage: 1}
    spends: one at RoundEnd
)";

TEST(Content, MakesACardOfAFewLines) {
    Desk desk;
    desk.Write("kinds.yaml", kinds);
    desk.Write("cards.yaml", R"(
Skill:
  Torch:
    name: {cn: 火把, en: Torch}
    text: {cn: "{hurt blow} 点，共 {hurt blow.count} 次\n{hurt fire} 层{key Burn}", en: "{hurt blow} x {hurt blow.count}, {hurt fire} {key Burn}"}
    type: Attack
    cost: 1
    does: [{Damage: 4-6, times: 2, as: blow}, {Debuff: Burn 3, to: EnemyAll, as: fire}]
)");
    EXPECT_THAT(desk.Read(), ElementsAre());

    const BG_Skill& torch = *BG_Skill::GetEntityByName("Torch");
    EXPECT_EQ(torch.f_SkillDesc()->f_EN(), "{hurt 4-6} x {hurt 2}, {hurt 3} {key Burn}");
    EXPECT_EQ(torch.f_SkillDesc()->f_CN(), "{hurt 4-6} 点，共 {hurt 2} 次\n{hurt 3} 层{key 灼烧}");
    EXPECT_THAT(torch.f_KeyWords(), ElementsAre(BG_KeyWords::GetEntityByName("Burn")));
    EXPECT_EQ(torch.f_SkillTargetType(), SkillTargetType::EnemySingle);

    const auto does = torch.f_EffectLevelGroup()[0]->f_SkillEffectGroup();
    ASSERT_EQ(does.size(), 2);
    EXPECT_EQ(does[0]->f_ValueMin(), 4);
    EXPECT_EQ(does[0]->f_ValueMax(), 6);
    EXPECT_EQ(does[0]->f_Count(), 2);
    EXPECT_EQ(does[1]->f_TargetType(), SkillTargetType::EnemyAll);
    EXPECT_THAT(does[1]->f_Buffs(), ElementsAre(BG_Buff::GetEntityByName("Burn")));
}

TEST(Content, GrowsByDifficultyFromOneLine) {
    Desk desk;
    desk.Write("kinds.yaml", kinds);
    desk.Write("wolf.yaml", R"(
growths: {toughness: {Easy: 1, Normal: 1.25, Hard: 1.5}}
Skill:
  Bite: {does: [{Damage: 4 * toughness}]}
Role:
  Wolf: {rank: Trash, hp: 15 * toughness, acts: {Bite: 100}}
)");
    EXPECT_THAT(desk.Read(), ElementsAre());

    QList<int> hitPoints, bites;
    for (const BG_RoleGrow* grow : BG_Role::GetEntityByName("Wolf")->f_RoleGrow()) {
        EXPECT_EQ(int(grow->f_Difficulty()), hitPoints.size());
        hitPoints += grow->f_HP();
        const BG_Skill* bite = grow->f_ActionGroups2()[0]->f_Actions()->f_Skills()[0];
        bites += bite->f_EffectLevelGroup()[0]->f_SkillEffectGroup()[0]->f_ValueMin();
    }
    EXPECT_THAT(hitPoints, ElementsAre(15, 19, 23));
    EXPECT_THAT(bites, ElementsAre(4, 5, 6));
}

TEST(Content, KeepsIdsWhenRowsMoveAndPinsThemWhenTheirKeyChanges) {
    BGId torch, light;
    {
        Desk desk;
        desk.Write("a.yaml", "Map: {Torch: {ID: 1}, Light: {ID: 2}}");
        EXPECT_THAT(desk.Read(), ElementsAre());
        torch = BG_Map::GetEntityByName("Torch")->Id();
        light = BG_Map::GetEntityByName("Light")->Id();
    }
    Desk desk;
    desk.Write("a.yaml", ("Map: {Lamp: {ID: 2, id: " + light.Text() + "}, Torch: {ID: 1}}").toUtf8());
    EXPECT_THAT(desk.Read(), ElementsAre());
    EXPECT_EQ(BG_Map::GetEntityByName("Torch")->Id(), torch);
    EXPECT_EQ(BG_Map::GetEntityByName("Lamp")->Id(), light);
}

TEST(Content, OfASecondFolderStandsOnTheGamesOwn) {
    Desk desk;
    desk.Write("kinds.yaml", kinds);
    EXPECT_THAT(desk.Read(), ElementsAre());

    QTemporaryDir more;
    QFile file(more.filePath("test.yaml"));
    ASSERT_TRUE(file.open(QFile::WriteOnly));
    file.write("Skill: {Spark: {does: [{Debuff: Burn 9}], decides: [IsFirstPlayCard]}}");
    file.close();
    EXPECT_EQ(AddContent(more.path()).trees.size(), 1);
    EXPECT_EQ(BG_Skill::GetEntityByName("Spark")->f_TreeName(), "Spark.asset");
    EXPECT_THROW(AddContent(more.path()), Fault) << "the row is there already";
}

TEST(Content, TellsEachMistakeSoThatItCanBeMended) {
    const struct {
        const char* written;
        const char* told;
    } cases[] = {
        {"Skil:\n  Hew: {}", R"(bad.yaml:1: there is no table "Skil" (did you mean "Skill"?))"},
        {"Map:\n  Ford: {Id: 1}", R"(bad.yaml:2: Map Ford: Map has no "Id" (did you mean "ID"?))"},
        {"Map:\n  Ford: {ID: one}", R"(bad.yaml:2: Map Ford: "one" is no whole number)"},
        {"Map:\n  Ford:\n    BuildingType: Castle",
         "bad.yaml:3: Map Ford: BuildingType has no \"Castle\", only GiantCity, MircoCity, Towns, Village, Flat, "
         "Store, Bar, Camp, Teaching, VacantLand (C4)"},
        {"Buff:\n  Ash:\n    kind: DeBuff\n    RoundEnd: {Debuff: Brun 1}",
         R"(bad.yaml:4: Buff Ash, AllEffects 1, RoundEnd 1: there is no Buff "Brun" (did you mean "Burn"?) (C1))"},
        {"Skill:\n  Hew:\n    does: [{Damge: 4}]",
         "bad.yaml:3: Skill Hew, EffectLevelGroup 1: there is no such effect: {Damge: 4}"},
        {"Skill:\n  Hew:\n    text: {cn: \"{hurt blow}\", en: \"{hurt 4}\"}\n    does: [{Damage: 4}]",
         "bad.yaml:3: Skill Hew, SkillDesc: no effect here is called \"blow\" (as: blow)"},
        {"Skill:\n  Hew:\n    text: {cn: \"{key Brun}\", en: \"{key Burn}\"}\n    does: [{Damage: 4}]",
         "bad.yaml:3: Skill Hew, SkillDesc: no keyword is called \"Brun\""},
        {"Role:\n  Wolf: {rank: Trash, hp: 15 * size}",
         R"(bad.yaml:2: Role Wolf, RoleGrow 1: nothing grows by "size")"},
        {"Buff:\n  Burn: {kind: Buff}",
         "kinds.yaml:5: Buff Burn: there is such a row already: Buff Burn at bad.yaml:2 (C2)"},
        {"Map:\n  Ford: {}\n  Ford: {}", R"(bad.yaml:3: "Ford" stands here twice, first at bad.yaml:2)"},
        {"Role:\n  Wolf:\n    relics: &a [*a]", "bad.yaml:3: this value contains itself"},
        {"HolyRelic:\n  Bell:\n    does: [{RoundCont: {Count: 1}}]",
         "bad.yaml:3: tree Bell: there is no task RoundCont"},
        {"Map:\n  Ford: {like: Weir}\n  Weir: {like: Ford}", R"(bad.yaml:2: Map Ford: "Weir" is like itself)"},
        {"Map:\n  - Ford", "bad.yaml:1: a table holds rows, each with its key and a colon"},
        {"Ford", "bad.yaml:1: a file holds tables, each with its name and a colon"},
        {"SkillConfig:\n  Prices: {}", "bad.yaml:1: rows of SkillConfig stand inside those of GameConfig"},
    };
    for (const auto& [written, told] : cases) {
        Desk desk;
        desk.Write("kinds.yaml", kinds);
        desk.Write("bad.yaml", written);
        EXPECT_THAT(desk.Read(), testing::Contains(std::string(told))) << written;
    }
}

}  // namespace
}  // namespace Tessaryn::Oathvane::Baking
