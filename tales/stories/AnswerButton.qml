import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// One of the player's answers in a story. They come one after the other; the chosen one flashes.
ButtonFace {
    id: answer

    property int place: 0

    sound: "AnswerPick"
    width: parent.width
    height: 100
    radius: 20
    border { width: 3; color: Colours.goldBright }
    gradient: Gradient {
        GradientStop { position: 0; color: answer.pressed ? Colours.ember : Qt.lighter(Colours.plum, 1.4) }
        GradientStop { position: 1; color: answer.pressed ? Colours.emberDark : Colours.plumDeep }
    }
    transform: Translate { x: motion.way }

    ResponseButton { id: response; label: words }
    AnswerMotion { id: motion; button: response; whole: answer; place: answer.place; radius: answer.radius }
    SoftLight { z: -1; anchors.centerIn: parent; width: parent.width * 1.2; height: 240; tint: Colours.lampFaint; heart: 0.1 }
    Diamond { x: 34; anchors.verticalCenter: parent.verticalCenter; width: 24; height: 24; color: Colours.flame; border.color: Colours.goldBright }
    Label {
        id: words
        objectName: "Response Text"
        anchors { fill: parent; leftMargin: 84; rightMargin: 30 }
        verticalAlignment: Text.AlignVCenter
        font: Type.title
        fontSizeMode: Text.HorizontalFit
        minimumPixelSize: 26
        color: Colours.textLight
    }
}
