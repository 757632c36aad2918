import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// One sign, one number: silver, hit points.
Item {
    id: root

    property alias sign: sign.sprite
    property color light
    property color dark

    anchors.fill: parent

    Rays { x: parent.width / 2; y: parent.height / 2 - 100; reach: 800 }
    AwardHeading { anchors.horizontalCenter: parent.horizontalCenter; y: parent.height / 2 - 484; text: qsTr("For the road") }
    Particles {     // some of it rains down behind
        x: parent.width / 2 - width / 2
        y: parent.height / 2 - 330
        width: 620
        height: 30
        sprite: sign.sprite
        rate: 7
        seconds: -1
        lives: 2.4
        speed: 240
        direction: 270
        spread: 16
        from: 0.6
        to: 0.3
        vary: 0.4
    }
    Rectangle {
        anchors.centerIn: parent
        anchors.verticalCenterOffset: -110
        width: 360
        height: 360
        radius: 180
        border { width: 7; color: Colours.goldBright }
        gradient: Gradient {
            GradientStop { position: 0; color: root.light }
            GradientStop { position: 1; color: root.dark }
        }
        Picture { id: sign; anchors { centerIn: parent; verticalCenterOffset: -24 } width: 220; height: 220 }
    }
    Plate {
        anchors.centerIn: parent
        anchors.verticalCenterOffset: 48
        width: value.implicitWidth + 110
        height: 112
        radius: 56
        border { width: 5; color: Colours.goldBright }
        StrongLabel { id: value; objectName: "Value"; anchors.centerIn: parent; font: Type.strongBanner; color: Colours.textLight }
    }
}
