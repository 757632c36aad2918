// BattleStatusUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The bar above the battle: relics that work by themselves, the round, and the way to everything else.
Rectangle {
    id: root
    objectName: "BattleStatusUI"

    width: parent.width
    height: Space.topBar
    gradient: Gradient {
        GradientStop { position: 0; color: Qt.alpha(Colours.plumDeep, 0.96) }
        GradientStop { position: 1; color: Qt.alpha(Colours.plumDeep, 0.78) }
    }
    Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 2; color: Colours.goldLine }

    Item {
        objectName: "Relic"
        x: Space.margin
        height: parent.height
        Row {
            objectName: "relicBG"       // a touch anywhere on it tells about all of them
            anchors.verticalCenter: parent.verticalCenter
            spacing: 14
            Button {}
        }
    }
    Row {
        anchors { right: parent.right; rightMargin: Space.margin; verticalCenter: parent.verticalCenter }
        spacing: Space.part
        BackArrow { objectName: "ExitButton"; Node.active: false; width: 80; height: 80 }
        IconButton { objectName: "HelpBtn"; width: 80; height: 80; icon: "help" }
        IconButton { objectName: "SkillBtn"; width: 80; height: 80; icon: "card-pick" }
        IconButton { objectName: "MateBtn"; width: 80; height: 80; icon: "three-friends" }
        IconButton { objectName: "SettingBtn"; width: 80; height: 80; icon: "cog" }
    }
    Plate {
        objectName: "Round"
        visible: number.text
        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height - 34
        width: Math.max(190, word.width + 56)
        height: 62
        Label { id: word; anchors.centerIn: parent; font: Type.heading; text: qsTr("Round %1").arg(number.text); color: Colours.goldBright }
        Label { id: number; objectName: "Number"; visible: false }
    }
}
