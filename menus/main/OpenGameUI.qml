// OpenGameUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The main menu: go on, begin anew, or prepare.
Item {
    objectName: "OpenGameUI"
    anchors.fill: parent

    Title { anchors.horizontalCenter: parent.horizontalCenter; y: 32 }

    Item {
        objectName: "InitPanel"
        width: 1000
        height: 272
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }

        Item {
            objectName: "StartPanel"
            anchors.fill: parent
            EmberButton {
                id: goOn
                objectName: "ContinueGameBtn"
                anchors.horizontalCenter: parent.horizontalCenter
                width: 560
                height: 120
                text: qsTr("Continue")
                detail: day.text
                // Written by the view: the day on which the journey rests.
                Label { id: day; objectName: "Day"; visible: false }
            }
            // Without a journey to go on with, this is the next step, and takes its place.
            EmberButton {
                id: anew
                objectName: "NewGameBtn"
                quiet: goOn.Node.active
                x: quiet ? 36 : 220
                y: quiet ? 144 : 0
                width: quiet ? 293 : 560
                height: quiet ? 88 : 112
                text: qsTr("New journey")
                icon: "trail"
                Luminance { text: anew.label; hightLightColor: Colours.goldBright; normalLightColor: Colours.textLight }
            }
        }
        Item {
            objectName: "Basic"
            x: goOn.Node.active ? 0 : -158
            width: parent.width
            height: parent.height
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
