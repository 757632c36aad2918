// DefaultDialogEx.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Says something in the middle of the screen, and asks if there is a choice.
Item {
    id: root

    property string title
    /// What stands on the buttons, from the right: the next step comes first, if there is one.
    property var answers: []
    property bool asks: false
    property alias modalColor: curtain.color

    objectName: "DefaultDialogEx"
    z: 1    // whatever else comes forward, the permanent screens too: nothing but the answer is to be pressed now
    anchors.fill: parent

    Curtain { id: curtain; objectName: "Modal" }
    Panel {
        id: board
        objectName: "Board"
        readonly property real most: root.width - 2 * Space.margin
        Node.touch: Node.Solid
        anchors.centerIn: parent
        width: Math.min(most, Math.max(860, titleLabel.implicitWidth + 120, choice.width + 100))
        height: (root.title ? 98 : 28) + page.height + choice.height + 90
        title: root.title

        ScrollArea {
            id: page
            objectName: "Page"
            x: 40
            y: 34
            width: parent.width - 80
            height: Math.min(message.height, root.height - choice.height - 332)
            Label {
                id: message
                objectName: "Message"
                // Its lines are about equally long, so that no last word stands alone.
                readonly property int lines: Math.ceil(implicitWidth / page.width)
                anchors.horizontalCenter: parent.horizontalCenter
                width: Math.min(page.width, implicitWidth / lines + 2 * font.pixelSize)
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap
                font: Type.heading
                color: Colours.inkSoft
            }
        }
        Grid {
            id: choice
            objectName: "Answers"
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 24 }
            readonly property real inARow: Array.from(children).reduce((sum, one) => sum + one.width + spacing, 0)
            columns: root.answers.length > 3 || inARow > board.most - 100 ? 1 : 3
            layoutDirection: Qt.RightToLeft
            horizontalItemAlignment: Grid.AlignHCenter
            spacing: Space.group
            Repeater {
                model: root.answers
                EmberButton {
                    required property int index
                    required property string modelData
                    objectName: "Answer" + index
                    height: Space.touch
                    quiet: !root.asks || index > 0
                    text: modelData
                }
            }
        }
    }
    StateAnimator {
        AnimatorState {
            name: "Open"
            Track { target: curtain; property: "opacity"; from: 0; to: 1; duration: 0.2 }
            Track { target: board; property: "opacity"; from: 0; to: 1; duration: 0.2 }
            Track { target: board; property: "scale"; from: 0.92; to: 1; duration: 0.28; easing.type: Easing.OutBack }
        }
        AnimatorState {
            name: "Close"
            Track { target: curtain; property: "opacity"; from: 1; to: 0; duration: 0.16 }
            Track { target: board; property: "opacity"; from: 1; to: 0; duration: 0.16 }
        }
    }
}
