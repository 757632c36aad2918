#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QRegularExpression>

#include "battle/rules/buffs/BuffService.h"
#include "battle/rules/dice/DiceService.h"
#include "battle/rules/player/CardPlayService.h"
#include "battle/rules/relics/HolyRelicDataService.h"
#include "battle/rules/skills/CalcService.h"
#include "battle/screens/player/SkillList.h"
#include "battle/screens/popups/PredictionUI.h"
#include "battle/screens/roles/RoleUIUnit.h"
#include "engine/canvas/PointerRouter.h"
#include "engine/canvas/widgets/Lists.h"
#include "shell/UIManager.h"
#include "tables/BG_Animation.h"
#include "tables/BG_Effect.h"
#include "tables/BG_EffectGroup.h"
#include "tables/BG_EffectLevelGroup.h"
#include "tables/BG_HitInfo.h"
#include "tables/BG_SkillEffectGroup.h"
#include "tables/BG_SkillToAnimation.h"
#include "tests/battle/RunningGame.h"

// What is shown of a battle comes seconds after it happened, and must be true all the same.

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;
using namespace Tessaryn::Oathvane::Game::Battlefield;
using Components::AttrComponent;
using Components::RoleUIUnit;

void PrintTo(const QString& text, std::ostream* out) {
    *out << text.toStdString();
}

namespace {

RunningGame& game = RunningGame::ForAllTests();

/// One effect of a skill.
struct Deed {
    SkillEffectType does;
    SkillTargetType on;
    int amount = 0;
    int hits = 1;
    BG_Buff* buff = nullptr;
};

class Field : public testing::Test {
protected:
    Field() : errors([this](const QString& line, bool isError) { (isError ? wrong : said) += line; }) {}

    void Fight(const char* words) {
        game.rehearsal->Do(QStringLiteral("battle ") + words);
        battles.Get<EventBus>().Watch([this](const QString& event) { told += event; });
    }
    ~Field() override { battles.Get<EventBus>().Watch(nullptr); }

    /// A skill that has no looks of its own.
    BG_Skill& NewSkill(const std::vector<Deed>& deeds) {
        BG_Skill& skill = BG_Skill::NewEntity();
        skill.f_name("Trial");
        BG_EffectLevelGroup& level = BG_EffectLevelGroup::NewEntity(skill);
        for (const Deed& deed : deeds) {
            BG_Effect& effect = BG_Effect::NewEntity();
            effect.f_effectType(deed.does);
            BG_SkillEffectGroup& group = BG_SkillEffectGroup::NewEntity(level);
            group.f_Effect(&effect);
            group.f_TargetType(deed.on);
            group.f_ValueMin(deed.amount);
            group.f_ValueMax(deed.amount);
            group.f_Count(deed.hits);
            if (deed.buff) group.f_Buffs_Add(deed.buff);
        }
        return skill;
    }
    void Release(int position, BG_Skill& skill, int target = 0) {
        Components::SkillReleasedComponent released;
        released.SkillId = skill.Id();
        released.DefenceRole = target ? &At(target) : nullptr;
        At(position).Add<Components::SkillReleasedComponent>(released);
    }
    Entity& At(int position) { return battles.Get<Services::RoleService>().GetRoleByPos(position); }
    AttrComponent& Attr(int position) { return At(position).Get<AttrComponent>(); }

    void UntilShown() {
        battles.Settle();
        game.rehearsal->Seconds(1);
    }
    /// The events of these kinds since the last call.
    std::string Told(const QStringList& names) {
        QStringList seen = std::exchange(told, {});
        erase_if(seen, [&](const QString& line) { return !names.contains(line.section(u' ', 0, 0)); });
        return seen.join(u'\n').toStdString();
    }

    /// What a widget says: "18/18 shield 6, Burn 3".
    static QString Shown(int position) {
        const Node* widget = game.rehearsal->Find(QStringLiteral("BattleRoleUI/Role%1").arg(position));
        if (!widget) return QStringLiteral("nobody");
        QString text = Rehearsal::TextOf(widget->Get("HpProgressBar"));
        if (const Node& shield = widget->Get("HpProgressBar/Shield"); shield.IsActive())
            text += QStringLiteral(" shield ") + Rehearsal::TextOf(shield.Get("text"));
        for (const Node* cell : widget->Get("BuffContent").Children())
            if (cell->IsActive()) text += u' ' + Rehearsal::TextOf(cell->Get("text"));
        return text;
    }
    /// The same, as the rules have it.
    static QString True(const Entity& role) {
        const auto& attr = role.Get<AttrComponent>();
        QString text = QStringLiteral("%1/%2").arg(attr.CurrentHp.Get()).arg(attr.MaxHp);
        if (attr.Shield > 0) text += QStringLiteral(" shield %1").arg(attr.Shield.Get());
        if (const auto* held = role.Find<Components::BuffComponent>()) {
            const auto buffs = held->AllBuffs.Entries();
            for (qsizetype i = 0; i < buffs.size() && i < 6; ++i)
                text += buffs.size() > 6 && i == 5 ? QStringLiteral(" ") : QStringLiteral(" %1").arg(buffs[i].second);
        }
        return text;
    }
    void ExpectTruth() {
        for (const Entity* role : battles.Get<Services::StageService>().GetAllRoles()) {
            const int position = role->Get<AttrComponent>().Position;
            QStringList shown = Shown(position).split(u' '), is = True(*role).split(u' ');
            // The bar keeps the order in which buffs came, the rules reuse what was free.
            std::sort(shown.begin(), shown.end());
            std::sort(is.begin(), is.end());
            EXPECT_EQ(shown.join(u' '), is.join(u' ')) << "at position " << position;
        }
    }

    SceneBattles& battles = game.battles->Battles();
    QStringList told, wrong, said;
    LogCatcher errors;
};

}  // namespace

TEST_F(Field, TellsTheTruthWhenAllIsShown) {
    // Reserves, healers, poison, many hits and a boss.
    for (const char* group : {"WolfPack", "TheWolfBanner", "RatsInTheGranary", "TheQueenInPerson"}) {
        SCOPED_TRACE(group);
        Fight((QByteArray(group) + " mates Garth Reedwind Knell").constData());
        for (int cards = 0; cards < 14 && !battles->IsOver(); ++cards) {
            const auto& hand = battles.Get<Services::HandCardService>().GetHandCards();
            const auto& play = battles.Get<Services::CardPlayService>();
            const auto playable = std::find_if(hand.begin(), hand.end(), [&](const Services::RuntimeCard* card) {
                const EntityList targets = play.GetTargets(*card->OriginSkill);
                return play.CanPlay(*card, targets.empty() ? nullptr : targets.front());
            });
            if (playable == hand.end()) {
                battles->EndTurn();
            } else {
                const EntityList targets = play.GetTargets(*(*playable)->OriginSkill);
                battles->Play((*playable)->OriginSkill->Name(),
                              targets.empty() ? 0 : targets.front()->Get<AttrComponent>().Position);
            }
            UntilShown();
            if (!battles->IsOver()) ExpectTruth();
            if (HasFailure()) return;
        }
    }
    EXPECT_EQ(wrong, QStringList());
}

TEST_F(Field, LetsPlayOnWhileAPlayedCardStillFlies) {
    Fight("WolfPack");
    UntilShown();
    const auto& hand = game.rehearsal->Find("BattleUI/PlayerControlPanel")->Get<Components::SkillList>({});
    ASSERT_TRUE(hand.IsSettled());
    const auto& play = battles.Get<Services::CardPlayService>();
    const auto& cards = battles.Get<Services::HandCardService>().GetHandCards();
    const auto struck = std::find_if(cards.begin(), cards.end(), [&](const Services::RuntimeCard* card) {
        return card->OriginSkill->f_SkillType() == SkillType::Attack && play.CanPlay(*card, &At(5));
    });
    ASSERT_NE(struck, cards.end());
    battles.Get<Services::CardPlayService>().PlayCard(**struck, &At(5));
    game.rehearsal->Seconds(0.3);
    EXPECT_TRUE(hand.IsSettled()) << "the others have closed up";
    const Node* flies = game.rehearsal->Find("SkillLayout/NewCard");
    ASSERT_TRUE(flies);
    const Node* felt = game.rehearsal->Game().Canvas().Pointer().ListenerAt(flies->Place());
    EXPECT_TRUE(felt && felt->Item().objectName() == "EventBoard") << "the finger goes through it";
    // Whoever draws now gets another face: the one that flies is still looked at.
    const auto faces = [] {
        const auto all = game.rehearsal->Shown("SkillLayout").Children();
        return std::count_if(all.begin(), all.end(), [](const Node* face) { return face->IsActive(); });
    };
    EXPECT_EQ(faces(), hand.Count() + 1);
    battles.Get<Services::HandCardService>().DrawCard(1);
    game.rehearsal->Frames(5);
    EXPECT_EQ(faces(), hand.Count() + 1);
}

TEST_F(Field, WaitsForNoCardThatFoundNoRoom) {
    Fight("WolfPack");
    auto& cards = battles.Get<Services::HandCardService>();
    BG_Skill& knife = *BG_Skill::GetEntityByName("Knife");
    while (cards.GetHandCards().size() < Services::HandCardService::HandCardsUpperLimit) cards.GetCard(knife);
    UntilShown();
    for (int i = 0; i < 5; ++i) cards.GetCard(knife);
    game.rehearsal->Frames(10);
    EXPECT_TRUE(game.rehearsal->Find("BattleUI/PlayerControlPanel")->Get<Components::SkillList>({}).IsSettled());
}

TEST_F(Field, HoldsACardOnceThatLeftAndCameBackUnseen) {
    // Three are left to draw: the first is played and draws the second, then the third draws the first once more.
    Fight("WolfPack deck LightStep LightStep LightStep LightStep LightStep LightStep LightStep LightStep");
    auto& cards = battles.Get<Services::HandCardService>();
    cards.GetCard(*BG_Skill::GetEntityByName("OneStepAtATime"));
    battles->Play("OneStepAtATime");
    UntilShown();
    std::vector<int> held, shown;
    for (const Services::RuntimeCard* card : cards.GetHandCards()) held.push_back(card->HandIndex);
    for (const Node* face : game.rehearsal->Shown("SkillLayout").Children())
        if (face->IsActive()) shown.push_back(face->Get<Components::SetCardData>({}).HandIndex);
    EXPECT_EQ(held.size(), 7U);
    EXPECT_EQ(shown, held);
}

TEST_F(Field, CanBeLeftWhileCardsFly) {
    // Each card of the hand sets off at a moment of its own.
    for (int frames = 1; frames <= 6; ++frames) {
        Fight("WolfPack");
        UntilShown();
        battles->EndTurn();
        game.rehearsal->Frames(frames);
        battles.Leave();
        game.rehearsal->Seconds(1.5);
    }
    EXPECT_EQ(wrong, QStringList());
}

TEST_F(Field, TakesAMatesPopupAwayWhenTheLastEnemyFalls) {
    Fight("WolfPack mates Garth");
    for (const int position : {5, 6, 7}) {
        Attr(position).CurrentHp = 1;
        battles.Get<Services::CalcService>().AddBuff(At(position), *BG_Buff::GetEntityByName("Burn"), 3);
    }
    battles->EndTurn();
    game.rehearsal->Do("press Role2/comboButton");
    game.rehearsal->Do("until MateInfoUI");
    game.rehearsal->Do("until SettlementUI");
    EXPECT_FALSE(game.rehearsal->Find("MateInfoUI"));
}

TEST_F(Field, DimsARelicWithItsLastUse) {
    Fight("WolfPack relics LeechJar");
    game.rehearsal->Do("set BG_ActiveHolyRelic[1].f_Layer 1");
    const auto isLit = [] {
        const Node* jar = game.rehearsal->Shown("BattleStatusUI/Relic/relicBG").Children().at(1);
        return jar->Get<Picture>("Icon").Tint().valueF() == 1;
    };
    EXPECT_TRUE(isLit());
    Release(1, NewSkill({{SkillEffectType::Damage, SkillTargetType::EnemySingle, 1}}), 5);
    UntilShown();
    EXPECT_FALSE(isLit());
}

TEST_F(Field, ShowsNumbersWithTheBlowThatCausedThem) {
    Fight("WolfPack");
    BG_Skill& skill = NewSkill({{SkillEffectType::DrawLimite, SkillTargetType::Null},
                                {SkillEffectType::Damage, SkillTargetType::EnemySingle, 4},
                                {SkillEffectType::Shield, SkillTargetType::Self, 3}});
    Told({});
    Release(1, skill, 5);
    EXPECT_EQ(Told({"ChangeHp", "RoleHitEvents"}), "") << "not before its turn";
    // The plain look strikes at ticks 27, 39 and 51; the first effect tells nothing and has its tick all the same.
    game.rehearsal->Frames(45);
    EXPECT_THAT(Told({"RoleHitEvents"}),
                testing::AllOf(testing::HasSubstr("RolePos=5"), testing::Not(testing::HasSubstr("RolePos=1"))));
    UntilShown();
    EXPECT_THAT(Told({"RoleHitEvents"}), testing::HasSubstr("RolePos=1 Damage=0 Shield=3"));
    ExpectTruth();
}

TEST_F(Field, MovesTheBarsOfThoseWhoTookDamageForOthers) {
    Fight("WolfPack");
    At(5).Add<Components::DamageInfoComponent>(Enums::DamageType::Pass, &At(6), &At(5));
    At(6).Add<Components::DamageInfoComponent>(Enums::DamageType::Pass, &At(5), &At(6));
    Release(1, NewSkill({{SkillEffectType::Damage, SkillTargetType::EnemySingle, 3}}), 5);
    Release(1, NewSkill({{SkillEffectType::Damage, SkillTargetType::EnemySingle, 2}}), 6);
    UntilShown();
    ExpectTruth();
}

TEST_F(Field, MovesTheBarsOfTwoOnOneRopeWhenABuffStrikesBoth) {
    Fight("CourtIsInSession");
    At(6).Add<Components::DamageInfoComponent>(Enums::DamageType::Pass, &At(7), &At(6));
    At(7).Add<Components::DamageInfoComponent>(Enums::DamageType::Pass, &At(6), &At(7));
    Release(1,
            NewSkill({{SkillEffectType::Buff, SkillTargetType::Self, 7, 1, BG_Buff::GetEntityByName("SeventhKnife")}}));
    UntilShown();
    EXPECT_EQ(Attr(7).CurrentHp, Attr(7).MaxHp - 28) << "its own and the other's";
    ExpectTruth();
}

TEST_F(Field, MovesTheBarOfWhoeverSeveralStrikeBack) {
    Fight("WolfPack");
    Release(1,
            NewSkill({{SkillEffectType::Buff, SkillTargetType::EnemyAll, 9, 1, BG_Buff::GetEntityByName("Thorns")},
                      {SkillEffectType::Damage, SkillTargetType::EnemySingle, 1, 2},
                      {SkillEffectType::Damage, SkillTargetType::EnemyAll, 1}}),
            5);
    UntilShown();
    ExpectTruth();
}

TEST_F(Field, ShowsAShieldOfTheRoundsBeginningOnce) {
    Fight("WolfPack");
    BG_Buff* ward = nullptr;
    for (BG_Buff* buff : BG_Buff::FindEntities())
        for (const BG_EffectGroup* does : buff->f_AllEffects())
            for (const BG_Effect* effect : does->f_RoundStart())
                if (effect->f_effectType() == SkillEffectType::Shield) ward = buff;
    ASSERT_TRUE(ward);
    battles.Get<Services::CalcService>().AddBuff(At(1), *ward, 4);
    battles->EndTurn();
    UntilShown();
    EXPECT_GT(Attr(1).Shield, 0);
    EXPECT_THAT(Shown(1).toStdString(), testing::HasSubstr("shield " + std::to_string(Attr(1).Shield)));
}

TEST_F(Field, GoesOnWhateverIsWrongWithASkillsLooks) {
    Fight("WolfPack");
    // An attack with a number that no animation has.
    BG_Skill& skill = NewSkill({{SkillEffectType::Damage, SkillTargetType::EnemyAll, 2}});
    BG_SkillToAnimation& looks = BG_SkillToAnimation::NewEntity();
    looks.f_AnimationType(
        Hashtable<int, int>{{int(AnimationType::SAttack), 987654}, {int(AnimationType::LAttack), 987654}});
    skill.f_EffectLevelGroup().first()->f_SkillAnimation2(&looks);
    Release(1, skill);
    // A role of whom nobody knows how it attacks.
    const AttackType before = Attr(5).basicRoleData->f_AttackType();
    Attr(5).basicRoleData->f_AttackType(AttackType::Null);
    Release(5, *BG_Skill::GetEntityByName("WolfBite"), 1);
    // A buff without a picture.
    Events::BuffAnimationUnit step;
    step.BuffRoles = &At(5);
    step.EffectRoles = {&At(1)};
    step.Value = Attr(1).CurrentHp;
    battles.Get<EventBus>().Publish(Events::BuffAnimationInfo{{step}});
    UntilShown();
    ExpectTruth();
    Attr(5).basicRoleData->f_AttackType(before);
    EXPECT_EQ(wrong.size(), 3) << wrong.join(u'\n').toStdString();
}

TEST_F(Field, LetsTheFallenLieWhateverStillStrikesThem) {
    Fight("WolfPack");
    Attr(5).CurrentHp = 3;
    battles.Get<EventBus>().Publish(Systems::ChangeHp{5, 3});
    Release(1, NewSkill({{SkillEffectType::Damage, SkillTargetType::EnemySingle, 5}}), 5);
    Told({});
    game.rehearsal->Frames(70);
    auto& unit = game.rehearsal->Shown("BattleRoleUI/Role5").Get<RoleUIUnit>({});
    EXPECT_TRUE(unit.IsDown());
    unit.Figure().HitAnimate();
    battles.Get<EventBus>().Publish(Systems::ChangeHp{5, 9});
    UntilShown();
    EXPECT_EQ(Shown(5), "nobody");
}

TEST_F(Field, ShowsWhoStepsInWhenTheOtherHasFallen) {
    Fight("RatsInTheGranary");
    ASSERT_GT(battles.Get<Services::RoleService>().GetEnemies().size(), 4U);
    const Entity* first = &At(5);
    // Both the first and whoever takes that place are struck down in one blow, or nearly.
    Release(1,
            NewSkill({{SkillEffectType::Damage, SkillTargetType::EnemySingle, 500},
                      {SkillEffectType::Shield, SkillTargetType::Self, 1},
                      {SkillEffectType::RealDamage, SkillTargetType::EnemyAll, 2}}),
            5);
    EXPECT_NE(&At(5), first);
    game.rehearsal->Frames(2);
    EXPECT_EQ(game.rehearsal->Shown("BattleRoleUI/Role5").Get<RoleUIUnit>({}).self, first) << "it is still to fall";
    UntilShown();
    EXPECT_EQ(game.rehearsal->Shown("BattleRoleUI/Role5").Get<RoleUIUnit>({}).self, &At(5));
    ExpectTruth();
}

TEST_F(Field, IsRightInTheEndWhateverActsWithinASkill) {
    Fight("WolfPack relics StuddedLid");
    // The relic strikes somebody between the blow and its picture.
    Release(1, NewSkill({{SkillEffectType::Damage, SkillTargetType::EnemyAll, 3},
                         {SkillEffectType::Shield, SkillTargetType::Self, 3}}));
    UntilShown();
    ExpectTruth();
    // The same skill gives a buff and wears it off.
    Release(
        1,
        NewSkill({{SkillEffectType::Buff, SkillTargetType::EnemySingle, 1, 1, BG_Buff::GetEntityByName("Stoneskin")},
                  {SkillEffectType::Damage, SkillTargetType::EnemySingle, 3}}),
        5);
    UntilShown();
    ExpectTruth();
    // Thorns prick whoever then loses more by the same skill.
    Release(5, NewSkill({{SkillEffectType::Buff, SkillTargetType::Self, 3, 1, BG_Buff::GetEntityByName("Thorns")}}));
    Release(1,
            NewSkill({{SkillEffectType::Damage, SkillTargetType::EnemySingle, 1},
                      {SkillEffectType::SelfDamage, SkillTargetType::Self, 5}}),
            5);
    UntilShown();
    ExpectTruth();
}

TEST_F(Field, LandsMoreBuffsThanCanFly) {
    Fight("WolfPack");
    auto given = std::make_shared<Influence>();
    given->Type = InfluenceType::Buff;
    given->Roles = {&At(1)};
    given->BuffInfluences.emplace_back();
    for (BG_Buff* buff : BG_Buff::FindEntities().mid(0, 8)) {
        At(1).Has<Components::BuffComponent>() || (At(1).Add<Components::BuffComponent>(), true);
        At(1).Get<Components::BuffComponent>().AllBuffs.Set(*buff, 2);
        given->BuffInfluences.front().Add(*buff, 0, 2);
    }
    battles.Get<EventBus>().Publish(Systems::BuffUIInfo{{given}});
    UntilShown();
    ExpectTruth();
}

TEST_F(Field, LosesNoTimeOnBannersForWhoeverTouchesThem) {
    Fight("WolfPack");
    UntilShown();
    const auto shownFor = [this](bool isTouched) {
        told.clear();
        battles.Get<EventBus>().Publish(Events::ShowReport{Enums::ReportType::EnemyRound});
        game.rehearsal->Seconds(0.3);
        if (isTouched) game.rehearsal->Press(QPointF(60, 300));
        double seconds = 0.3;
        for (; !told.contains(QStringLiteral("ReportOverEvents reportType=EnemyRound")) && seconds < 5; seconds += 0.1)
            game.rehearsal->Seconds(0.1);
        return seconds;
    };
    EXPECT_NEAR(shownFor(false), 2.7, 0.15);
    EXPECT_NEAR(shownFor(true), 0.85, 0.15);
}

TEST_F(Field, ShowsBuffsOfAWholeSideAtOnce) {
    Fight("WolfPack");
    auto given = std::make_shared<Influence>();
    given->Type = InfluenceType::Buff;
    for (const int position : {5, 6, 7}) {
        given->Roles.push_back(&At(position));
        given->BuffInfluences.emplace_back();
        given->BuffInfluences.back().Add(*BG_Buff::GetEntityByName("Might"), 0, 2);
        battles.Get<Services::CalcService>().AddBuff(At(position), *BG_Buff::GetEntityByName("Might"), 2);
    }
    battles.Get<EventBus>().Publish(Systems::BuffUIInfo{{given}});
    game.rehearsal->Seconds(0.6);
    for (const int position : {5, 6, 7}) EXPECT_EQ(Shown(position), "11/11 2");
    EXPECT_FALSE(battles.Get<Systems::AnimationMessageSystem>().GetPlayingState());
}

TEST_F(Field, ShowsBuffsAsTheyAreThoughTheyAreToldOutOfTurn) {
    // A charge is settled by the blow that brings it, and the pouch adds to a burn before that is told.
    for (const char* debuff : {"Charge", "Burn"}) {
        Fight("WolfPack relics CharcoalPouch");
        Release(
            1,
            NewSkill({{SkillEffectType::Damage, SkillTargetType::EnemyAll, 2},
                      {SkillEffectType::Debuff, SkillTargetType::EnemyAll, 3, 1, BG_Buff::GetEntityByName(debuff)}}),
            5);
        UntilShown();
        ExpectTruth();
    }
}

TEST_F(Field, MarksThoseOnOneRopeForARound) {
    Fight("WolfPack");
    UntilShown();
    const QString before = Shown(5);
    battles.Get<EventBus>().Publish(Events::RoleSelectEvents{{&At(5), &At(6)}, UltimateType::PassDamage});
    UntilShown();
    EXPECT_EQ(Shown(5), before + " 1");
    battles->EndTurn();
    UntilShown();
    ExpectTruth();

    // Nobody is left at the other end.
    battles.Get<EventBus>().Publish(Events::RoleSelectEvents{{&At(5), &At(6)}, UltimateType::PassDamage});
    Attr(6).CurrentHp = 1;
    Release(1, NewSkill({{SkillEffectType::Damage, SkillTargetType::EnemySingle, 2}}), 6);
    UntilShown();
    ExpectTruth();
    game.rehearsal->Do("press Role5/BuffBtn");
    game.rehearsal->Do("until PredictionUI");
    EXPECT_FALSE(game.rehearsal->Find("PredictionUI/Info/BuffView/Viewport/Content/BuffRow"));
    game.rehearsal->Do("press PredictionUI/BKBtn");
}

TEST_F(Field, BurnsBehindTheGreatWhoFightForTheirLastHalf) {
    Fight("TheQueenInPerson hero Clare");
    const auto learns = [this](int position, const char* ability) {
        Release(position,
                NewSkill({{SkillEffectType::Buff, SkillTargetType::Self, 1, 1, BG_Buff::GetEntityByName(ability)}}));
        UntilShown();
        return game.rehearsal->Find(QStringLiteral("SecondPhase")) != nullptr;
    };
    EXPECT_FALSE(learns(5, "InSession"));
    Attr(6).CurrentHp = 1;
    EXPECT_FALSE(learns(6, "InSession")) << "it is only a halberdier";
    Attr(5).CurrentHp = Attr(5).MaxHp / 2;
    EXPECT_TRUE(learns(5, "BothSeals"));
}

TEST_F(Field, GoesOnWithoutPicturesAndClips) {
    Fight("WolfPack");
    BG_BasicRole& wolf = *Attr(5).basicRoleData;
    const auto before = wolf.f_Action();
    Hashtable<int, QString> actions = *before;
    actions[int(ActionType::SAttackRes)] = "Nowhere_SAttack.asset";
    wolf.f_Action(actions);
    BG_HitInfo& plainHit = *BG_Animation::GetEntity(0).f_HitInfo().first();
    const QString sparks = plainHit.f_HitsAnimation();
    plainHit.f_HitsAnimation("Nowhere.asset");
    BG_Buff& burn = *BG_Buff::GetEntityByName("Burn");
    auto& icon = const_cast<SpriteAddress&>(burn.f_RoleBuffImg());
    const SpriteAddress flame = std::exchange(icon, {"BuffIcon.spriteatlas[nowhere]"});
    wrong.clear();
    Fight("WolfPack");
    BG_Skill& fire = NewSkill({{SkillEffectType::Damage, SkillTargetType::EnemyAll, 1},
                               {SkillEffectType::Debuff, SkillTargetType::EnemyAll, 2, 1, &burn}});
    for (int round = 0; round < 2; ++round) {
        Release(1, fire);
        battles->EndTurn();
        UntilShown();
        ExpectTruth();
    }
    wolf.f_Action(before);
    plainHit.f_HitsAnimation(sparks);
    icon = flame;
    wrong.removeDuplicates();  // each is named whenever somebody asks for it
    EXPECT_THAT(wrong, testing::UnorderedElementsAre("load asset failed!!!   Nowhere_SAttack.asset",
                                                     "load asset failed!!!   Nowhere.asset",
                                                     "load asset failed!!!   BuffIcon.spriteatlas[nowhere]"));
}

TEST_F(Field, GoesOnWithRolesOfWhomRowsAreMissing) {
    BG_Role& wolf = *BG_Role::GetEntityByName("WarWolf");
    BG_BasicRole* const looks = wolf.f_BasicRole();
    wolf.f_BasicRole(nullptr);
    Fight("WolfPack");
    battles->EndTurn();
    UntilShown();
    ExpectTruth();
    battles->Win();
    battles.Settle();
    EXPECT_TRUE(battles.IsOver());
    wolf.f_BasicRole(looks);
    EXPECT_FALSE(wrong.isEmpty());
    for (const QString& line : wrong)
        EXPECT_TRUE(line.contains("basicRoleData") || line.contains("looks like nobody")) << line.toStdString();
}

// ---------------------------------------------------------------- dice, should a battle ever have any

TEST_F(Field, LocksDiceAndChangesTheirFaces) {
    using Components::DiceComponent;
    Fight("WolfPack");
    auto& dice = battles.Get<Project::Services::DiceService>();
    for (int i = 0; i < 5; ++i) {
        DiceComponent die;
        die.Element.fill(Element::Wind);
        dice.CreateDice(Project::Services::DiceService::GetPlayerDice(die).Id());
    }
    const std::vector<Entity*> all = dice.GetAllDice();
    ASSERT_EQ(all.size(), 5U);
    all[1]->Get<DiceComponent>().IsUsed = true;  // has no card, and keeps its number
    const auto open = [&](UltimateType ultimate) {
        game.rehearsal->Get<UIManager>().ShowDialog("DiceSelectUI", {all, ultimate});
        game.rehearsal->Do("until DiceSelectUI/Content");
    };
    const auto tap = [&](int card) {
        auto& finger = game.rehearsal->Game().Canvas().Pointer();
        finger.Press(game.rehearsal->Shown("DiceSelectUI/Content").Children().at(std::size_t(card))->Area().center());
        finger.Release();
        game.rehearsal->Frames(2);
    };
    const auto counter = [&] {
        return Rehearsal::TextOf(game.rehearsal->Shown("DiceSelectUI").Get("ShowOptional/Value")).toStdString();
    };

    open(UltimateType::LockDice);
    EXPECT_EQ(counter(), "0/3");
    for (const int card : {0, 1, 2, 3}) tap(card);  // the first gives way to the fourth
    EXPECT_EQ(counter(), "3/3");
    game.rehearsal->Do("press DiceSelectUI/ConfirmBtn");
    game.rehearsal->Do("until gone DiceSelectUI");
    for (const int position : {0, 1, 2, 3, 4})
        EXPECT_EQ(all[std::size_t(position)]->Get<DiceComponent>().IsLock, position > 1) << position;

    open(UltimateType::ControlDice);
    told.clear();
    for (const int card : {0, 1, 2}) {
        tap(card);
        game.rehearsal->Do(QStringLiteral("press DiceSelectUI/FaceShow/Element%1").arg(card));
    }
    EXPECT_EQ(counter(), "2/2");
    game.rehearsal->Do("press DiceSelectUI/ConfirmBtn");
    game.rehearsal->Do("until gone DiceSelectUI");
    // Of the other five faces the second is water, the third earth.
    EXPECT_EQ(Told({"ReplaceDices"}), "ReplaceDices ReplaceDiceIndex=[2,3] ReplaceElement=[Water,Earth]");
    dice.RemoveAll();
}

// ---------------------------------------------------------------- the popup about a role

TEST_F(Field, NamesTheOneAtEachPositionInTheOrderOfTheLine) {
    Fight("RatsInTheGranary mates Garth Reedwind Knell");
    const auto strike = [&](int position) {
        Release(1, NewSkill({{SkillEffectType::Damage, SkillTargetType::EnemySingle, 500}}), position);
        UntilShown();
    };
    // Somebody steps in for the first two; then nobody is left.
    for (const int position : {6, 8, 8}) strike(position);
    Attr(3).CurrentHp = 0;
    UntilShown();

    game.rehearsal->Do("press Role5/BuffBtn");
    game.rehearsal->Do("until PredictionUI");
    const auto heads = [&] {
        QStringList line;
        for (const Node* head : game.rehearsal->Shown("PredictionUI/Info/HeadBtns").Children()) {
            if (!head->IsActive()) continue;
            line += Rehearsal::TextOf(head->Get("Image/Text")) + (head->Get("Dead").IsActive() ? "+" : "");
        }
        return line.join(u' ').toStdString();
    };
    EXPECT_EQ(heads(), "1 2 3 8+") << "the fallen keep the number of the whole field";
    game.rehearsal->Do("press PredictionUI/Info/TopBk/MyHeadBk");
    game.rehearsal->Seconds(1);
    EXPECT_EQ(heads(), "1 2 3+ 4");
    // Each head leads to whom it shows.
    Entity* lit = nullptr;
    const auto light = battles.Get<EventBus>().Subscribe<Events::SpotlightEvents>(
        [&](const Events::SpotlightEvents& spot) { lit = spot.Role; });
    game.rehearsal->Do("press PredictionUI/Info/HeadBtns/Btn3");
    EXPECT_EQ(lit, &At(4));
    game.rehearsal->Do("press PredictionUI/Info/HeadBtns/Btn2");
    EXPECT_EQ(lit, &At(4)) << "the dead have nothing to tell";
    game.rehearsal->Do("press PredictionUI/BKBtn");
}

TEST_F(Field, BeginsEachRolesBuffsWithTheFirst) {
    Fight("WolfPack mates Garth");
    for (const char* buff : {"Might", "Bulwark", "Thorns", "Regrowth", "Vow", "Ward", "Fury", "Veil"})
        battles.Get<Services::CalcService>().AddBuff(At(1), *BG_Buff::GetEntityByName(buff), 2);
    battles.Get<Services::CalcService>().AddBuff(At(2), *BG_Buff::GetEntityByName("Might"), 2);
    UntilShown();

    game.rehearsal->Do("press Role1/BuffBtn");
    game.rehearsal->Do("until PredictionUI");
    const Node& list = game.rehearsal->Shown("PredictionUI/Info/BuffView");
    list.Get<ScrollArea>({}).SetShare(1);
    game.rehearsal->Do("press PredictionUI/Info/HeadBtns/Btn1");
    game.rehearsal->Frames(2);
    EXPECT_TRUE(list.Area().contains(list.Get("Viewport/Content/BuffRow").Area().center()));
    game.rehearsal->Do("press PredictionUI/BKBtn");
}

TEST_F(Field, TellsOfWhoeverWasAskedForLast) {
    Fight("WolfPack mates Garth Reedwind");
    auto& events = battles.Get<EventBus>();
    for (const int position : {3, 2}) {
        events.Publish(Events::ShowMateInfoPanel{&At(position), {300, 500}});
        game.rehearsal->Do("until MateInfoUI");
    }
    EXPECT_EQ(Rehearsal::TextOf(*game.rehearsal->Shown("MateInfoUI").FindAnywhere("Name")), "Garth");
    game.rehearsal->Do("press MateInfoUI/mask");

    for (const int position : {5, 2}) {
        events.Publish(Events::ShowPredictionPanel{&At(position), true});
        game.rehearsal->Do("until PredictionUI");
    }
    EXPECT_EQ(game.rehearsal->Shown("PredictionUI").Item().property("name").toString(), "Garth");
    game.rehearsal->Do("press PredictionUI/BKBtn");
    game.rehearsal->Do("until gone PredictionUI");
    game.rehearsal->Do("press Role5/BuffBtn");
    game.rehearsal->Do("until PredictionUI");
    game.rehearsal->Do("press PredictionUI/BKBtn");
}

TEST(Deeds, AreGroupedAndToldInWords) {
    using Effect = SkillEffectType;
    struct Case {
        const char* what;
        std::vector<Prediction> deeds;
        int rows;
        bool isDebuff;
        const char* words;  // of the first row
    };
    const Case cases[] = {
        {"a blow with a debuff hides what follows",
         {{Effect::Damage, {5, 8}}, {Effect::Debuff, {}}, {Effect::Shield, {3, 3}}},
         1,
         true,
         "5-8"},
        {"a debuff belongs to the shield before it", {{Effect::Shield, {3, 3}}, {Effect::Debuff, {}}}, 1, false, "3"},
        {"two deeds", {{Effect::Curing, {4, 4}}, {Effect::Damage, {6, 6}}}, 2, false, "4"},
        {"several blows", {{Effect::Damage, {5, 8}, SkillTargetType::EnemySingle, 0, 3}}, 1, false, "5-8.*3"},
    };
    for (const Case& one : cases) {
        AttrComponent role;
        role.AllPredictions.At(2) = one.deeds;
        role.AllPredictions.At(1) = one.deeds;  // isn't listed
        const auto rows = UI::PredictionView::GetPredictions(role);
        ASSERT_EQ(int(rows.size()), one.rows) << one.what;
        EXPECT_EQ(rows.front().isDebuff, one.isDebuff) << one.what;
        EXPECT_EQ(rows.front().fromWho, 2) << one.what;
        EXPECT_TRUE(QRegularExpression(one.words).match(UI::PredictionView::GetDesc(rows.front())).hasMatch())
            << one.what;
    }
}
