// Stories.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// What stories are told with, above every screen: a place, those who speak, the line that is being said, and the answers of
/// the player. It lies on the app's own canvas.
Item {
    id: root
    anchors.fill: parent

    Place { id: place; objectName: "BG"; Node.active: false }

    Item {
        objectName: "Basic Standard Dialogue UI"
        Node.active: false
        anchors.fill: parent

        DialoguePanel {
            id: dialogue
            line: words
            speakerName: name
            continueButton: goOn
            menu: answers
        }
        Item { objectName: "Roles" }
        Picture { objectName: "AnimationNode"; Node.active: false; anchors.centerIn: parent; ClipPlayer {} }

        Item {
            objectName: "Dialogue Panel"
            anchors.fill: parent

            Portrait { id: left; objectName: "Portrait1"; x: parent.width * 0.19 - width / 2 }
            Portrait { objectName: "Portrait2"; x: parent.width * 0.81 - width / 2; from: 1; mirrored: true }
            // In the middle, for a third voice.
            Portrait { id: middle; objectName: "Portrait3"; x: (parent.width - width) / 2; from: 0; mirrored: true }

            // The whole picture is the button that goes on.
            Item {
                id: goOn
                objectName: "Continue Button"
                anchors.fill: parent
                Button { onClicked: if (!dialogue.asking) page.PlayBtnSound() }
                AudioTrigger { id: page; sound: "TalkPage" }
            }

            // The foot of the picture is dark, so that the words have a floor.
            Rectangle {
                opacity: panel.Node.active ? panel.opacity : 0
                anchors.bottom: parent.bottom
                width: parent.width
                height: 420
                gradient: Gradient {
                    GradientStop { position: 0; color: Qt.alpha(Colours.abyss, 0) }
                    GradientStop { position: 0.6; color: Qt.alpha(Colours.abyss, 0.88) }
                }
            }

            Plate {
                id: panel
                objectName: "Text Panel"
                Node.touch: Node.Through
                opacity: words.text ? 1 : 0
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Space.margin }
                width: Math.min(1480, parent.width - 2 * Space.margin)
                height: Math.max(196, words.implicitHeight + 104)
                radius: 24
                border.width: 3
                Parchment {
                    anchors { fill: parent; margins: 12 }
                    radius: 14
                    Label {
                        id: words
                        objectName: "Subtitle Text"
                        x: 44
                        y: 46
                        width: Math.min(1240, parent.width - 150)
                        wrapMode: Text.Wrap
                        textFormat: Text.StyledText
                        font: Type.title
                        lineHeight: 1.15
                        color: Colours.ink
                        // Chinese says more with a letter.
                        Typewriter { lettersPerSecond: Qt.locale().name.startsWith("zh") ? 22 : 46 }
                    }
                    // While an answer is wanted, what was said steps back.
                    Rectangle {
                        anchors.fill: parent
                        radius: parent.radius
                        color: Colours.veil
                        opacity: dialogue.asking ? 1 : 0
                        Behavior on opacity { NumberAnimation { duration: Motion.quick } }
                    }
                    // Typed out: press anywhere.
                    Diamond {
                        id: ready
                        visible: dialogue.typed && !dialogue.asking
                        anchors { right: parent.right; rightMargin: 44; bottom: parent.bottom; bottomMargin: 34 }
                        width: 34
                        height: 34
                        color: Colours.ember
                        border { width: 3; color: Colours.flame }
                        SequentialAnimation on anchors.bottomMargin {
                            loops: Animation.Infinite
                            running: ready.visible
                            NumberAnimation { to: 24; duration: 500; easing.type: Easing.InOutSine }
                            NumberAnimation { to: 34; duration: 500; easing.type: Easing.InOutSine }
                        }
                    }
                }
                // Below who speaks.
                Plate {
                    objectName: "Name Plate"
                    visible: name.text
                    x: left.speaks ? 60 : middle.speaks ? (parent.width - width) / 2 : parent.width - width - 60
                    y: -36
                    width: name.implicitWidth + 72
                    height: 68
                    radius: 34
                    border { width: 3; color: Colours.goldBright }
                    Label { id: name; anchors.centerIn: parent; font: Type.title; color: Colours.goldBright }
                }
            }

            // The player's answers, between the two: nearer and brighter than anything else.
            Column {
                id: answers
                objectName: "Response Menu Panel"
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: panel.height + 100 }
                width: Math.min(860, parent.width * 0.56)
                spacing: 16
                AnswerButton { objectName: "Answer1"; place: 0 }
                AnswerButton { objectName: "Answer2"; place: 1 }
                AnswerButton { objectName: "Answer3"; place: 2 }
                AnswerButton { objectName: "Answer4"; place: 3 }
            }
        }
    }

    Item {
        id: film
        objectName: "MovieDialogue"
        Node.active: false
        Node.touch: Node.Solid
        anchors.fill: parent
        CutScene { objectName: "RawImage" }
        // What the chronicle says, on a strip of night at the foot.
        Rectangle {
            anchors.bottom: parent.bottom
            width: parent.width
            height: 300
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.alpha(Colours.abyss, 0) }
                GradientStop { position: 0.55; color: Qt.alpha(Colours.abyss, 0.82) }
            }
        }
        Label {
            id: told
            objectName: "Chronicle"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 56 }
            // Lines of about the same length
            readonly property real widest: Math.min(1500, parent.width - 2 * Space.margin)
            readonly property int lines: Math.ceil(length.advanceWidth / widest)
            TextMetrics { id: length; font: told.font; text: told.text }
            width: lines > 1 ? Math.min(widest, length.advanceWidth / lines + 120) : widest
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            font: Type.title
            lineHeight: 1.2
        }
        DialoguePanel { line: told }
    }
    GoldButton {
        objectName: "SkipBtn"
        Node.active: false
        // Over the map it hangs below the bar.
        readonly property bool isAlone: film.visible || place.visible && place.isPlace
        anchors { right: parent.right; top: parent.top; margins: Space.margin; topMargin: isAlone ? Space.margin : Space.topBar + Space.group }
        text: qsTr("Skip")
    }
}
