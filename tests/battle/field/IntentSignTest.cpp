#include <gtest/gtest.h>

#include "battle/rules/components/RoleComponents.h"
#include "battle/screens/roles/IntentSign.h"
#include "engine/entities/EntityDatabase.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;
using namespace Tessaryn::Oathvane::Game::Battlefield;
using Components::IntentSign;
using Components::PredictionTable;
using Effect = SkillEffectType;
using Aim = SkillTargetType;

namespace {

struct Case {
    const char* what;
    std::vector<std::pair<int, Prediction>> intent;  ///< by position
    QString deed, value, position;
    bool isForEnemies;
    bool isOfEnemy = false;
};

const std::vector<Case> cases{
    {"strikes, and shields itself first",
     {{1, {Effect::Shield, {4, 4}, Aim::Self}}, {6, {Effect::Damage, {5, 7}, Aim::EnemySingle}}},
     "attack",
     "5-7",
     "2",
     true},
    {"strikes three times and poisons",
     {{5, {Effect::Damage, {2, 2}, Aim::EnemySingle, 0, 3}}, {5, {Effect::Debuff, {}, Aim::EnemySingle}}},
     "attackdebuff",
     "2x3",
     "1",
     true},
    {"strikes past every shield, and weakens",
     {{6, {Effect::RealDamage, {5, 5}, Aim::EnemySingle}}, {6, {Effect::Debuff, {}, Aim::EnemySingle}}},
     "attack",
     "5",
     "2",
     true},
    {"strikes for nothing", {{1, {Effect::Damage, {}, Aim::EnemySingle}}}, "attack", "0", "1", false, true},
    {"strikes, and lays itself open",
     {{2, {Effect::Damage, {18, 18}, Aim::EnemySingle}}, {5, {Effect::Debuff, {}, Aim::Self}}},
     "attack",
     "18",
     "2",
     false,
     true},
    {"heals another and strengthens itself",
     {{1, {Effect::Buff, {}, Aim::Self}}, {3, {Effect::Curing, {4, 4}, Aim::OurSingle}}},
     "curebuff",
     "4",
     "3",
     false},
    {"shields everybody", {{1, {Effect::Shield, {6, 6}, Aim::OurAll}}}, "shield", "6", "", false},
    {"strikes by the cards to be drawn",
     {{1, {Effect::DrawCardsDamage, {3, 15}, Aim::EnemySingle, 0, 2}}},
     "attack",
     "3-15x2",
     "1",
     false},
    {"strikes everybody on both sides",
     {{1, {Effect::Damage, {9, 9}, Aim::EnemyAll}}, {5, {Effect::Damage, {12, 12}, Aim::OurAll}}},
     "attack",
     "9",
     "",
     false,
     true},
    {"weakens all others, and prepares itself",
     {{1, {Effect::Debuff, {}, Aim::EnemyAll}}, {8, {Effect::Ability, {}, Aim::Self}}},
     "debuff",
     "",
     "",
     false,
     true},
    {"pries a shield away, and raises one",
     {{2, {Effect::ReduceShield, {12, 12}, Aim::EnemySingle}}, {6, {Effect::Shield, {8, 8}, Aim::Self}}},
     "debuff",
     "",
     "2",
     false,
     true},
    {"shields its side, and weakens the enemies",
     {{1, {Effect::Shield, {7, 7}, Aim::OurAll}}, {5, {Effect::Debuff, {}, Aim::EnemyAll}}},
     "shield",
     "7",
     "",
     false},
    {"strikes whom chance picks", {{7, {Effect::Damage, {3, 3}, Aim::EnemyRandom}}}, "attack", "3", "?", true},
};

}  // namespace

TEST(IntentSign, NamesTheDeedThatMattersAndWhomItIsFor) {
    EntityDatabase roles;
    auto& field = roles.CreateCollection(1);
    const Entity& mate = field.Create();
    Entity& enemy = field.Create();
    enemy.Add<Components::EnemyComponent>();
    for (const Case& one : cases) {
        PredictionTable intent;
        for (const auto& [position, prediction] : one.intent) intent.At(position).push_back(prediction);
        const auto sign = IntentSign::Read(intent, one.isOfEnemy ? enemy : mate, {});
        ASSERT_TRUE(sign) << one.what;
        EXPECT_EQ(sign->deed, one.deed) << one.what;
        EXPECT_EQ(sign->value, one.value) << one.what;
        EXPECT_EQ(sign->position, one.position) << one.what;
        EXPECT_EQ(sign->isForEnemies, one.isForEnemies) << one.what;
    }
    EXPECT_FALSE(IntentSign::Read(PredictionTable(), mate, {}));
}
