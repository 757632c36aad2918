import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// What the talent does now and at its next level, and the price of that in medals.
Item {
    id: root

    property int level: 0
    property int levels: 1
    property bool blocked: false    ///< a talent before it is missing
    property point tail: Qt.point(0, 62)    ///< what points to the talent
    readonly property bool tooDear: !pay.interactable

    width: 590
    // At the foot of the screen it keeps a distance from the edge.
    height: board.height + 14
    transformOrigin: Item.TopLeft

    // It opens out of its tail.
    transform: Scale { id: size; origin.x: root.tail.x; origin.y: root.tail.y }
    onVisibleChanged: if (visible) opening.restart()
    ParallelAnimation {
        id: opening
        NumberAnimation { target: size; properties: "xScale,yScale"; from: 0.9; to: 1; duration: Motion.quick; easing.type: Easing.OutBack }
        NumberAnimation { target: root; property: "opacity"; from: 0; to: 1; duration: Motion.quick }
    }

    SoftLight { anchors { fill: parent; margins: -70 } tint: Colours.shadow; heart: 0.1 }
    Plate {
        id: board
        width: parent.width
        height: words.height + (pay.Node.active ? 168 : 56)
        radius: 20
        border { width: 3; color: root.blocked ? Colours.ashLine : Colours.goldBright }
    }
    // Points to the talent; turned round when that lies at the right.
    Item {
        objectName: "hand"
        x: root.tail.x
        y: root.tail.y
        Tail { rotation: 90; line: root.blocked ? Colours.ashLine : Colours.goldBright; lineWidth: 3; fill: Colours.plum }
    }
    Picture {
        objectName: "BK"
        x: 12
        y: 12
        width: parent.width - 24
        height: words.height + 32

        // On the parchment itself, levels that are reached would look empty.
        Plate { anchors { fill: stars; margins: -4; leftMargin: -10; rightMargin: -10 } radius: height / 2 }
        Row {
            id: stars
            objectName: "stars"
            anchors { right: parent.right; rightMargin: 18 }
            y: 19
            Repeater {
                model: 5
                Picture {
                    required property int index
                    readonly property bool next: index === root.level && !root.blocked
                    objectName: `star (${index})`
                    Node.active: index < root.levels
                    width: 34
                    height: 34
                    sprite: "Look.spriteatlas[level]"
                    tint: index < root.level ? Colours.stars.reached : next ? Colours.stars.next : Colours.stars.ahead
                    Picture { anchors.fill: parent; sprite: "Look.spriteatlas[level rim]"; tint: index < root.level || parent.next ? Colours.emberDeep : Colours.parchmentLine }
                }
            }
        }
    }
    Column {
        id: words
        x: 34
        y: 26
        width: parent.width - 68
        spacing: 6
        Item {
            objectName: "Image"
            width: parent.width
            height: 52
            StrongLabel {
                objectName: "Text"
                width: parent.width - root.levels * 34 - 8
                height: parent.height - 6
                verticalAlignment: Text.AlignVCenter
                font: Type.strongHeading
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 22
                color: Colours.ink
            }
        }
        component Heading: Label { font: Type.strongSmall; color: Colours.ember }
        component Effect: Label { width: words.width; wrapMode: Text.Wrap; color: Colours.inkSoft; bottomPadding: 8 }
        Heading { objectName: "Level1" }
        Effect { objectName: "Effect1" }
        Heading { objectName: "Level2"; text: qsTr("Next level") }
        Effect { objectName: "Effect2"; color: Colours.ink; font: Type.strongBody }
    }
    EmberButton {
        id: pay
        objectName: "Unlock"
        sound: "TalentLearn"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: board.bottom; bottomMargin: 16 }
        width: parent.width - 32
        ButtonEvents {}
        Row {
            anchors.centerIn: parent
            spacing: 14
            Label { anchors.verticalCenter: parent.verticalCenter; text: qsTr("Learn"); font: Type.title; color: root.tooDear ? Colours.textMuted : Colours.textOnEmber }
            Picture { anchors.verticalCenter: parent.verticalCenter; width: 46; height: 46; sprite: "TalentIcon.spriteatlas[ribbon-medal]" }
            StrongLabel { objectName: "Text"; anchors.verticalCenter: parent.verticalCenter; font: Type.strongTitle; color: root.tooDear ? Colours.lacking : "white" }
        }
    }
}
