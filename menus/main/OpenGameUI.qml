// OpenGameUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The main menu: go on, begin anew, or prepare.
Item {
    objectName: "OpenGameUI"
    anchors.fill: parent

    Title { anchors.horizontalCenter: parent.horizontalCenter; y: 32 }
    Label {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 246
        text: qsTr("Two realms aflame · one banner sworn")
        font: Type.title
        color: Colours.goldBright
    }

    Item {
        objectName: "InitPanel"
        width: 1000
        height: 272
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }

        Item {
            objectName: "StartPanel"
            anchors.fill: parent
            EmberButton {
                objectName: "ContinueGameBtn"
                anchors.horizontalCenter: parent.horizontalCenter
                width: 560
                height: 120
                text: qsTr("Continue")
                detail: day.text
                // Written by the view: the day on which the journey rests.
                Label { id: day; objectName: "Day"; visible: false }
            }
            GoldButton {
                objectName: "NewGameBtn"
                x: 36
                y: 144
                width: 293
                text: qsTr("New journey")
                icon: "trail"
            }
        }
        Item {
            objectName: "Basic"
            anchors.fill: parent
            GoldButton {
                objectName: "TalentBtn"
                x: 353
                y: 144
                width: 293
                text: qsTr("Talents")
                icon: "tree-branch"
            }
            GoldButton {
                objectName: "SettingBtn"
                x: 670
                y: 144
                width: 293
                text: qsTr("Settings")
                icon: "cog"
            }
        }
    }
}
