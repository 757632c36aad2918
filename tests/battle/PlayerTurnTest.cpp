#include "battle/rules/cards/HandCardService.h"
#include "run/Run.h"
#include "run/profile/CultivateService.h"
#include "tables/BG_Quest.h"
#include "tables/BG_StageConfig.h"
#include "tables/BG_Talent.h"
#include "tables/BG_TalentGrow.h"
#include "tests/battle/BattleTest.h"

// What the player's side gets from talents and quests, at a battle's start and end.

namespace Tessaryn::Oathvane::Game::Battlefield {

class PlayerSide : public BattleTest {
protected:
    PlayerSide() {
        SetHero(50, QList<BG_Skill*>(20, &strike));
        AddMate(NewRole("Ada", 20, {&strike}), 2);
        SetEnemies({&NewRole("Wolf", 20, {&strike})});
    }

    void Learn(TalentType type, float effect, const QList<BG_Buff*>& buffs = {}) {
        BG_Talent& talent = BG_Talent::NewEntity();
        talent.f_Type(type);
        BG_TalentGrow& growth = BG_TalentGrow::NewEntity(talent);
        growth.f_Level(1);
        growth.f_EffectValue(effect);
        growth.f_BuffPool(buffs);
        battles.Get<Project::Services::CultivateService>().UnlockTalent(talent);
    }
    void SetQuest(int level) {
        BG_Quest& quest = BG_Quest::NewEntity();
        quest.f_QuestLevel(level);
        Run::Stage().f_CurQuest(&quest);
    }
    int CardsInHand() { return static_cast<int>(battles.Get<Services::HandCardService>().GetHandCards().size()); }
    int Energy() { return battles.Get<Services::HandCardService>().GetCurCosts(); }

    BG_Skill& strike = NewSkill("Strike", {{.amount = 1}});
};

TEST_F(PlayerSide, BeginsQuestsWithItsTalents) {
    Learn(TalentType::Elite_ExtraDraw, 1);
    Learn(TalentType::Boss_ExtraDraw, 1.5f);
    Learn(TalentType::Boss_ExtraDraw, 1.5f);
    Learn(TalentType::Boss_ExtraEnergy, 1);
    Learn(TalentType::Boss_FirstRoundHeal, 7);
    Learn(TalentType::Boss_ExtraShield, 4);
    Learn(TalentType::Doctor_ExtraEnergy, 1);
    struct Case {
        int level;
        bool isCured;
        int cards, energy, hitPoints, shield;
    };
    for (const Case& one : {Case{0, true, 5, 3, 50, 0}, Case{3, false, 5, 3, 50, 0}, Case{3, true, 5, 4, 50, 0},
                            Case{4, false, 6, 3, 50, 0}, Case{5, false, 8, 4, 57, 4}}) {
        if (one.level) SetQuest(one.level);
        Run::Player().f_IsCampCure(one.isCured);
        Start();
        EXPECT_EQ(CardsInHand(), one.cards) << "quest of level " << one.level;
        EXPECT_EQ(Energy(), one.energy) << "quest of level " << one.level;
        EXPECT_EQ(HpOf(1), one.hitPoints);
        EXPECT_EQ(ShieldOf(2), one.shield);
        EXPECT_EQ(Run::Player().f_IsCampCure(), one.isCured && one.level == 0) << "only a quest uses it up";
    }
    EndTurn();
    EXPECT_EQ(CardsInHand(), 5);
}

TEST_F(PlayerSide, BeginsWithItsBuffs) {
    BG_Buff& oath = NewBuff("Oath", {});
    Learn(TalentType::WarriorBattleStart_Buff, 2.9f, {&oath});
    Learn(TalentType::Extra_Damage, 6);
    Start();
    EXPECT_EQ(LayersOf(1, oath), 2);
    Play("Strike", 5);
    Play("Strike", 5);
    EXPECT_EQ(HpOf(5), 20 - 7 - 1);
}

TEST_F(PlayerSide, KeepsSomeOfItsShield) {
    Learn(TalentType::Shield_Keep, 10);
    SetEnemies({&NewRole("Owl", 20, {&NewSkill("Preen", {{.does = Does::Curing, .on = On::Self}})})});
    for (const auto& [before, after] : {std::pair{14, 10}, std::pair{6, 6}}) {
        Start();
        Attr(1).Shield = before;
        Attr(2).Shield = 9;
        EndTurn();
        EXPECT_EQ(ShieldOf(1), after);
        EXPECT_EQ(ShieldOf(2), 0);
    }
}

TEST_F(PlayerSide, IsHealedAfterAVictoryWhenItIsWeak) {
    Learn(TalentType::BattleEnd_Heal, 30);
    SetQuest(3);
    struct Case {
        int before, after;
    };
    for (const auto& [before, after] : {Case{24, 54}, Case{25, 25}}) {
        Start();
        Attr(1).CurrentHp = before;
        Run::BasicData().f_CurHp(50);
        Attr(5).CurrentHp = 0;
        battles.Settle();
        EXPECT_EQ(HpOf(1), after);
        EXPECT_EQ(Run::BasicData().f_CurHp(), after == before ? 50 : after);
    }
    EXPECT_EQ(Run::Stage().f_CompletedQuest().size(), 2);
}

TEST_F(PlayerSide, IsLedOnByAResultWhateverFailsThere) {
    Learn(TalentType::BattleEnd_Heal, 30);
    for (const bool isVictory : {true, false}) {
        Start();
        ListenFromNow();
        const LogCatcher quiet([](const QString&, bool) {});
        const auto healed = Attr(1).CurrentHp.Subscribe([](int hitPoints) {
            if (hitPoints > 10 && hitPoints < 50) throw Fault("no such bar");
        });
        const auto told = battles.Get<EventBus>().Subscribe<Events::BattleEnds>(
            [](const Events::BattleEnds&) { throw Fault("no such screen"); });
        Attr(1).CurrentHp = isVictory ? 10 : 0;
        if (isVictory) Attr(5).CurrentHp = 0;
        battles.Settle();
        EXPECT_EQ(Events({"StartStory", "BattleUIEvents"}).last(),
                  isVictory ? "StartStory triggerPoint=OutBattle" : "BattleUIEvents BattleUIEnevt=BattleDefeated");
    }
}

TEST_F(PlayerSide, WinsTheRunOnItsLastDay) {
    BG_StageConfig::GetEntity(0).f_Dates(2);
    Start();
    ListenFromNow();
    Attr(5).CurrentHp = 0;
    battles.Settle();
    EXPECT_EQ(Told({"BattleEnds", "StartStory", "BattleUIEvents"}),
              "BattleUIEvents BattleUIEnevt=Over\n"
              "BattleEnds IsVictory=true IsLastDay=true\n"
              "StartStory triggerPoint=OutBattle\n"
              "BattleUIEvents BattleUIEnevt=BattleVictory");
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
