// RandomEventUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery
import "../tales"

/// Somebody on the road wants something: what they say, and the answers with their price.
Item {
    id: root
    objectName: "RandomEventUI"
    anchors.fill: parent

    /// The painted place where it happens
    property alias view: behind.sprite

    // Its landmark stands between who speaks and what is said, and the words lie in the dusk.
    Place { id: behind; landmark: 0.34; sprite: "StoryBG.spriteatlas[road]" }
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0.4; color: Qt.alpha(Colours.curtain, 0) }
            GradientStop { position: 0.85; color: Colours.curtain }
        }
    }

    // The whole picture is the button that goes on.
    Item { id: next; objectName: "ContinueBtn"; anchors.fill: parent; Button {} }
    Item {
        objectName: "TalkPrefab"
        Item { objectName: "Talker"; DreyActor { panel: main } }
        Item { objectName: "BeTalker"; DreyActor { panel: main } }
    }

    Item {
        id: main
        objectName: "MainPanel"
        anchors.fill: parent
        DialoguePanel { id: talk; line: words; speakerName: name; portrait: speaker; continueButton: next; menu: answers }

        Bust {
            id: speaker
            x: (page.x - width) / 2
            y: parent.height - height
        }

        Column {
            id: page
            width: Math.min(1060, parent.width * 0.6)
            anchors { right: parent.right; rightMargin: Space.margin }
            // What is said keeps its place, whether there are answers below it or not.
            y: Math.min(parent.height / 2 - 280, parent.height - height - 20)
            spacing: 20
            Behavior on y { NumberAnimation { duration: Motion.quick; easing.type: Easing.OutCubic } }

            Plate {
                opacity: words.text ? 1 : 0
                width: parent.width
                height: words.height + 82
                radius: 22
                Behavior on height { NumberAnimation { duration: 250; easing.type: Easing.OutCubic } }
                Parchment {
                    anchors { fill: parent; margins: 10 }
                    radius: 14
                    Label {
                        id: words
                        objectName: "Line"
                        x: 34
                        y: 34
                        width: parent.width - 68
                        wrapMode: Text.Wrap
                        font: Type.title
                        lineHeight: 1.12
                        color: Colours.ink
                        Typewriter {}
                    }
                }
                Tail { y: 106; rotation: 90; fill: Colours.plum }       // points to who speaks
                Plate {
                    x: 34
                    y: -30
                    width: name.implicitWidth + 56
                    height: 56
                    radius: 28
                    visible: name.text
                    Label { id: name; objectName: "Name"; anchors.centerIn: parent; font: Type.heading; color: Colours.goldBright }
                }
            }
            Column {
                id: answers
                objectName: "Answers"
                width: parent.width
                spacing: 14
                Repeater {
                    model: 5
                    EventAnswer { required property int index; objectName: "Answer" + (index + 1); place: index }
                }
            }
        }
    }
}
