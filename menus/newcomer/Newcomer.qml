import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Those who are there at the left, the newcomer large and in the light at the right, and between them the way that it would take.
Item {
    id: root

    property string question
    property string word
    property string refusal
    property real place: 420                ///< width of the newcomer's card
    default property alias content: those.data
    property alias newcomer: newcomer.data
    readonly property alias hint: hint
    /// As large as the cards of a list can be in their place, and not larger than `most`.
    function fit(list, most) { return Math.min(most, those.width / list.width, (those.height - Space.margin) / list.height) }

    Row {
        id: hint
        objectName: "TransientHint"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 24
        spacing: 24
        Ornament { toLeft: true; length: 220; anchors.verticalCenter: parent.verticalCenter }
        StrongLabel { text: root.question; font: Type.strongTitle; color: Colours.goldBright }
        Ornament { length: 220; anchors.verticalCenter: parent.verticalCenter }
    }
    Item {
        id: those
        anchors { left: parent.left; right: newcomer.left; top: parent.top; bottom: parent.bottom; topMargin: 96; leftMargin: Space.margin; rightMargin: 100 }
    }
    Item {
        id: newcomer
        anchors { right: parent.right; rightMargin: 84 + (root.width - 1920) / 5; verticalCenter: parent.verticalCenter; verticalCenterOffset: 44 }
        width: root.place
        height: width * 430 / 300
        // Comes along the road.
        transform: Translate { id: way }
        onVisibleChanged: if (visible) coming.restart()
        NumberAnimation { id: coming; target: way; property: "x"; from: 500; to: 0; duration: Motion.calm; easing.type: Easing.OutCubic }
        SoftLight {
            z: -1
            anchors.centerIn: parent
            width: parent.width * 2.3
            height: parent.height * 1.8
            tint: Qt.alpha(Colours.lamp, 0.56)
            heart: 0.2
        }
    }
    Plate {
        anchors { horizontalCenter: newcomer.horizontalCenter; bottom: newcomer.top; bottomMargin: -14 }
        width: fresh.width + 56
        height: 58
        radius: 29
        border { width: 3; color: Colours.flame }
        Label { id: fresh; anchors.centerIn: parent; text: root.word; font: Type.heading; color: Colours.goldBright }
    }
    Rectangle {
        anchors { horizontalCenter: newcomer.horizontalCenter; top: newcomer.bottom; topMargin: 20 }
        width: refusal.width + 44
        height: 50
        radius: 25
        color: Colours.curtain
        Label { id: refusal; anchors.centerIn: parent; text: root.refusal }
    }
}
