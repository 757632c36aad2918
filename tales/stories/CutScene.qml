import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The film of a cut-scene: one still melts into the next, and each moves a little while it lasts.
Item {
    id: root
    anchors.fill: parent
    clip: true

    Rectangle { anchors.fill: parent; color: Colours.abyss }
    component Film: Item {
        id: film
        property string sprite
        property string moves
        property real seconds: 1
        readonly property real closeness: moves === "closer" || moves === "back" ? 1.09 : 1.07
        anchors.fill: parent
        function show() {
            sprite = player.sprite
            moves = player.moves
            seconds = player.seconds
            z = 1
            appears.restart()
            travel.restart()
        }
        Picture {
            id: picture
            width: Math.max(parent.width, parent.height * 16 / 9)
            height: width * 9 / 16
            anchors { centerIn: parent; horizontalCenterOffset: way.offset }
            sprite: film.sprite
        }
        QtObject { id: way; property real offset: 0 }
        ParallelAnimation {
            id: travel
            NumberAnimation { target: picture; property: "scale"; duration: 1000 * film.seconds + 900; from: film.moves === "closer" ? 1 : film.closeness; to: film.moves === "back" ? 1 : film.closeness }
            NumberAnimation { target: way; property: "offset"; duration: 1000 * film.seconds + 900; from: film.moves === "left" ? 56 : film.moves === "right" ? -56 : 0; to: film.moves === "left" ? -56 : film.moves === "right" ? 56 : 0 }
        }
        NumberAnimation { id: appears; target: film; property: "opacity"; from: 0; to: 1; duration: 900; easing.type: Easing.InOutSine }
    }
    Film { id: one }
    Film { id: other }
    CutScenePlayer {
        id: player
        onStillChanged: {
            const next = one.z ? other : one, before = one.z ? one : other
            before.z = 0
            next.show()
        }
    }
}
