#include "battle/screens/scene/BattleScene.h"

#include <gtest/gtest.h>

#include <QDir>
#include <QTemporaryDir>

#include "battle/headless/BattleRunner.h"
#include "run/Run.h"
#include "run/events/StoryEvents.h"
#include "run/save/PathConst.h"
#include "tables/BG_Settings.h"
#include "tables/BG_Statistics.h"
#include "tests/battle/BattleRows.h"

// Coming to a battle and leaving it.

namespace Tessaryn::Oathvane::Game::Battlefield {

class BattleSceneTest : public testing::Test {
protected:
    BattleSceneTest() {
        BeginRun();
        BG_Statistics::NewEntity(Run::System());
        BG_Settings::NewEntity(Run::System());
        battles.Get<Project::Services::SaveLoadService>().Load();
    }
    /// The lessons that entering a scene registers; nothing when it registers none at all.
    std::optional<QStringList> Enter(const char* scene) {
        std::optional<QStringList> lessons;
        const auto subscription = battles.Get<EventBus>().Subscribe<Project::Events::SceneLessons>(
            [&](const Project::Events::SceneLessons& registered) { lessons = registered.Lessons; });
        battles.Get<EventBus>().Publish(EnterSceneEvent{scene, nullptr, nullptr});
        return lessons;
    }

    /// Before there is anybody who saves.
    struct Home : QTemporaryDir {
        Home() { Project::Const::PathConst::UseFolder(path()); }
    } folder;
    BattleRunner battles;
    Systems::BattleScene system{
        battles.Get<EventBus>(), battles.Get<EntityDatabase>(), battles.Get<Project::Services::SaveLoadService>(),
        battles.Get<Project::Services::HolyRelicDataService>(), battles.Get<Project::Services::BehaviorService>()};
};

TEST_F(BattleSceneTest, SavesTheRunAndBringsTheLessonsOfTheDay) {
    system.StartSystem();
    const auto saves = [&] { return QDir(folder.path()).entryList({"Save*"}, QDir::Files); };
    battles.Get<Project::Services::SaveLoadService>().Finish();  // one may still be written
    for (const QString& save : saves()) QFile::remove(folder.filePath(save));
    EXPECT_EQ(Enter("World"), std::nullopt);
    EXPECT_TRUE(saves().isEmpty());
    struct Case {
        int day;
        qsizetype lessons;
        QString first, last;
    };
    for (const Case& one : {Case{1, 10, "Day01_4.prefab", "Day01_13.prefab"},
                            Case{2, 5, "Day02_Battle_0.prefab", "Day02_Battle_4.prefab"}, Case{3, 0, "", ""}}) {
        Run::BasicData().f_Date(one.day);
        const auto lessons = Enter("Battle");
        ASSERT_TRUE(lessons);
        EXPECT_EQ(lessons->size(), one.lessons);
        EXPECT_EQ(lessons->value(0), one.first);
        EXPECT_EQ(lessons->isEmpty() ? "" : lessons->last(), one.last);
    }
    // An ultimate that hands on debuffs would be released for nothing.
    SetUltimate(UltimateType::KickBack, 100);
    Run::BasicData().f_Date(2);
    EXPECT_FALSE(Enter("Battle")->contains("Day02_Battle_3.prefab"));
    EXPECT_TRUE(battles.Get<Project::Services::SaveLoadService>().Finish());
    EXPECT_FALSE(saves().isEmpty());
}

TEST_F(BattleSceneTest, IsFoughtFromItsStartAgainWhenItIsLeft) {
    system.StartSystem();
    Run::Stage().f_BattleComplete(false);
    Run::BasicData().f_Money(100);
    Enter("Battle");
    Run::BasicData().f_Money(170);
    auto& saves = battles.Get<Project::Services::SaveLoadService>();
    saves.Save();  // a slider
    saves.Load();
    EXPECT_EQ(Run::BasicData().f_Money(), 100);
}

TEST_F(BattleSceneTest, LeavesNobodyBehind) {
    SetEnemies({&NewRole("Wolf", 20, {&NewSkill("Bite", {{.amount = 1}})})});
    battles.Start();
    system.StartSystem();
    const Entity& player = *battles.Get<Project::Services::RoleService>().GetPlayer();
    battles.Get<EventBus>().Publish(ExitSceneEvent{"Battle", nullptr, nullptr});
    for (const int collection : {2, 3, 4, 5})
        EXPECT_TRUE(battles.Get<EntityDatabase>().GetCollection(collection).Entities().empty());
    EXPECT_EQ(player.Get<Components::AttrComponent>().MaxHp, 100) << "whoever still shows it can read it";
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
