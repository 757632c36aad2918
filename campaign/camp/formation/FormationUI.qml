// FormationUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import "../cards"

/// Who stands in the line, and where. The figures themselves stand in the scene, each in its light: "team".
Item {
    id: root
    objectName: "FormationUI"
    anchors.fill: parent

    /// Nobody travels with the banner but its leader.
    property bool isAlone: false
    /// Where all feet stand: on the ground of the scene, whatever the shape of the screen.
    readonly property real ground: height / 2 + 72 * width / 1920

    /// A place of the line, from the sky to the feet, and the life of who stands there.
    component Place: Item {
        id: place
        property int number
        width: 380
        height: 500
        transformOrigin: Item.Bottom
        PointerUltity {}
        TeamRoleUnit {}
        Picture {
            id: empty
            objectName: "Image"
            anchors.horizontalCenter: parent.horizontalCenter
            y: parent.height - 56
            width: 300
            height: 88
            sprite: "Effect.spriteatlas[ring]"
            tint: Colours.goldBright
            Picture {
                anchors.horizontalCenter: parent.horizontalCenter
                width: 110
                height: 110
                keepsShape: true
                sprite: "Effect.spriteatlas[sink]"
                tint: Colours.goldBright
                SequentialAnimation on y {
                    loops: Animation.Infinite
                    NumberAnimation { from: -224; to: -206; duration: Motion.breath / 2; easing.type: Easing.InOutSine }
                    NumberAnimation { from: -206; to: -224; duration: Motion.breath / 2; easing.type: Easing.InOutSine }
                }
            }
        }
        PositionMark { anchors.horizontalCenter: parent.horizontalCenter; y: parent.height + 22; text: place.number; scale: 1.6; visible: empty.opacity }
        Item {
            objectName: "HpBorad"
            Node.touch: Node.Through
            x: 60
            y: parent.height + 20
            width: parent.width - 120
            height: 44
            LifeBar { objectName: "Slider"; x: 20; width: parent.width - 20; height: 44; share: life.value; Slider { id: life; interactable: false } }
            StrongLabel { objectName: "Value"; anchors.centerIn: parent; anchors.horizontalCenterOffset: 10; font: Type.strongHeading; color: "white" }
            PositionMark { x: -2; anchors.verticalCenter: parent.verticalCenter; text: place.number; scale: 1.6 }
        }
    }
    /// One of the six who travel with the banner.
    component BoxPlace: Item {
        id: slot
        width: 250
        height: 358
        // Who stands in the line lies lower and dimmer.
        NewCard {
            id: card
            x: (parent.width - width) / 2
            y: (parent.height - height) / 2 + (fielded.Node.active ? 30 : 0)
            scale: parent.width / width
        }
        Picture {
            visible: fielded.Node.active || fallen.Node.active
            Node.touch: Node.Through
            width: 250
            height: 358
            y: fielded.Node.active ? 30 : 0
            sprite: "Card.spriteatlas[Mask_Role]"
            opacity: card.opacity * (fallen.Node.active ? 0.9 : 0.6)
        }
        // Stands in the line already.
        Mark { id: fielded; objectName: "ImageIn"; icon: "flying-flag"; color: Colours.emberDeep }
        // Fallen: the camp can help, the line can't.
        Mark { id: fallen; objectName: "Image"; icon: "death-skull"; color: Colours.harm; border.color: Colours.harmLine }
    }
    component Mark: Rectangle {
        property alias icon: sign.name
        Node.touch: Node.Through
        anchors.horizontalCenter: parent.horizontalCenter
        y: 84
        width: 92
        height: 92
        radius: 46
        border { width: 3; color: Colours.goldBright }
        Icon { id: sign; anchors.centerIn: parent; size: 60 }
    }

    Item {
        objectName: "roledisplaylist"
        anchors.fill: parent
        Place { objectName: "pos4"; number: 4; x: root.width * 0.125 - width / 2; y: root.ground - height }
        Place { objectName: "pos3"; number: 3; x: root.width * 0.365 - width / 2; y: root.ground - height }
        Place { objectName: "pos2"; number: 2; x: root.width * 0.605 - width / 2; y: root.ground - height }
        Place { objectName: "pos1"; number: 1; x: root.width * 0.855 - width / 2; y: root.ground - height }
    }
    Item {
        objectName: "Scroll View"
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: 376
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.alpha(Colours.plumDeep, 0) }
                GradientStop { position: 0.2; color: Qt.alpha(Colours.plumDeep, 0.82) }
                GradientStop { position: 1; color: Colours.plumDeep }
            }
        }
        Item { id: line; objectName: "line"; x: Space.margin; width: parent.width - 380 - x }
        Label {
            visible: root.isAlone
            anchors { horizontalCenter: line.horizontalCenter; verticalCenter: parent.verticalCenter }
            text: qsTr("Nobody travels with you yet. The mercenary may know somebody.")
            font: Type.heading
            color: Colours.textMuted
        }
        ScrollArea {
            x: line.x - 24
            width: line.width + 24
            height: parent.height
            vertical: false
            horizontal: true
            Row {
                objectName: "Content"
                x: 24
                y: 2
                spacing: line.width / 6 - 250
                Repeater {
                    model: 6
                    BoxPlace { required property int index; objectName: `SelectCard (${index})` }
                }
            }
        }
        Item { objectName: "boxck"; anchors.fill: parent; PointerUltity { onlyForDrags: true } }
        // Who is carried, a little larger and leaning to where he goes
        Picture {
            id: carried
            objectName: "move"
            Node.touch: Node.Through
            x: -2300
            width: 300
            height: 300
            scale: 1.2
            property real before: x
            property real lean: 6
            onXChanged: {
                const way = x - before
                if (Math.abs(way) > 2) lean = way > 0 ? 6 : -6
                before = x
            }
            rotation: lean
            Behavior on rotation { NumberAnimation { duration: Motion.quick } }
            DragUnit {}
            ClipPlayer {}
        }
    }
    Label {
        visible: !root.isAlone
        anchors { right: ok.right; bottom: ok.top; bottomMargin: 18 }
        width: ok.width
        horizontalAlignment: Text.AlignHCenter
        wrapMode: Text.Wrap
        text: qsTr("Drag those you want into the light")
        color: Colours.textMuted
    }
    EmberButton {
        id: ok
        objectName: "Button"
        anchors { right: parent.right; rightMargin: Space.margin; bottom: parent.bottom; bottomMargin: Space.margin }
        width: 300
        height: 112
        text: qsTr("Ready")
    }
}
