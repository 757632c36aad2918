#include "shell/audio/AudioManager.h"

#include <gtest/gtest.h>

#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QtEndian>

#include "engine/audio/MixerGroup.h"
#include "engine/canvas/Register.h"
#include "engine/files/AssetList.h"
#include "shell/Register.h"
#include "tables/BG_Settings.h"
#include "tables/BG_SystemData.h"
#include "tests/run/SmallGame.h"
#include "tests/shell/audio/Silence.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;
using Tessaryn::Oathvane::Game::Project::Components::AudioManager;

namespace {

/// Clips of one second that come when the test says so, or never.
class SlowClips : public AudioClips {
public:
    using AudioClips::AudioClips;

    void Load(const QString& address, AudioClip::Kind kind, std::function<void(const Answer&)> answer) override {
        asked += address;
        if (isQuick) return answer(AudioClip::Read(NameOf(address), Silence(), kind));
        waiting.push_back([=] { answer(AudioClip::Read(NameOf(address), Silence(), kind)); });
        failing.push_back([=](const Answer& failure) { answer(failure); });
    }
    void Bring(std::size_t place = 0) { waiting.at(place)(); }
    void Fail(const Answer& failure) { failing.at(0)(failure); }

    bool isQuick = true;
    QStringList asked;

private:
    std::vector<std::function<void()>> waiting;
    std::vector<std::function<void(const Answer&)>> failing;
};

class Audio : public testing::Test {
protected:
    Audio() {
        game.saves->Load();
        RegisterShell();
        scope.BindExisting(*game.saves);
        scope.BindExisting<AudioClips>(clips);
        QQmlComponent component(&engine);
        component.setData("import QtQuick\nimport Oathvane.Canvas\nItem { objectName: 'Audio'; AudioManager {} }", {});
        item.reset(qobject_cast<QQuickItem*>(component.beginCreate(engine.rootContext())));
        InjectInto(*item, scope);
        component.completeCreate();
        manager = &AudioManager::Instance();
    }

    void Wait(double seconds) {
        for (int i = 0; i < int(seconds * 60 + 0.5); ++i) game.loop.Step();
    }
    AudioSource* Music() { return manager->findChild<AudioSource*>("MusicGB"); }
    QList<AudioSource*> Sounds() { return manager->findChildren<AudioSource*>("Sound"); }
    /// Which sources are heard, in the order in which they were made: "10" is the first of two.
    std::string Heard() {
        std::string heard;
        for (auto* source : Sounds()) heard += source->IsPlaying() ? '1' : '0';
        return heard;
    }
    std::string MusicHeard() {
        if (!Music() || !Music()->Clip()) return "nothing";
        return Music()->Clip()->Name().toStdString() + (Music()->IsPlaying() ? "" : " stands still");
    }

    SmallGame game;
    QQuickWindow window;
    Canvas canvas{game.loop, window};
    AssetList none;
    SlowClips clips{none};
    Scope scope;
    QQmlEngine engine;
    std::unique_ptr<QQuickItem> item;
    AudioManager* manager;
    std::vector<QString> errors;
    LogCatcher log{[this](const QString& line, bool isError) {
        if (isError) errors.push_back(line);
    }};
};

TEST_F(Audio, MusicGoesOnUntilAnotherPieceIsAskedFor) {
    manager->PlayMusic("CampMusic");
    EXPECT_EQ(MusicHeard(), "CampMusic");
    manager->SetIsMusic(false);
    manager->PlayMusic("CampMusic");
    EXPECT_EQ(MusicHeard(), "CampMusic stands still");
    manager->PlayMusic("BigMap1");
    EXPECT_EQ(MusicHeard(), "BigMap1 stands still");
    manager->SetIsMusic(true);
    EXPECT_EQ(MusicHeard(), "BigMap1");
    manager->PlayMusic("CampMusic");
    EXPECT_EQ(MusicHeard(), "CampMusic");
    EXPECT_EQ(clips.asked.size(), 2);
}

TEST_F(Audio, OfTwoPiecesThatLoadTheLastToComeWins) {
    manager->PlayMusic("A");
    clips.isQuick = false;
    manager->PlayMusic("B");
    manager->PlayMusic("C");
    manager->PlayMusic("A");
    EXPECT_EQ(MusicHeard(), "A");
    manager->PlayMusic("B");  // asked for again, it is a switch to what isn't there yet
    EXPECT_EQ(MusicHeard(), "nothing");
    clips.Bring(1);
    EXPECT_EQ(MusicHeard(), "C");
    clips.Bring(0);
    EXPECT_EQ(MusicHeard(), "B");
}

TEST_F(Audio, WhatCanNotBeLoadedStaysSilentForGood) {
    clips.isQuick = false;
    manager->PlayMusic("Lost");
    clips.Fail(std::nullopt);
    EXPECT_TRUE(errors.empty());
    clips.Fail(nullptr);
    ASSERT_EQ(errors.size(), 1U);
    EXPECT_TRUE(errors[0].contains("There are not ")) << errors[0].toStdString();

    clips.isQuick = true;
    manager->PlaySound("Lost.wav");
    manager->PlayMusic("BigMap1");
    manager->PlayMusic("Lost");
    EXPECT_EQ(MusicHeard(), "nothing");
    EXPECT_EQ(clips.asked.join(" "), "Lost Lost.wav BigMap1");
}

TEST_F(Audio, ASoundThatIsPlayedAgainCutsItselfOff) {
    manager->PlaySound("Sword1.wav");
    EXPECT_EQ(Heard(), "1");
    manager->PlaySound("Sword1.wav");
    EXPECT_EQ(Heard(), "01");
    manager->PlaySound("Sword1.wav");
    EXPECT_EQ(Heard(), "10");
    manager->PlaySound("Sword1.wav", false, false, true);
    EXPECT_EQ(Heard(), "11");
    manager->PlaySound("Arrow1");
    EXPECT_EQ(Heard(), "111");
    EXPECT_EQ(clips.asked.join(" "), "Sword1.wav Arrow1");

    // A second later every place is free again, for any sound.
    Wait(1.1);
    EXPECT_FALSE(manager->IsSoundPlaying("Sword1.wav"));
    manager->PlaySound("Coins1");
    EXPECT_EQ(Sounds().size(), 3);
}

TEST_F(Audio, ALoadedSoundStartsOnceHoweverOftenItWasAskedFor) {
    clips.isQuick = false;
    manager->PlaySound("Heal", false, false, true);
    manager->PlaySound("Heal", false, false, true);
    EXPECT_EQ(Heard(), "00");
    clips.Bring();
    EXPECT_EQ(Heard(), "10");
}

TEST_F(Audio, MusicWaitsForASoundThatWantsItTo) {
    manager->PlayMusic("BattleMusic");
    manager->PlaySound("Victory", true);
    EXPECT_EQ(MusicHeard(), "BattleMusic stands still");
    Wait(1.1);
    EXPECT_EQ(MusicHeard(), "BattleMusic");

    manager->PlaySound("Wind", true, true);
    EXPECT_EQ(MusicHeard(), "BattleMusic stands still");
    Wait(3);
    EXPECT_TRUE(manager->IsSoundPlaying("Wind"));
    EXPECT_EQ(MusicHeard(), "BattleMusic");
    manager->StopAllLoopSound();
    EXPECT_EQ(MusicHeard(), "BattleMusic");
    EXPECT_FALSE(manager->IsSoundPlaying("Wind"));
}

TEST_F(Audio, ASoundThatRepeatsIsOverOnceItIsStopped) {
    manager->PlaySound("Wind", false, true);
    manager->StopSound("Wind");
    Wait(1.1);  // its first time would have ended by now
    EXPECT_FALSE(manager->IsSoundPlaying("Wind"));
}

TEST_F(Audio, TheVolumesAreThoseOfTheProfileAfterHalfASecond) {
    manager->PlayMusic("MainSceneMusic");
    Wait(0.45);
    EXPECT_EQ(Music()->Volume(), 0);
    Wait(0.1);
    EXPECT_EQ(Music()->Volume(), 0.5F);

    manager->PlaySound("Sword1");
    manager->SetSoundVolume(0.25F);
    manager->SetMusicVolume(0.75F);
    EXPECT_EQ(Music()->Volume(), 0.75F);
    EXPECT_EQ(Sounds()[0]->Volume(), 0.5F);
    manager->PlaySound("Arrow1");
    EXPECT_EQ(Sounds()[1]->Volume(), 0.25F);

    game.Restart();
    game.saves->Load();
    const BG_Settings& kept = *BG_SystemData::GetEntity(0).f_Settings().first();
    EXPECT_EQ(kept.f_MusicVolume(), 0.75F);
    EXPECT_EQ(kept.f_SoundVolume(), 0.25F);
}

TEST_F(Audio, WithoutSettingsTheVolumesStayZeroAndCanStillBeSet) {
    BG_SystemData::GetEntity(0).f_Settings().first()->Delete();
    manager->PlayMusic("MainSceneMusic");
    Wait(0.6);
    EXPECT_EQ(errors.size(), 1U);
    EXPECT_EQ(manager->MusicVolume(), 0);
    manager->SetMusicVolume(1);
    EXPECT_EQ(Music()->Volume(), 1);
    EXPECT_EQ(errors.size(), 1U);
}

TEST_F(Audio, SilencesSoundsAndLeavesMusicToItsOwnSwitch) {
    manager->PlayMusic("CampMusic");
    manager->SetIsVolume(false);
    EXPECT_EQ(AudioListener::Volume(), 0);
    manager->PlaySound("Sword1");
    EXPECT_TRUE(Sounds().isEmpty());
    EXPECT_EQ(MusicHeard(), "CampMusic");
    manager->SettingMuste(true);
    EXPECT_EQ(AudioListener::Volume(), 1);

    manager->PlaySound("Sword1");
    manager->UnLoad();
    EXPECT_EQ(MusicHeard(), "nothing");
    EXPECT_EQ(Heard(), "0");
    manager->PlaySound("Sword1");
    EXPECT_EQ(Heard(), "01");  // the old object stays, out of the pool
}

TEST(MixerGroups, AreNamedByNumberFromOne) {
    const auto& groups = AudioGroupBinding::Instance().GroupReferences();
    for (const auto& [id, group] :
         {std::pair(0, (AudioMixerGroup*)nullptr), {1, groups[0]}, {3, groups[2]}, {4, nullptr}}) {
        MixerGroup named{id};
        named.Resolve();
        EXPECT_EQ(static_cast<AudioMixerGroup*>(named), group) << id;
    }
}

}  // namespace

int main(int count, char** words) {
    const QGuiApplication app(count, words);
    testing::InitGoogleTest(&count, words);
    return RUN_ALL_TESTS();
}
