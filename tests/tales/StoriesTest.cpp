#include <gmock/gmock.h>

#include "run/chance/RandomService.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_Mates.h"
#include "tables/BG_Player.h"
#include "tables/BG_PreStoryList.h"
#include "tables/BG_Quest.h"
#include "tables/BG_Stage.h"
#include "tables/BG_SystemData.h"
#include "tables/GameDatabase.h"
#include "tales/stories/StoryService.h"

// Which stories are due, and what they let one choose.

namespace Tessaryn::Oathvane::Game::Project::Services {
namespace {

using testing::ElementsAre;

class Stories : public testing::Test {
protected:
    Stories() {
        BG_SystemData::NewEntity().f_TeachingEnable(false);
        BG_BasicData::NewEntity(player).f_Date(3);
        player.f_BasicData().first()->f_MainRole(&hero);
    }

    BG_Story& New(const char* name, int index, const QList<QList<BG_Story*>>& after = {}) {
        BG_Story& story = BG_Story::NewEntity();
        story.f_name(name);
        story.f_StoryIndex(index);
        story.f_TriggerDay(3);
        story.f_TriggerMainRole(&hero);
        for (const auto& list : after) BG_PreStoryList::NewEntity(story).f_PreStory(list);
        return story;
    }
    std::vector<std::string> Due(StoryTriggerPoint at = StoryTriggerPoint::InMap) {
        std::vector<std::string> names;
        for (const BG_Story* story : service.GetStory(at)) names.push_back(story->f_name().toStdString());
        return names;
    }

    Oathvane::Project::Database::EmptyDatabase database;
    BG_Player& player = BG_Player::NewEntity();
    BG_Stage& stage = BG_Stage::NewEntity(player);
    BG_Role& hero = BG_Role::NewEntity();
    FrameLoop loop;
    Tweens tweens{loop};
    StoryService service{tweens};
};

TEST_F(Stories, OfADayComeOnceByTheirIndexWhenOneOfTheirPreludesWasTold) {
    BG_Story& second = New("second", 7);
    BG_Story& first = New("first", 3);
    New("late", 9, {{&first, &second}, {&New("other", 11)}});
    New("tomorrow", 1).f_TriggerDay(4);
    New("lesson", 2).f_IsTeaching(true);
    New("in camp", 4).f_TriggerPoint(StoryTriggerPoint::InCamp);
    New("twice", 7);  // loses to the one before
    EXPECT_THAT(Due(), ElementsAre("first", "second", "other"));
    service.Over(&first);
    EXPECT_THAT(Due(), ElementsAre("second", "other"));
    service.Over(&second);
    EXPECT_THAT(Due(), ElementsAre("twice", "late", "other"));
    BG_SystemData::GetEntity(0).f_TeachingEnable(true);
    EXPECT_THAT(Due(), ElementsAre("lesson"));
}

TEST_F(Stories, OfAQuestComeAgainWhenTheyHavePreludes) {
    BG_Story& once = New("once", 1);
    BG_Story& again = New("again", 2, {{&once}});
    EXPECT_THAT(Due(StoryTriggerPoint::InBattle), ElementsAre());
    BG_Quest& quest = BG_Quest::NewEntity();
    quest.f_StartBattleStory({&again, &once});
    stage.f_CurQuest(&quest);
    EXPECT_THAT(Due(StoryTriggerPoint::InBattle), ElementsAre("once"));
    for (BG_Story* story : {&once, &again}) service.Over(story);
    EXPECT_THAT(Due(StoryTriggerPoint::InBattle), ElementsAre("again"));
    EXPECT_THAT(Due(StoryTriggerPoint::OutBattle), ElementsAre());
}

TEST_F(Stories, OfferWhatTheRunLacksAndFewerThingsWhenNothingIsLeft) {
    BG_Role& known = BG_Role::NewEntity();
    BG_Mates::NewEntity(player).f_Role(&known);
    QList<BG_Role*> roles{&known, &BG_Role::NewEntity(), &BG_Role::NewEntity()};
    BG_OptionalAward& choice = BG_OptionalAward::NewEntity(New("giver", 1));
    choice.f_AwardNum(3);
    choice.f_RolePool(roles);
    choice.f_RoleProbability(1);
    const auto drawn = service.GetOptionalResult(choice);
    ASSERT_EQ(drawn.size(), 2);
    EXPECT_NE(drawn[0].As<BG_Role>(), drawn[1].As<BG_Role>());
    for (const OptionalAward& one : drawn) EXPECT_NE(one.As<BG_Role>(), &known);

    choice.f_SkillPool({&BG_Skill::NewEntity()});
    EXPECT_TRUE(service.GetOptionalResult(choice)[2].As<BG_Skill>()) << "cards are what is left";
}

TEST_F(Stories, LetWhoeverWaitsGoOnOnce) {
    std::string told;
    service.AddStoryEndCallBack([&] { told += "first "; });
    service.AddStoryEndCallBack([&] { told += "second "; });
    service.GetSotryEndCallBack()();
    service.GetSotryEndCallBack()();
    EXPECT_EQ(told, "second ");
}

}  // namespace
}  // namespace Tessaryn::Oathvane::Game::Project::Services
