import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// What all visitors' panels share: at the right the plate with what he does and the way back, and at the foot, as if he
/// spoke, the line that is being told. What differs goes into `Visit { Offer {} … }`; `aside` is what stands beside his name.
Item {
    id: root

    property string name
    property alias aside: corner.data
    /// There is more to hear: that is the next step, and what he offers burns only afterwards.
    readonly property bool talking: next.interactable
    default property alias offers: list.data

    anchors.fill: parent
    Node.touch: Node.Solid

    // Once the player has come half the way, his words rise and his offers come in.
    onVisibleChanged: if (visible) comingIn.restart()
    SequentialAnimation {
        id: comingIn
        ScriptAction { script: { slide.x = board.width + 2 * Space.margin; rise.y = talk.height + 2 * Space.margin } }
        PauseAnimation { duration: Motion.slow / 2 }
        ParallelAnimation {
            NumberAnimation { target: slide; property: "x"; to: 0; duration: Motion.calm; easing.type: Easing.OutCubic }
            NumberAnimation { target: rise; property: "y"; to: 0; duration: Motion.calm; easing.type: Easing.OutCubic }
        }
    }

    Item {
        objectName: "TalkPrefab"
        Item { objectName: "Talker"; DreyActor { panel: talk } }
        Item { objectName: "BeTalker"; DreyActor { panel: talk } }
    }
    Item {
        id: talk
        objectName: "talkBK"
        x: Space.margin
        anchors { bottom: parent.bottom; bottomMargin: Space.margin }
        width: board.x - x - Space.group
        height: 208
        transform: Translate { id: rise }
        DialoguePanel { line: subtitle; speakerName: who; continueButton: next }

        Plate { anchors.fill: parent; radius: 26; border.width: 3 }
        Parchment {
            anchors { fill: parent; margins: 10 }
            radius: 18
            Label {
                id: subtitle
                objectName: "SubtitleText"
                anchors { fill: parent; leftMargin: 40; rightMargin: root.talking ? 160 : 40; topMargin: 30; bottomMargin: 10 }
                verticalAlignment: Text.AlignVCenter
                wrapMode: Text.Wrap
                font: Type.title
                fontSizeMode: Text.Fit
                minimumPixelSize: 24
                lineHeight: 1.05
                color: Colours.ink
                Typewriter {}
            }
        }
        Plate {
            x: 34
            y: -34
            width: who.width + 64
            height: 68
            radius: 34
            border { width: 3; color: Colours.goldBright }
            StrongLabel { id: who; anchors.centerIn: parent; text: root.name; font: Type.strongTitle; style: Text.Normal; color: Colours.goldBright }
        }
        EmberButton {
            id: next
            objectName: "ContinueBtn"
            visible: interactable
            anchors { right: parent.right; rightMargin: 30; verticalCenter: parent.verticalCenter }
            width: 104
            height: 104
            Icon { anchors.centerIn: parent; name: "plain-arrow"; rotation: -90; size: 48 }
        }
    }
    Plate {
        id: board
        anchors { right: parent.right; rightMargin: Space.margin; bottom: parent.bottom; bottomMargin: Space.margin }
        width: Space.panel + 52
        height: btnss.height + 2 * 26 + (corner.height ? corner.height + 20 : 0)
        radius: 30
        border.width: 3
        transform: Translate { id: slide }
        Item { id: corner; x: 26; y: 24; width: parent.width - 52; height: childrenRect.height }
        Column {
            id: btnss
            objectName: "btnss"
            x: 26
            anchors { bottom: parent.bottom; bottomMargin: 26 }
            width: parent.width - 52
            spacing: 16
            Column { id: list; width: parent.width; spacing: parent.spacing }
            GoldButton { objectName: "leave"; width: parent.width; text: qsTr("Back to the fire"); BackKey {} }
        }
    }
}
