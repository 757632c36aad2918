#include "shell/audio/FrameworkAudio.h"

#include <gtest/gtest.h>

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QSettings>
#include <QTemporaryDir>
#include <QtEndian>

#include "engine/audio/MixerGroup.h"
#include "engine/canvas/Register.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/entities/System.h"
#include "shell/Register.h"
#include "shell/audio/MusicViewResolver.h"
#include "tests/shell/audio/Silence.h"

using namespace Tessaryn;

namespace {

/// Every address is a second of silence, but for "Lost".
class QuietClips : public AudioClips {
public:
    using AudioClips::AudioClips;
    void Load(const QString& address, AudioClip::Kind kind, std::function<void(const Answer&)> answer) override {
        asked += address;
        if (address.startsWith("Lost")) return answer(std::nullopt);
        answer(AudioClip::Read(NameOf(address), Silence(), kind));
    }
    QStringList asked;
};

class FrameworkAudio : public testing::Test {
protected:
    FrameworkAudio() {
        QSettings::setDefaultFormat(QSettings::IniFormat);
        QSettings::setPath(QSettings::IniFormat, QSettings::UserScope, home.path());
        RegisterShell();
        executor.AddSystem(resolver);
        scope.BindExisting(audio);
        QQmlComponent component(&engine);
        component.setData(R"(
            import QtQuick
            import Oathvane.Canvas
            Item { objectName: "AudioRoot"
                Item { objectName: "BackgroundMusic"; AudioSource { loop: true } }
                Item { objectName: "ButtonClickEffect"; AudioSource { sound: "Click" } }
                Item { objectName: "CommonEffect"; AudioSource {} }
                Item { objectName: "Ok"; Button {} ButtonSound {} } })",
                          {});
        root.reset(qobject_cast<QQuickItem*>(component.beginCreate(engine.rootContext())));
        InjectInto(*root, scope);
        component.completeCreate();
        loop.Step();
    }
    AudioSource& Source(const char* part) { return *root->findChild<QQuickItem*>(part)->findChild<AudioSource*>(); }

    QTemporaryDir home;
    FrameLoop loop;
    QQuickWindow window;
    Canvas canvas{loop, window};
    QQmlEngine engine;
    Assets assets{canvas, engine, AssetList::DataFolder()};
    AssetList none;
    QuietClips clips{none};
    EntityDatabase database;
    EntityCollection& entities = database.CreateCollection(0);
    SystemExecutor executor{database};
    MusicViewResolver resolver{assets, clips};
    AudioManager audio{database, clips};
    Scope scope;
    std::unique_ptr<QQuickItem> root;
};

}  // namespace

TEST_F(FrameworkAudio, KeepsVolumesOnTheDevice) {
    EXPECT_TRUE(audio.IsMusicOn());
    audio.SetMusicVolume(-80);
    audio.SetVoiceVolume(-6);
    EXPECT_FALSE(audio.IsMusicOn());
    EXPECT_TRUE(audio.IsSoundEffectOn());
    EXPECT_TRUE(audio.IsVoiceOn());
    auto& voices = *AudioGroupBinding::Instance().ResolveMixerGroupID(3);
    voices.Decibels = 0;
    audio.StartUp();
    EXPECT_EQ(voices.Decibels, -6);
    audio.SetMusicVolume(0);
    audio.SetVoiceVolume(0);
}

TEST_F(FrameworkAudio, PlaysMusicAndSoundsOnceItHasARoot) {
    audio.PlayBackgroundMusic("Waves");
    audio.PlayButtonClick();
    EXPECT_EQ(clips.asked, QStringList());

    audio.AudioRoot = &Node::Of(*root);
    audio.PlayBackgroundMusic("Waves", true);
    EXPECT_EQ(Source("BackgroundMusic").Clip()->Name(), "Waves");
    EXPECT_TRUE(Source("BackgroundMusic").IsPlaying());
    EXPECT_FALSE(Source("BackgroundMusic").Clip()->IsMusic()) << "the device's one piece of music is the game's";
    audio.PlayBackgroundMusic("Wind");
    EXPECT_EQ(Source("BackgroundMusic").Clip()->Name(), "Wind");
    audio.PlayBackgroundMusic("Lost");
    EXPECT_FALSE(Source("BackgroundMusic").IsPlaying());
    EXPECT_EQ(entities.Entities().size(), 1U);

    Node::Of(*root).Get<Button>("Ok").Click();
    EXPECT_TRUE(Source("ButtonClickEffect").IsPlaying());
    audio.PlayClip("Splash.wav");
    audio.PlayClip("Splash.wav");
    EXPECT_TRUE(Source("CommonEffect").IsPlaying());
    EXPECT_EQ(clips.asked, QStringList({"Waves.mp3", "Wind.wav", "Lost.wav", "Click", "Splash.wav"}));
}
