#include <benchmark/benchmark.h>

#include <QQmlEngine>

#include "engine/assets/Assets.h"
#include "engine/motion/Register.h"
#include "engine/motion/Tweens.h"
#include "engine/motion/clips/ClipPlayer.h"
#include "tests/benchmarks/StartQt.h"
#include "tools/rehearse/HiddenWindow.h"

using namespace Tessaryn;

namespace {

/// A canvas with the game's own art, whose frames cost what they cost in the game; only drawing is left out.
struct Scenery {
    explicit Scenery(const QByteArray& content) {
        RegisterMotion();
        engine.addImportPath(AssetList::DataFolder() + "/qml");
        QQmlComponent component(&engine);
        component.setData("import QtQuick\nimport Oathvane.Canvas\nimport Oathvane.Look\nItem {\n" + content + "\n}",
                          QUrl());
        auto* item = qobject_cast<QQuickItem*>(component.create());
        if (!item) throw Fault(component.errorString());
        canvas.AddScene(*item);
        scene = &Node::Of(*item);
        window.Step();
    }

    HiddenWindow window{{1920, 1080}};
    FrameLoop loop;
    Canvas canvas{loop, window.Window()};
    QQmlEngine engine;
    Assets assets{canvas, engine, AssetList::DataFolder()};
    Tweens tweens{loop};
    Node* scene;
};

/// Eight figures that fight, six cards of which one flies, two effects and their sparks.
void BattleFrame(benchmark::State& state) {
    StartQt();
    Scenery scenery(R"(
        Camera { id: camera; objectName: "MainCamera" }
        World {
            camera: camera
            Repeater { model: 8
                Item { objectName: "figure" + index; x: -900 + index * 220; y: -100; width: 280; height: 280; ClipPlayer {} } }
            Repeater { model: 2
                Item { objectName: "effect" + index; x: -300 + index * 500; width: 10; height: 10; ClipPlayer {} } }
            Particles { sprite: "Effect.spriteatlas[spark]"; rate: 60; lives: 1; fall: 200 }
        }
        Repeater { model: 8
            Item { x: 60 + index * 220; y: 600; width: 160; height: 90
                LifeBar { width: parent.width; height: 36 }
                Row { y: 50; Repeater { model: 4; CountBadge {} } } } }
        Repeater { model: 6
            Item { objectName: "card" + index; x: 300 + index * 206; y: 752; width: 232; height: 328
                Plate { anchors.fill: parent }
                Parchment { anchors.fill: parent; anchors.margins: 8 }
                Label { x: 48; y: 11; text: "裂阵" }
                Picture { x: 16; y: 50; sprite: "Card.spriteatlas[Cardbattle_img_board]"; width: 200; height: 120 }
                RulesText { y: 190; width: parent.width; text: "造成 <b>14</b> 点伤害<br>对灼烧者再加 <b>6</b>" } } })");
    const auto clip = [&](const char* address) { return scenery.assets.Read<Clip>(QLatin1String(address)); };
    const char* moves[] = {"Swordwoman_SAttack.asset", "Pikeman_Hit.asset",      "LanternMage_Sing.asset",
                           "Bowman_LAttack.asset",     "Reaper_SAttack.asset",   "Giant_SAttack.asset",
                           "Wolf_Idle.asset",          "Strongman_SAttack.asset"};
    for (int i = 0; i < 8; ++i)
        scenery.scene->FindAnywhere("figure" + QString::number(i))
            ->As<ClipPlayer>()
            ->Play(clip(moves[i]), ClipPlayer::Repeating);
    for (int i = 0; i < 2; ++i)
        scenery.scene->FindAnywhere("effect" + QString::number(i))
            ->As<ClipPlayer>()
            ->Play(clip("Slash.asset"), ClipPlayer::Repeating);
    Node& card = *scenery.scene->FindAnywhere("card2");
    scenery.tweens.Move(card, {960, 540}, 1).Repeat(-1, true);
    scenery.tweens.Scale(card, 1.2, 0.5).Repeat(-1, true);
    if (const char* file = std::getenv("OATHVANE_PICTURE")) scenery.window.Picture().save(QString::fromLocal8Bit(file));

    for (auto _ : state) {
        scenery.loop.Step();
        scenery.window.Step();
    }
}
BENCHMARK(BattleFrame)->Unit(benchmark::kMillisecond);

/// Two screens on show and ten that are hidden, each with what a full screen holds: the loop alone.
void FrameOfTwelveScreens(benchmark::State& state) {
    StartQt();
    Scenery scenery(R"(
        Repeater { model: 12
            Item { objectName: "screen" + index; width: 1920; height: 1080; Node.active: index < 2
                StateAnimator { AnimatorState { name: "Open"; Track { target: null } } }
                Repeater { model: 30; Item { objectName: "button" + index; width: 10; height: 10; Button {} ButtonPress {} } }
                Repeater { model: 30; Picture { objectName: "picture" + index; width: 10; height: 10; ClipPlayer {} } }
                Repeater { model: 10; Text { objectName: "text" + index; Typewriter {} ProgressBar {} } }
                Particles { objectName: "sparks"; sprite: "Effect.spriteatlas[spark]"; rate: 20 } } })");
    for (auto _ : state) scenery.loop.Step();
}
BENCHMARK(FrameOfTwelveScreens)->Unit(benchmark::kMicrosecond);

}  // namespace
