import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import "../tales"

/// One answer to somebody by the road. What it costs and gives stands below it; the sign tells the kind of it from afar.
Item {
    id: answer
    objectName: "Answer"

    /// "silver", "fight", "life", "relic", "card", "mate", or none of them: words only.
    property string kind
    /// Of the companion who makes it possible
    property string face
    /// The card or the companion without which it can't be given
    property string lacks
    property int place
    readonly property bool special: specialFace.Node.active
    readonly property bool open: special ? specialFace.interactable : normalFace.interactable
    readonly property var look: ({
        silver: ["two-coins", Colours.rarity[4]], fight: ["crossed-swords", Colours.attack], life: ["health-normal", Colours.help],
        relic: ["gem-pendant", Colours.curse], card: ["card-pick", Colours.guard], mate: ["three-friends", Colours.rarity[2]]
    })[kind] ?? ["talk", Colours.goldLine]
    readonly property color tone: face ? Colours.rarity[2] : look[1]

    component Face: ButtonFace {
        sound: "AnswerPick"
        anchors.fill: parent
        opacity: 1
        radius: 20
        border { width: 2; color: interactable ? Colours.goldLine : Colours.ash }
        gradient: Gradient {
            GradientStop { position: 0; color: !answer.open ? Colours.plumPressed : pressed ? Colours.ember : answer.special ? Qt.lighter(Colours.plum, 1.4) : Colours.plum }
            GradientStop { position: 1; color: Colours.plumDeep }
        }
        // The low sun reaches the near end.
        Rectangle {
            visible: answer.open
            anchors { fill: parent; margins: 3 }
            radius: 17
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: Qt.alpha(Colours.flame, 0.35) }
                GradientStop { position: 0.5; color: Qt.alpha(Colours.flame, 0) }
            }
        }
    }

    width: parent ? parent.width : 0
    height: 122
    ResponseButton { id: response; label: says }

    SoftLight {
        visible: answer.special && answer.open
        anchors.centerIn: parent
        width: parent.width * 1.12
        height: parent.height * 2.1
        tint: Colours.lampFaint
        heart: 0.1
    }
    Face { id: normalFace; objectName: "NormalType" }
    Face {
        id: specialFace
        objectName: "SpecialType"
        Node.active: false
        border { width: 3; color: interactable ? Colours.goldBright : Colours.ash }
    }
    AnswerMotion { id: motion; button: response; whole: answer; place: answer.place; radius: 20 }
    Rectangle {
        x: 18
        anchors.verticalCenter: parent.verticalCenter
        width: 84
        height: 84
        radius: 42
        border { width: 3; color: answer.open ? Colours.goldBright : Colours.ashLine }
        gradient: Gradient {
            GradientStop { position: 0; color: answer.open ? Qt.lighter(answer.tone, 1.25) : Colours.ash }
            GradientStop { position: 1; color: answer.open ? Qt.darker(answer.tone, 1.7) : Colours.plumDeep }
        }
        Icon {
            anchors.centerIn: parent
            size: 56
            name: answer.open ? answer.look[0] : "padlock"
            sprite: answer.open && answer.face ? answer.face : `Glyph.spriteatlas[${name}]`
            tint: !answer.open ? Colours.ashLine : answer.face ? "white" : Colours.textLight
        }
    }
    // Brighter under an answer whose outcome is told.
    Picture {
        objectName: "UnderLine"
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom }
        opacity: answer.open ? 1 : 0
    }
    Column {
        x: 124
        width: parent.width - x - (tag.Node.active ? tag.width + 40 : 28)
        anchors.verticalCenter: parent.verticalCenter
        spacing: 4
        Label {
            id: says
            objectName: "Response Text"
            width: parent.width
            font: Type.title
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 26
            color: answer.open ? Colours.textOnEmber : Colours.textDisabled
        }
        RulesText {
            objectName: "EffectDesc"
            visible: text
            width: parent.width
            onDark: true
            horizontalAlignment: Text.AlignLeft
            fontSizeMode: Text.HorizontalFit
            opacity: answer.open ? 1 : 0.6
        }
    }
    Plate {
        id: tag
        objectName: "PreviewBtn"
        Node.active: false
        Node.touch: Node.Through
        anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
        width: rare.implicitWidth + 40
        height: 48
        radius: 24
        border.color: Colours.goldBright
        Button {}
        Label { id: rare; objectName: "Text"; anchors.centerIn: parent; font: Type.strongBody; color: Colours.goldBright; text: answer.lacks || qsTr("Special") }
    }
    transform: Translate { x: motion.way }
}
