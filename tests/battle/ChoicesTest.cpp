#include "battle/rules/skills/AIService.h"
#include "run/chance/RandomService.h"
#include "tests/battle/BattleTest.h"

// How those who act by themselves choose, what of it is shown beforehand, and which random numbers all this takes.

namespace Tessaryn::Oathvane::Game::Battlefield {

class Choices : public BattleTest {
protected:
    Choices() { SetHero(100, {&guard}); }

    std::string Intents(int position) {
        QStringList intents;
        for (int at = 1; at <= 8; ++at)
            if (const auto& list = Attr(position).AllPredictions.At(at); !list.empty())
                intents += QStringLiteral("%1=%2").arg(at).arg(EventText::Text(list));
        return intents.join(' ').toStdString();
    }

    BG_Buff& chill = NewBuff("Chill", {.type = BuffType::DeBuff});
    BG_Skill& bite =
        NewSkill("Bite", {{.amount = 3, .most = 5, .hits = 2}, {.does = Does::Debuff, .amount = 1, .buffs = {&chill}}});
    BG_Skill& howl = NewSkill("Howl", {{.does = Does::Buff, .amount = 2, .on = On::OurAll, .buffs = {&chill}}});
    BG_Skill& sweep = NewSkill("Sweep", {{.amount = 1, .on = On::EnemyAll}});
    BG_Skill& guard = NewSkill("Guard", {{.does = Does::Shield, .amount = 1, .on = On::Self}});
};

TEST_F(Choices, PlayAGroupOfSkillsInOrder) {
    SetEnemies({&NewRole("Wolf", 90, {&bite, &howl, &sweep})});
    Start();
    QStringList done;
    for (int round = 0; round < 5; ++round) {
        const QString meant = Attr(5).NextSkill->Name();
        ListenFromNow();
        EndTurn();
        done += Events({"RoleAnimationEvents"}).first().section(' ', 3, 3);
        EXPECT_EQ(done.last(), meant);
    }
    EXPECT_EQ(done.join(' ').toStdString(), "Bite Howl Sweep Bite Howl");
}

TEST_F(Choices, FollowTheirWeights) {
    struct Case {
        std::vector<int> weights;
        std::vector<int> wins;  // of 100 draws, one of each number
    };
    for (const auto& [weights, wins] : {Case{{50, 50}, {49, 51}}, Case{{0, 100, 0}, {0, 100, 0}},
                                        Case{{20, 30, 50}, {19, 30, 51}}, Case{{100}, {100}}}) {
        SetEnemies({&NewRole("Wolf", 90, {&bite, &howl, &sweep}, {.weights = weights})});
        Start();
        constexpr int draws = 40000;
        std::vector<int> counts(weights.size());
        for (int i = 0; i < draws; ++i) {
            battles.Get<Services::AIService>().ReRollAI(At(5));
            ++counts[At(5).Get<Components::AIControlComponet>().CurIndex];
        }
        for (std::size_t i = 0; i < counts.size(); ++i) EXPECT_NEAR(counts[i], draws / 100 * wins[i], draws / 100);
    }
}

TEST_F(Choices, WithoutAnyWeightDoNothing) {
    SetEnemies({&NewRole("Stone", 90, {&bite, &bite}, {.weights = {0, 0}})});
    Start();
    EXPECT_EQ(Intents(5), "");
    EndTurn();
    EXPECT_EQ(HpOf(1), 100);
}

TEST_F(Choices, AreShownWithoutBeingDone) {
    AddMate(NewRole("Ada", 30, {&howl}), 3);
    SetEnemies({&NewRole("Wolf", 90, {&sweep}), &NewRole("Owl", 90, {&howl}), &NewRole("Cub", 90, {&bite})});
    Start();
    EXPECT_EQ(Intents(3), "1=[Buff 2..2x1] 3=[Buff 2..2x1]");
    EXPECT_EQ(Attr(3).AllPredictions.At(3).front().BuffToPosition, 3);
    EXPECT_EQ(Intents(5), "1=[Damage 1..1x1] 3=[Damage 1..1x1]");
    const int target = Attr(7).NextSkillTarget->Get<Components::AttrComponent>().Position;
    EXPECT_EQ(Intents(7), std::to_string(target) + "=[Damage 3..5x2,Debuff 1..1x1]");
    EXPECT_EQ(Attr(7).AllPredictions.At(target)[1].BuffToPosition, 0);
    EXPECT_EQ(LayersOf(1, chill), 0);
}

TEST_F(Choices, KeepTheTargetThatWasShownWhileItLives) {
    for (int position = 2; position <= 4; ++position)
        AddMate(NewRole(QString::number(position), 90, {&guard}), position);
    SetEnemies({&NewRole("Wolf", 90, {&bite})});
    for (int seed = 0; seed < 8; ++seed) {
        Services::RandomService::UpdataDaySeeds(seed);
        Start();
        Entity& shown = *Attr(5).NextSkillTarget;
        ListenFromNow();
        EndTurn();
        const int position = shown.Get<Components::AttrComponent>().Position;
        EXPECT_TRUE(Events({"RoleAnimationEvents"})
                        .filter("Wolf")
                        .first()
                        .contains(QStringLiteral("Positions=[[%1,").arg(position)));
    }
    Start();
    Entity& shown = *Attr(5).NextSkillTarget;
    if (shown.Has<Components::PlayerControlComponent>()) return;
    const int position = shown.Get<Components::AttrComponent>().Position;
    Attr(position).CurrentHp = 0;
    EXPECT_NE(Attr(5).NextSkillTarget, &shown);
    ListenFromNow();
    EndTurn();
    EXPECT_FALSE(Events({"RoleAnimationEvents"})
                     .filter("Wolf")
                     .first()
                     .contains(QStringLiteral("Positions=[[%1,").arg(position)));
}

TEST_F(Choices, CanBeShownAnewWithTheSameTarget) {
    for (int position = 2; position <= 4; ++position)
        AddMate(NewRole(QString::number(position), 90, {&guard}), position);
    SetEnemies({&NewRole("Wolf", 90, {&bite})});
    Start();
    const std::string before = Intents(5);
    for (int i = 0; i < 9; ++i)
        battles.Get<EventBus>().Publish(Events::BattleUIEvents{Enums::BattleUIEvent::UpdateAllPrediction});
    EXPECT_EQ(Intents(5), before);
}

TEST_F(Choices, DrawOneNumberForEachDecision) {
    BG_Buff& thorns = NewBuff("Thorns", {.beAttacked = {{.amount = 1}}});
    struct Case {
        const char* what;
        Deeds deeds;
        int targets, numbers;  // draws of the streams for targets and for amounts
    };
    const Case cases[] = {
        {"three hits on two enemies", {{.amount = 1, .on = On::EnemyAll, .hits = 3}}, 0, 6},
        {"a fixed amount too", {{.does = Does::PercentRealDamage, .amount = 1}}, 0, 1},
        {"but not the striker's shield", {{.does = Does::ShieldDamage}}, 0, 0},
        {"a heal for each", {{.does = Does::Curing, .amount = 1, .on = On::EnemyAll}}, 0, 2},
        {"no amount for a multiplied shield", {{.does = Does::ShieldTimes, .factor = 2}}, 0, 0},
        {"one for each buff", {{.does = Does::Debuff, .amount = 1, .buffs = {&chill, &thorns}}}, 0, 2},
        {"one at random", {{.amount = 1, .on = On::EnemyRandom}, {.amount = 1, .on = On::Asbefore}}, 1, 2},
        {"nobody to choose from", {{.amount = 1, .on = On::OurMatesRandom}}, 0, 0},
    };
    SetEnemies({&NewRole("Wolf", 90, {&guard}), &NewRole("Cub", 90, {&guard})});
    for (const Case& one : cases) {
        Start();
        Services::RandomService::UpdataDaySeeds(2);
        Release(1, NewSkill("Trial", one.deeds), 5);
        EXPECT_EQ(DrawsOf(RandomType::SkillTarget), one.targets) << one.what;
        Start();
        Services::RandomService::UpdataDaySeeds(2);
        Release(1, NewSkill("Trial", one.deeds), 5);
        EXPECT_EQ(DrawsOf(RandomType::SkillNumber), one.numbers) << one.what;
    }
    // A group and a target for the intent, and another target on the turn.
    SetEnemies({&NewRole("Wolf", 90, {&bite, &bite})});
    Services::RandomService::UpdataDaySeeds(2);
    Start();
    EndTurn();
    EXPECT_EQ(DrawsOf(RandomType::AiSkill), 2 + 1 + 1);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
