// SetupUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// How loud it is, and the way back to the login. A touch beside the board closes it as well.
Item {
    id: root
    objectName: "SetupUI"
    anchors.fill: parent

    Curtain { objectName: "Image"; Button {} }

    Panel {
        objectName: "bk"
        Node.touch: Node.Solid
        anchors.centerIn: parent
        width: 920
        height: 640
        title: qsTr("Settings")

        Item {
            objectName: "Image"
            width: parent.width
            height: 380
            component Volume: Row {
                property alias icon: sign.name
                property alias word: label.text
                x: 50
                spacing: 22
                Icon { id: sign; size: 56; tint: Colours.ink; anchors.verticalCenter: parent.verticalCenter }
                Label { id: label; width: 150; font: Type.heading; color: Colours.ink; anchors.verticalCenter: parent.verticalCenter }
            }
            Volume { y: 56; icon: "musical-notes"; word: qsTr("Music") }
            SliderBar { objectName: "music"; x: 320; y: 48; width: 510 }
            Volume { y: 166; icon: "speaker"; word: qsTr("Sounds") }
            SliderBar { objectName: "Sound"; x: 320; y: 158; width: 510 }
            Label {
                x: 50
                y: 262
                width: parent.width - 100
                wrapMode: Text.Wrap
                font: Type.heading
                color: Colours.inkSoft
                text: qsTr("Your journey is saved automatically, every day and before every battle.")
            }
            // Part of the board's contract, without a purpose of their own.
            Item { objectName: "QQ"; Item { objectName: "copy"; Button {} } }
            Item {
                objectName: "teachBtnbk"
                Item { objectName: "openBtn"; Button {} }
                Item { objectName: "closeBtn"; Button {} }
                Item { objectName: "open" }
                Item { objectName: "close" }
            }
        }
        GoldButton {
            objectName: "backBtn"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 24 }
            width: 420
            text: qsTr("Back to the login")
            icon: "exit-door"
        }
        IconButton { objectName: "closeBtn"; x: parent.width - 52; y: -118; implicitWidth: 100; height: 100; radius: 50; icon: "cancel"; border { width: 3; color: Colours.goldBright } BackKey {} }
    }

    Curtain { objectName: "Image (1)" }
    Panel {
        objectName: "sure"
        Node.touch: Node.Solid
        anchors.centerIn: parent
        width: 820
        height: 380
        title: qsTr("Leave the borderland?")
        Label {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 30 }
            width: parent.width - 80
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            text: qsTr("You will be logged out. Your journey will wait.")
            font: Type.heading
            color: Colours.inkSoft
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 22 }
            spacing: Space.group
            GoldButton { objectName: "no"; width: 290; text: qsTr("Stay"); BackKey {} }
            EmberButton { objectName: "yes"; width: 290; height: 88; text: qsTr("Leave") }
        }
    }
}
