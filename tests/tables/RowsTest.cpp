#include <gtest/gtest.h>

#include "engine/database/FieldPath.h"
#include "engine/database/KeptRows.h"
#include "engine/kernel/Log.h"
#include "tables/BG_AnimationSpeed.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_ComboCount.h"
#include "tables/BG_Language.h"
#include "tables/BG_Mates.h"
#include "tables/BG_Player.h"
#include "tables/BG_Role.h"
#include "tables/BG_Skill.h"
#include "tables/BG_SkillToAnimation.h"
#include "tests/tables/InventedRows.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Project::Database;

namespace {

struct Rows : testing::Test {
    EmptyDatabase database;
};

}  // namespace

TEST_F(Rows, MoveUpWhenAnEarlierOneGoesAndKeepTheirAddress) {
    BG_Skill& first = BG_Skill::NewEntity();
    BG_Skill& second = BG_Skill::NewEntity();
    BG_Skill& third = BG_Skill::NewEntity();
    third.f_costs(3);
    second.f_costs(2);
    second.Delete();
    EXPECT_EQ(third.Index(), 1);
    EXPECT_EQ(&BG_Skill::GetEntity(1), &third);
    EXPECT_EQ(BG_Skill::GetEntity(second.Id()), nullptr);
    EXPECT_EQ(second.f_costs(), 2) << "a deleted row keeps its last values";
    EXPECT_THROW(second.f_costs(1), Fault);
    EXPECT_EQ(BG_Skill::NewEntity().Index(), 2);
    EXPECT_EQ(first.Index(), 0);
    EXPECT_THROW(BG_Skill::GetEntity(3), Fault);

    BG_Skill& again = BG_Skill::NewEntity(second.Id());
    EXPECT_EQ(&again, &second);
    EXPECT_EQ(again.f_costs(), 0);
    EXPECT_EQ(again.Index(), 3);
}

TEST_F(Rows, NestedRowsStandInTheOrderOfTheirTable) {
    BG_Player& player = BG_Player::NewEntity();
    BG_Mates& early = BG_Mates::NewEntity();
    BG_Mates& late = BG_Mates::NewEntity();
    const BGId id = BGId::New();
    BG_ComboCount& count = BG_ComboCount::NewEntity(early, id);
    EXPECT_EQ(BG_ComboCount::GetEntity(id), &count);
    late.f_Player(&player);
    early.f_Player(&player);
    early.f_Player(&player);
    EXPECT_EQ(player.f_Mates(), QList({&early, &late}));
    EXPECT_EQ(BG_ComboCount::CountEntities(), 1);
    player.Delete();
    EXPECT_TRUE(early.IsDeleted() && late.IsDeleted() && count.IsDeleted());
    EXPECT_EQ(BG_Mates::CountEntities(), 0);
}

TEST_F(Rows, AreFoundInTheOrderOfTheirTable) {
    EXPECT_EQ(BG_Skill::FindEntity(), nullptr);
    EXPECT_THROW(BG_Skill::GetEntity(0), Fault);
    const int costs[] = {2, 1, 2, 1};
    QList<BG_Skill*> all;
    for (int cost : costs) {
        BG_Skill& skill = BG_Skill::NewEntity();
        skill.f_costs(cost);
        all += &skill;
    }
    all[2]->f_name("Ward");
    all[3]->f_name("Ward");
    const auto costsOne = [](const BG_Skill& skill) { return skill.f_costs() == 1; };
    const auto cheaper = [](const BG_Skill& a, const BG_Skill& b) { return a.f_costs() < b.f_costs(); };

    EXPECT_EQ(BG_Skill::FindEntity(), all[0]);
    EXPECT_EQ(BG_Skill::FindEntity(costsOne), all[1]);
    EXPECT_EQ(BG_Skill::FindEntity([](const BG_Skill& skill) { return skill.f_costs() == 9; }), nullptr);
    EXPECT_EQ(BG_Skill::FindEntities(costsOne), QList({all[1], all[3]}));
    EXPECT_EQ(BG_Skill::FindEntities([](const BG_Skill&) { return true; }, cheaper),
              QList({all[1], all[3], all[0], all[2]}))
        << "equal rows stay in table order";
    QList<BG_Skill*> found{all[0]};
    EXPECT_EQ(BG_Skill::FindEntities(costsOne, found), QList({all[0], all[1], all[3]}));
    EXPECT_EQ(BG_Skill::FindEntities([](const BG_Skill&) { return true; }, found, cheaper),
              QList({all[0], all[1], all[3], all[1], all[3], all[0], all[2]}))
        << "what stood there stays in front";
    QStringList walked;
    BG_Skill::ForEachEntity([&](const BG_Skill& skill) { walked += skill.f_name(); }, costsOne,
                            [](const BG_Skill& a, const BG_Skill& b) { return a.f_name() > b.f_name(); });
    EXPECT_EQ(walked, QStringList({"Ward", ""}));
    EXPECT_EQ(
        BG_Skill::FindEntities([&](const BG_Skill& skill) { return &skill == BG_Skill::FindEntity(costsOne); }).size(),
        1)
        << "a filter may search as well";

    EXPECT_EQ(BG_Skill::GetEntityByName("Ward"), all[2]);
    EXPECT_EQ(BG_Skill::GetEntityByName(""), nullptr);
    EXPECT_EQ(BG_Skill::GetEntityByName(all[0]->Id().Text()), nullptr) << "an id is no name";
    EXPECT_EQ(BG_Skill::GetEntity(all[0]->Id()), all[0]);
    EXPECT_EQ(BG_Skill::GetEntity(BGId::New()), nullptr);
    EXPECT_THROW(BG_Skill::GetEntity(4), Fault);
    EXPECT_THROW(BG_Skill::GetEntity(-1), Fault);

    BG_Skill::ForEachEntity([](BG_Skill& skill) { skill.Delete(); });
    EXPECT_EQ(BG_Skill::CountEntities(), 0);
}

TEST_F(Rows, KnowWhoNamesThem) {
    BG_Skill& card = BG_Skill::NewEntity();
    BG_Role& leader = BG_Role::NewEntity();
    BG_Role& companion = BG_Role::NewEntity();
    BG_Mates& mate = BG_Mates::NewEntity();
    leader.f_TakeSkill({&card, &card});
    mate.f_Role(&companion);
    EXPECT_EQ(card.RelatedRoleListUsingTakeSkillRelation(), QList({&leader}));
    EXPECT_EQ(companion.RelatedMatesListUsingRoleRelation(), QList({&mate}));
    EXPECT_TRUE(leader.RelatedMatesListUsingRoleRelation().isEmpty());
}

TEST_F(Rows, TellNothingFromEmptyWhereItCounts) {
    BG_Skill& skill = BG_Skill::NewEntity();
    EXPECT_TRUE(skill.f_TreeName().isNull());
    skill.f_TreeName("");
    EXPECT_TRUE(skill.f_TreeName().isEmpty() && !skill.f_TreeName().isNull());
    EXPECT_TRUE(skill.f_CardType().isEmpty());
    skill.f_CardType({HandCardType::Consume, HandCardType::Consume});
    QList<HandCardType> copy = skill.f_CardType();
    copy.clear();
    EXPECT_EQ(skill.f_CardType().size(), 2);
    EXPECT_TRUE(skill.f_SkillIcon().IsEmpty());

    BG_AnimationSpeed& speed = BG_AnimationSpeed::NewEntity();
    EXPECT_FALSE(speed.f_moveTime());
    speed.f_moveTime(Hashtable<int, float>{{3, 0.5f}});
    (*speed.f_moveTime())[4] = 0.75f;
    EXPECT_EQ(speed.f_moveTime()->ValueOr(4, 1), 0.75f);
    EXPECT_EQ(speed.f_moveTime()->ValueOr(5, 1), 1);

    BG_SkillToAnimation& animation = BG_SkillToAnimation::NewEntity();
    animation.f_AnimationType(Hashtable<int, int>{});
    (*animation.f_AnimationType())[AnimationType::Sing] = 7;
    EXPECT_EQ(*animation.f_AnimationType()->Find(AnimationType::Sing), 7) << "members of an enumeration are keys";
    EXPECT_EQ(ToText(SkillType::Null), "NULL");
}

TEST(RowIds, HaveOneSpelling) {
    const BGId id{0x4f0e18373b5e35ee, 0xcd5cba5dfa9c2dbb};
    const QString text = "7jVeOzcYDk+7LZz6XbpczQ";
    EXPECT_EQ(id.Text(), text);
    EXPECT_EQ(BGId::FromText(text), id);
    EXPECT_EQ(id.Hash(), 0x4390ba3fu);
    for (const char* wrong :
         {"", "Hello", "7jVeOzcYDk+7LZz6XbpczR", "7jVeOzcYDk+7LZz6XbpczQ==", "7jVeOzcYDk+7LZz6Xb czQ"})
        EXPECT_FALSE(BGId::FromText(QString(wrong))) << wrong;
    const auto faultOf = [](const char* text) {
        try {
            BGId::Parse(text);
        } catch (const Fault& fault) {
            return std::string(fault.what());
        }
        return std::string();
    };
    EXPECT_EQ(BGId::Parse(text), id);
    EXPECT_EQ(faultOf("AQAA"), "Invalid BGID: value should be 22 symbols long AQAA");
    EXPECT_EQ(faultOf("7jVeOzcYDk+7LZz6Xb czQ"), "Invalid BGID 7jVeOzcYDk+7LZz6Xb czQ");
    EXPECT_EQ(BGId::Of(u"BG_Skill", u"Frostblade").Text(), "eRI7jAlhpdCB21y3wb6Z5g") << "saved games hold such ids";
}

TEST_F(Rows, HandOutTheirRelationsAsCopiesAndTheirPlainListsThemselves) {
    BG_BasicData& data = BG_BasicData::NewEntity();
    BG_Skill& hew = BG_Skill::NewEntity();
    BG_Skill& ward = BG_Skill::NewEntity();
    data.f_Skill_Add(&hew);
    data.f_Skill_Add(&ward);
    data.f_Skill_Add(&hew);
    QList<BG_Skill*> deck = data.f_Skill();
    deck.clear();
    EXPECT_EQ(data.f_Skill(), QList({&hew, &ward, &hew}));
    data.f_Skill_Remove(&hew);
    EXPECT_EQ(data.f_Skill(), QList({&ward}));
    EXPECT_THROW(data.f_Skill_Add(nullptr), Fault);
    EXPECT_THROW(data.f_Skill_Remove(nullptr), Fault);

    EXPECT_FALSE(data.f_StoreSold());
    EXPECT_THROW(data.f_StoreSold()->append(1), Fault);
    IntList sold;
    Shared<IntList> given(sold);
    data.f_StoreSold(given);
    given->append(4);
    EXPECT_EQ(*data.f_StoreSold(), IntList({4}));

    ward.Delete();
    EXPECT_TRUE(data.f_Skill().isEmpty()) << "a list leaves out what is gone";
}

TEST_F(Rows, CanBeNamedAndSetByPeople) {
    BG_Skill& hew = BG_Skill::NewEntity(BGId::Of(u"BG_Skill", u"Hew"));
    BG_Skill::NewEntity().f_name("Ward");
    BG_BasicData& data = BG_BasicData::NewEntity();
    const struct {
        const char *path, *value, *shown;
    } cases[] = {
        {"BG_BasicData[0].f_Money", "500", "500"},
        {"BG_BasicData[0].f_Skill", "[Hew, Ward, Hew]", "[Hew, Ward, Hew]"},
        {"BG_Skill[Hew].f_SkillType", "Curse", "Curse"},
        {"BG_Skill[Hew].f_CardType", "[Consume, NULL]", "[Consume, NULL]"},
        {"BG_Skill[Ward].f_TreeName", "Ward.asset", "Ward.asset"},
        {"BG_Skill[1].f_TreeName", "nothing", "nothing"},
        {"BG_BasicData[0].f_StoreSold", "[2, 1]", "[2, 1]"},
        {"BG_BasicData[0].f_SkillLimit", "(1, 0.5, 3, 4)", "(1, 0.5, 3, 4)"},
    };
    hew.f_name("Hew");
    for (const auto& one : cases) {
        FieldPath::Find(GameDatabase(), one.path).Set(one.value);
        EXPECT_EQ(FieldPath::Find(GameDatabase(), one.path).Text(), one.shown);
    }
    EXPECT_EQ(data.f_Money(), 500);
    EXPECT_EQ(data.f_Skill().size(), 3);
    for (const char* wrong : {"BG_Skil[0]", "BG_Skill[9]", "BG_Skill[Hew].f_Costs", "BG_Skill"})
        EXPECT_THROW(FieldPath::Find(GameDatabase(), wrong), Fault) << wrong;
    EXPECT_THROW(FieldPath::Find(GameDatabase(), "BG_Skill[0].f_costs").Set("many"), Fault);
}

TEST_F(Rows, TakeBackWhatTheyHeld) {
    InventedRows invented(GameDatabase());
    Table& runs = BG_Player::OwnTable();
    const auto ofRuns = [&](const auto& act) {
        for (Table& table : GameDatabase().Tables())
            if (table.IsPartOf(runs)) act(table);
    };
    const auto show = [&] {
        QStringList shown;
        ofRuns([&](const Table& table) { shown += ToText(table); });
        return shown;
    };
    for (Table& table : GameDatabase().Tables()) invented.Add(table, 5);
    const QStringList before = show();
    const KeptRows kept(runs);
    for (int time = 0; time < 2; ++time) {
        ofRuns([&](Table& table) {
            for (Row* row : table.Rows()) invented.Invent(table, *row);
        });
        for (BG_BasicData* data : BG_BasicData::FindEntities())
            if (data->f_StoreSold()) data->f_StoreSold()->append(time);
        ASSERT_NE(show(), before);
        EXPECT_TRUE(kept.Restore());
        ASSERT_EQ(show(), before);
    }

    BG_Mates::NewEntity();
    BG_Player::GetEntity(0).f_IsCampCure(!BG_Player::GetEntity(0).f_IsCampCure());
    const QStringList changed = show();
    EXPECT_FALSE(kept.Restore()) << "a row has come";
    EXPECT_EQ(show(), changed);
}
