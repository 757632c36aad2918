#include <gmock/gmock.h>

#include "engine/canvas/Register.h"
#include "engine/files/PicturePack.h"
#include "engine/utility/EventTriggerListener.h"
#include "engine/utility/FileUtility.h"
#include "engine/utility/Messenger.h"
#include "engine/utility/Statics.h"
#include "tests/engine/canvas/Stage.h"
#include "tests/engine/utility/Samples.h"

using namespace Tessaryn;
using Kestrune::Plugins::util::FileUtility;

TEST(SingletonComponents, AreFoundMadeAndGoneForGood) {
    ProcessState::BeginAnew();
    QStringList errors;
    const LogCatcher catcher([&](const QString& line, bool isError) {
        if (isError) errors += line;
    });
    Stage stage;
    RegisterType<Weather>("Weather");
    Node& scene = stage.Play("Item { objectName: 'one'; Weather {} } Item { objectName: 'two'; Weather {} }");
    EXPECT_EQ(Weather::Instance(), scene.Find<Weather>("one"));
    EXPECT_EQ(errors.size(), 1);
    scene.Get("one").Destroy();
    stage.Steps(2);
    EXPECT_EQ(Weather::Instance(), nullptr);

    scene.Destroy();
    stage.Steps(2);
    ProcessState::BeginAnew();
    Weather* made = Weather::Instance();
    ASSERT_TRUE(made);
    EXPECT_EQ(made->Object().Name(), "(singleton) Tessaryn::Weather");
    EXPECT_EQ(Weather::Instance(), made);
    EXPECT_EQ(stage.canvas.Find("(singleton) Tessaryn::Weather"), nullptr) << "it belongs to no scene";
}

TEST(Messenger, ShowsThatItIsInUse) {
    ProcessState::BeginAnew();
    Stage stage;
    Messenger::MarkAsPermanent("hurt");
    EXPECT_TRUE(Node::Of(stage.canvas.App()).Find("MessengerHelper"));
}

TEST(EventTriggers, TellEachMomentOfATouch) {
    Stage stage;
    Node& scene = stage.Play(R"(
        Item { objectName: "door"; x: 100; y: 100; width: 100; height: 100 }
        Item { objectName: "wall"; x: 500; y: 100; width: 100; height: 100 })");
    QStringList told;
    auto& door = EventTriggerListener::Get(scene.Get("door"));
    EXPECT_EQ(&door, &EventTriggerListener::Get(scene.Get("door")));
    const auto tell = [&](const char* what) {
        return [&told, what](Node& object) { told += object.Name() + ' ' + what; };
    };
    door.onClick = tell("click");
    door.onDown = tell("down");
    door.onEnter = tell("enter");
    door.onExit = tell("exit");
    door.onUp = tell("up");
    door.onSelect = tell("select");
    door.onUpdateSelect = tell("update");
    stage.Steps();

    stage.Tap({150, 930});
    EXPECT_EQ(told, QStringList({"door enter", "door down", "door select", "door click", "door up", "door exit"}));
    told.clear();
    stage.Steps(2);
    EXPECT_EQ(told, QStringList({"door update", "door update"})) << "it stays selected";
    stage.Tap({550, 930});
    stage.Steps(2);
    EXPECT_EQ(told.size(), 2) << "until something else is pressed";
}

TEST(ThingsOfTheGame, AreFoundByTheirPath) {
    ProcessState::BeginAnew();
    QStringList errors;
    const LogCatcher catcher([&](const QString& line, bool isError) {
        if (isError) errors += line;
    });
    const QTemporaryDir folder;
    FileUtility::BytesConvertToFile("Lamp.prefab\ttemplate\tLamp.qml\n", folder.filePath("assets.txt"));
    FileUtility::BytesConvertToFile("import QtQuick\nItem { objectName: 'Lamp' }", folder.filePath("Lamp.qml"));
    Stage stage;
    Assets assets(stage.canvas, stage.engine, folder.path());
    const Asset* lamp = Statics::GetPrefab(assets, "Lamp.prefab");
    ASSERT_TRUE(lamp);
    EXPECT_EQ(Statics::GetPrefabClone(assets, *lamp)->objectName(), "Lamp");
    EXPECT_FALSE(Statics::GetPrefab(assets, "Oil.prefab"));
    EXPECT_FALSE(Statics::GetPrefabClone(assets, "Oil.prefab"));
    EXPECT_EQ(errors.size(), 1);

    // An icon is looked for once, also when it comes later.
    EXPECT_FALSE(Statics::GetRoleIconSprite(7));
    QImage icon(4, 4, QImage::Format_ARGB32_Premultiplied);
    icon.fill(Qt::red);
    PicturePack::Write(folder.filePath("icons.pack"), {Pack("Icons/Role/7", 1, icon, {}, 0)});
    FileUtility::BytesConvertToFile("Icons/Role/7\tsprite\ticons.pack\n", folder.filePath("assets.txt"));
    const AssetList list(folder.path());
    const Pictures pictures(list);
    stage.canvas.Art().ReadFrom(pictures);
    EXPECT_FALSE(Statics::GetRoleIconSprite(7));
    Statics::Init();
    EXPECT_TRUE(Statics::GetRoleIconSprite(7));
}
