#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>

#include <QDir>
#include <QFile>
#include <random>

#include "engine/database/FieldAccess.h"
#include "engine/database/Snapshot.h"
#include "engine/kernel/Log.h"
#include "tables/BG_AGame.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_BasicRole.h"
#include "tables/BG_EnemyGroup.h"
#include "tables/BG_EventData.h"
#include "tables/BG_GameHelpSingleFlag.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_MateActionGroups.h"
#include "tables/BG_Mates.h"
#include "tables/BG_NewCamp.h"
#include "tables/BG_Pub.h"
#include "tables/BG_Random.h"
#include "tables/BG_Settings.h"
#include "tables/BG_Skill.h"
#include "tables/BG_Statistics.h"
#include "tables/BG_Store.h"
#include "tables/BG_SystemData.h"
#include "tests/run/SmallGame.h"
#include "tests/run/save/SaveFuzzer.h"
#include "tests/tables/InventedRows.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

struct SaveFile : testing::Test {
    SmallGame game;
    LogCatcher quiet{[](const QString&, bool) {}};

    static BG_SystemData& Profile() { return BG_SystemData::GetEntity(0); }
    static BG_BasicData& Data() { return *BG_Player::GetEntity(0).f_BasicData().first(); }

    QByteArray Bytes() const {
        game.saves->Finish();
        return BytesOf(game.SaveFile());
    }
    bool Save() const {
        game.saves->Save();
        return game.saves->Finish();
    }
    static QByteArray BytesOf(const QString& path) {
        QFile file(path);
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }
    void Write(const QByteArray& bytes) const {
        QFile file(game.SaveFile());
        ASSERT_TRUE(file.open(QIODevice::WriteOnly));
        file.write(bytes);
    }
    QStringList DamagedFiles() const { return QDir(game.Folder()).entryList({"Save.damaged-*.dat"}); }
    static QStringList AllSaved() {
        QStringList shown;
        for (Table& table : GameDatabase().Tables())
            if (table.Info().isSaved) shown += ToText(table);
        return shown;
    }
    /// As long as this lives, no file can grow beyond half of a save.
    struct FullDisk {
        explicit FullDisk(qsizetype save) {
            signal(SIGXFSZ, SIG_IGN);
            getrlimit(RLIMIT_FSIZE, &before);
            const rlimit full{rlim_t(save / 2), before.rlim_max};
            setrlimit(RLIMIT_FSIZE, &full);
        }
        ~FullDisk() { setrlimit(RLIMIT_FSIZE, &before); }
        rlimit before;
    };
    /// A profile with 77 medals and a run on day 9, in the file and in the copy of a good start.
    void StartWithARun() {
        game.saves->Load();
        game.NewRun();
        Data().f_Date(9);
        Profile().f_MedalNum(77);
        Save();
        game.Restart();
        game.saves->Load();
        game.saves->Finish();
    }
    static bool HasTheRun() {
        return Profile().f_MedalNum() == 77 && BG_Player::CountEntities() == 1 && Data().f_Date() == 9 &&
               Data().f_Skill().size() == 2;
    }
};

}  // namespace

TEST_F(SaveFile, IsMadeByTheFirstStart) {
    Save();  // nothing may be written before the file has been looked for
    EXPECT_FALSE(game.saves->HasSavedFile());
    EXPECT_TRUE(game.saves->Load());
    EXPECT_TRUE(game.saves->HasSavedFile());
    EXPECT_FALSE(game.saves->CanContinue());
    EXPECT_EQ(Profile().f_name(), "drey");
    EXPECT_TRUE(Profile().f_TeachingEnable());
    ASSERT_EQ(Profile().f_Talents().size(), 1);
    EXPECT_EQ(Profile().f_Talents().first()->f_TalentLevel(), 1);
}

TEST_F(SaveFile, BringsEveryValueBack) {
    game.saves->Load();
    game.NewRun();
    InventedRows rows(GameDatabase());
    for (int pass = 0; pass < 3; ++pass)
        for (Table& table : GameDatabase().Tables())
            if (table.Info().owner >= 0 && table.Info().isSaved && &table != &BG_Statistics::OwnTable() &&
                &table != &BG_Settings::OwnTable() && &table != &BG_GameHelpSingleFlag::OwnTable())
                rows.Add(table, 5);
    const QStringList before = AllSaved();
    ASSERT_TRUE(Save());

    BG_Player* run = &BG_Player::GetEntity(0);
    BG_BasicData* data = &Data();
    BG_AGame* record = &BG_AGame::GetEntity(0);
    data->f_Money(-1);
    record->Delete();
    BG_Mates::NewEntity(*run);
    game.saves->Load();
    const QStringList after = AllSaved();
    for (int i = 0; i < before.size(); ++i) ASSERT_EQ(before[i], after[i]);
    EXPECT_EQ(run, &BG_Player::GetEntity(0));
    EXPECT_EQ(data, &Data());
    EXPECT_EQ(record, &BG_AGame::GetEntity(0)) << "a deleted row comes back as the same object";
}

TEST_F(SaveFile, LeavesOutRowsThatBelongToNobody) {
    game.saves->Load();
    game.NewRun();
    BG_Mates& candidate = BG_Mates::NewEntity();
    BG_MateActionGroups::NewEntity(candidate);
    game.saves->Save();
    game.saves->Load();
    EXPECT_EQ(BG_Mates::CountEntities(), 0);
    EXPECT_EQ(BG_MateActionGroups::CountEntities(), 0);
}

TEST_F(SaveFile, LivesOnWithNewerContent) {
    StartWithARun();
    BG_Player& run = BG_Player::GetEntity(0);
    BG_Mates::NewEntity(run).f_Role(game.mate);
    BG_ActiveHolyRelic::NewEntity(run).f_Relic(BG_HolyRelic::FindEntity());
    run.f_GainedHolyRelic_Add(BG_HolyRelic::FindEntity());
    run.f_Random().first()->f_Seeds(QByteArray("?"));
    run.f_NewCamp().first()->Delete();
    for (BG_GameHelpSingleFlag* prompt : Profile().f_GameHelpSingleFlag()) prompt->f_GameHelpOpenFlag(true);
    Profile().f_Settings().first()->f_MusicVolume(0.25f);
    Profile().f_Talents().first()->f_TalentLevel(9);
    game.saves->Save();

    game.Restart(true);
    game.saves->Load();
    EXPECT_EQ(BG_SystemData::CountEntities(), 1);
    EXPECT_EQ(Profile().f_MedalNum(), 77);
    EXPECT_EQ(Profile().f_Settings().size(), 1);
    EXPECT_EQ(Profile().f_Settings().first()->f_MusicVolume(), 0.25f);
    const auto prompts = Profile().f_GameHelpSingleFlag();
    ASSERT_EQ(prompts.size(), 2);
    EXPECT_FALSE(prompts[0]->f_GameHelpOpenFlag()) << "a new prompt has not been seen";
    EXPECT_TRUE(prompts[1]->f_GameHelpOpenFlag());
    EXPECT_EQ(game.talents->GetTalentEffect(TalentType::Start_ExtraHP), 15)
        << "above the last level the last one counts";

    ASSERT_TRUE(game.saves->CanContinue());
    BG_Player& loaded = game.saves->LoadStageData(0);
    EXPECT_EQ(Data().f_Skill(), QList({BG_Skill::FindEntity()})) << "the withdrawn card is out of the deck";
    EXPECT_TRUE(loaded.f_Mates().isEmpty());
    EXPECT_TRUE(loaded.f_ActiveHolyRelic().isEmpty());
    EXPECT_EQ(loaded.f_NewCamp().first()->f_CureCount(), 3);
    EXPECT_EQ(Data().f_StoreLevel(), BG_Store::FindEntity());
    game.saves->Save();

    game.Restart();
    game.saves->Load();
    EXPECT_EQ(Data().f_Skill().size(), 2) << "the file kept the id of the withdrawn card";
    EXPECT_EQ(BG_Player::GetEntity(0).f_GainedHolyRelic().size(), 1);
}

TEST_F(SaveFile, MendsARunWhoseContentHasChanged) {
    StartWithARun();
    BG_Player& run = BG_Player::GetEntity(0);
    BG_BasicRole& figure = BG_BasicRole::NewEntity();
    game.hero->f_BasicRole(&figure);
    BG_Mates& mate = BG_Mates::NewEntity(run);
    mate.f_Role(game.mate);
    mate.f_Level(9);
    BG_MateActionGroups::NewEntity(mate);  // what it did is no more
    BG_MateActionGroups::NewEntity(mate);
    game.saves->LoadStageData(0);
    EXPECT_EQ(Data().f_BasicRole(), &figure);
    EXPECT_EQ(Data().f_PubLevel(), BG_Pub::FindEntity());
    EXPECT_EQ(mate.f_Level(), 1);
    ASSERT_EQ(mate.f_MateActionGroups().size(), 1);
    EXPECT_EQ(mate.f_MateActionGroups().first()->f_Weight(), 100);
}

TEST_F(SaveFile, OffersToContinueOnlyWhatCanGoOn) {
    const std::pair<const char*, std::function<void(BG_Player&)>> cases[] = {
        {"over", [](BG_Player& run) { run.f_IsGameover(true); }},
        {"no basic data", [](BG_Player& run) { run.f_BasicData().first()->Delete(); }},
        {"no event data", [](BG_Player& run) { run.f_EventData().first()->Delete(); }},
        {"no main role", [](BG_Player& run) { run.f_BasicData().first()->f_MainRole(nullptr); }},
        {"a battle against nobody", [](BG_Player& run) { run.f_Stage().first()->f_BattleComplete(false); }},
    };
    game.saves->Load();
    for (const auto& [name, spoil] : cases) {
        BG_Player& run = game.NewRun();
        game.saves->Save();
        EXPECT_TRUE(game.saves->CanContinue());
        spoil(run);
        EXPECT_FALSE(game.saves->CanContinue()) << name;
    }
}

TEST_F(SaveFile, NoticesEveryFlippedByte) {
    StartWithARun();
    QByteArray bytes = Bytes();
    for (char& byte : bytes) {
        const char before = byte;
        byte ^= char(1 << (&byte - bytes.data()) % 8);
        EXPECT_THROW(Snapshot::Read(GameDatabase(), bytes), SnapshotDamaged);
        byte = before;
    }
    EXPECT_NO_THROW(Snapshot::Read(GameDatabase(), bytes));
}

TEST_F(SaveFile, ReturnsToTheLastGoodStateWhenItIsDamaged) {
    StartWithARun();
    const QByteArray good = Bytes();
    QList<QByteArray> damaged;
    for (int tenth = 0; tenth < 10; ++tenth) damaged += good.left(good.size() * tenth / 10);
    for (int place = 0; place < good.size(); place += int(good.size()) / 20) {
        damaged += good;
        damaged.last()[place] = char(~good[place]);
    }
    int found = 0;
    for (const QByteArray& bytes : damaged) {
        Write(bytes);
        game.toasts.clear();
        game.Restart();
        EXPECT_TRUE(game.saves->Load());
        EXPECT_TRUE(HasTheRun());
        EXPECT_TRUE(game.saves->CanContinue());
        EXPECT_EQ(game.toasts, QStringList("SaveDamaged"));
        EXPECT_EQ(Bytes(), good);
        EXPECT_EQ(DamagedFiles().size(), ++found) << "what can't be read is still there";
        EXPECT_EQ(BytesOf(game.Folder() + QString("/Save.damaged-%1.dat").arg(found)), bytes);
    }
}

TEST_F(SaveFile, ThatIsMissingBesideItsCopyIsNoFirstStart) {
    StartWithARun();
    const QByteArray good = Bytes();
    QFile::remove(game.SaveFile());
    for (int start = 0; start < 2; ++start) {
        game.Restart();
        game.saves->Load();
        EXPECT_TRUE(HasTheRun());
        EXPECT_EQ(Bytes(), good);
    }
    EXPECT_EQ(game.toasts, QStringList("SaveDamaged"));
    // The copy, too, is made anew when it is lost.
    QFile::remove(game.Folder() + "/Save.good.dat");
    game.Restart();
    game.saves->Load();
    game.saves->Finish();
    EXPECT_EQ(BytesOf(game.Folder() + "/Save.good.dat"), good);
}

TEST_F(SaveFile, BeginsAnewOnlyWhenTheCopyIsDamagedToo) {
    StartWithARun();
    Write("nothing");
    QFile::remove(game.Folder() + "/Save.good.dat");
    game.Restart();
    EXPECT_TRUE(game.saves->Load());
    EXPECT_EQ(Profile().f_name(), "drey");
    EXPECT_EQ(BG_Player::CountEntities(), 0);
    EXPECT_EQ(DamagedFiles().size(), 1);
    game.Restart();
    game.saves->Load();
    EXPECT_EQ(game.toasts, QStringList("SaveDamaged")) << "the new file is whole";
}

TEST_F(SaveFile, DamagedWhileTheGameRunsIsWrittenAnewFromMemory) {
    StartWithARun();
    Data().f_Money(-5);
    Write("nothing");
    EXPECT_FALSE(game.saves->Load()) << "the menu stays open";
    EXPECT_TRUE(HasTheRun());
    EXPECT_EQ(Data().f_Money(), -5);
    EXPECT_EQ(DamagedFiles().size(), 1);
    EXPECT_TRUE(game.saves->Load());
    EXPECT_EQ(Data().f_Money(), -5);
}

TEST_F(SaveFile, FromANewerVersionStaysAsItIs) {
    StartWithARun();
    QByteArray newer = Bytes();
    newer[12] = 2;  // the version
    Snapshot::Seal(newer);
    Write(newer);
    game.Restart();
    EXPECT_TRUE(game.saves->Load());
    EXPECT_EQ(game.toasts, QStringList("SaveFromNewerVersion"));
    EXPECT_EQ(Profile().f_name(), "drey");
    game.NewRun();
    game.saves->Save();
    EXPECT_TRUE(game.saves->CanContinue() && game.saves->Load()) << "the run goes on in memory";
    EXPECT_EQ(BG_Player::CountEntities(), 1);
    BG_Player::GetEntity(0).f_Stage().first()->f_BattleComplete(false);
    game.saves->SaveForBattle();
    Data().f_Money(7);
    game.saves->Load();
    EXPECT_EQ(Data().f_Money(), 200) << "a battle that was left begins again";
    EXPECT_EQ(Bytes(), newer);
    EXPECT_TRUE(DamagedFiles().isEmpty());
}

TEST(SaveFuzz, WhatLoadsIsSafeToPlayAndToSave) {
    SaveFuzzer fuzzer;
    std::mt19937 random(1);
    for (int i = 0; i < 3000; ++i) {
        QByteArray bytes = fuzzer.Seeds()[random() % fuzzer.Seeds().size()];
        for (int change = random() % 4; change >= 0; --change) {
            const int place = random() % bytes.size();
            if (random() % 4 == 0)
                bytes.remove(place, random() % 40);
            else
                bytes[place] = random() % 3 ? char(random()) : char(0xff);
            if (bytes.isEmpty()) break;
        }
        fuzzer.Try(bytes);
    }
}

TEST_F(SaveFile, SurvivesAFullDiskAndAMissingFolder) {
    StartWithARun();
    const QByteArray good = Bytes();
    Data().f_Money(1);
    {
        FullDisk disk(good.size());
        EXPECT_FALSE(Save());
        EXPECT_FALSE(Save());
        EXPECT_TRUE(game.saves->Load());
        EXPECT_EQ(Data().f_Money(), 1) << "an older file takes nothing away";
        EXPECT_FALSE(game.saves->Finish());
    }
    EXPECT_EQ(game.toasts, QStringList("SaveFailed")) << "told once";
    EXPECT_EQ(Bytes(), good);

    QDir(game.Folder()).removeRecursively();
    EXPECT_TRUE(Save());
    game.saves->Load();
    EXPECT_EQ(Data().f_Money(), 1);
}

TEST_F(SaveFile, DamagedOnAFullDiskLosesNothing) {
    StartWithARun();
    const QByteArray good = Bytes();
    QByteArray damaged = good;
    damaged[100] = char(~damaged[100]);
    Write(damaged);
    {
        FullDisk disk(good.size());
        game.Restart();
        game.saves->Load();
        EXPECT_TRUE(HasTheRun());
        // The same while the game runs: the player presses "Continue".
        Write(damaged);
        game.saves->Load();
        EXPECT_FALSE(game.saves->Finish());
    }
    for (int start = 0; start < 2; ++start) {
        game.Restart();
        game.saves->Load();
        EXPECT_TRUE(HasTheRun());
    }
    ASSERT_EQ(DamagedFiles().size(), 2);
    EXPECT_EQ(BytesOf(game.Folder() + "/" + DamagedFiles().first()), damaged);
}

TEST_F(SaveFile, HoldsNoHalfBattle) {
    StartWithARun();
    BG_Stage& stage = *BG_Player::GetEntity(0).f_Stage().first();
    stage.f_CurStage(BG_EnemyGroup::FindEntity()->Id());
    stage.f_BattleComplete(false);
    Data().f_Money(100);
    game.saves->SaveForBattle();

    const auto inFile = [&] {
        game.saves->Load();
        return std::pair(Data().f_Money(), Profile().f_Settings().first()->f_MusicVolume());
    };
    Data().f_Money(170);
    Data().f_Skill({});
    BG_AGame::NewEntity(*Profile().f_Statistics().first());
    Profile().f_Settings().first()->f_MusicVolume(0.75f);
    game.saves->Save();  // a slider
    EXPECT_EQ(inFile(), std::pair(100, 0.75f));
    EXPECT_EQ(Data().f_Skill().size(), 2);
    EXPECT_EQ(BG_AGame::CountEntities(), 0);

    game.saves->SaveForBattle();
    Data().f_Money(170);
    BG_Player::GetEntity(0).f_Stage().first()->f_BattleComplete(true);
    game.saves->Save();  // the reward commit
    EXPECT_EQ(inFile().first, 170);
}

TEST_F(SaveFile, HoldsNoHalfDeed) {
    using Project::Services::Deed;
    StartWithARun();
    const auto saved = [&] {
        Save();
        return Bytes();
    };
    const QByteArray before = saved();
    game.saves->BeginDeed(Deed::Meeting);
    Data().f_Money(120);
    EXPECT_EQ(saved(), before);
    game.saves->BeginDeed(Deed::Newcomer);
    game.saves->EndDeed(Deed::Meeting);
    EXPECT_EQ(saved(), before) << "somebody still has to make room";
    game.saves->EndDeed(Deed::Newcomer);
    const QByteArray between = saved();
    EXPECT_NE(between, before);

    game.saves->BeginDeed(Deed::Story);
    Data().f_Money(50);
    EXPECT_EQ(saved(), between) << "each begins from what the last one has left";
    game.saves->Load();
    EXPECT_EQ(Data().f_Money(), 120);
    Data().f_Money(50);
    EXPECT_NE(saved(), between) << "a load ends what it undoes";
}
