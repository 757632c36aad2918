// StoreCard.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import "../cards"

/// One of the trader's nine places: a card with its price, or what he hasn't unpacked yet.
Item {
    id: root
    objectName: "StoreCard"

    /// Which of the nine, from 0: the stall says where that is.
    property int place: 0
    readonly property bool hangs: place < 5
    /// How often the trader has brought new goods: each time the cards turn over, one after the other.
    property int deliveries: 0
    onDeliveriesChanged: turning.restart()
    readonly property bool isTakenDown: card.parent !== root
    onIsTakenDownChanged: if (parent?.sway) parent.sway(place)
    readonly property point middle: parent && parent.middleOf ? parent.middleOf(place) : Qt.point(0, 0)

    x: middle.x - width / 2
    y: middle.y - height / 2
    width: 258
    height: 370

    // No card, so it keeps dark: a bag on its peg, a chest on the counter. Touched, it shakes, and the trader says why.
    Item {
        id: closed
        objectName: "Lock"
        anchors.horizontalCenter: parent.horizontalCenter
        y: root.hangs ? 12 : parent.height + 12 - height
        width: root.hangs ? 216 : 252
        height: root.hangs ? 234 : 216
        SoftLight { visible: !root.hangs; x: -14; y: parent.height - 30; width: parent.width + 28; height: 46; tint: Colours.shadow }
        Picture { anchors.fill: parent; sprite: `Camp.spriteatlas[${root.hangs ? "bag" : "chest"}]`; tint: "#a08c94" }
        Label { objectName: "Text"; Node.active: false }
        AudioTrigger { id: rattle }
        Button { onClicked: { rattle.PlayBtnSound(); shaking.restart() } }
        transformOrigin: root.hangs ? Item.Top : Item.Bottom
        NumberAnimation { id: shaking; target: closed; property: "rotation"; from: root.hangs ? 7 : 3; to: 0; duration: 600; easing.type: Easing.OutElastic }
    }
    Item {
        id: card
        objectName: "Card"
        property bool affordable: true
        property bool sold: false
        property bool reduced: false
        width: 258
        height: 370
        transform: Rotation {
            id: turn
            origin { x: card.width / 2; y: card.height / 2 }
            axis { x: 0; y: 1; z: 0 }
        }
        SequentialAnimation {
            id: turning
            PropertyAction { target: turn; property: "angle"; value: 90 }
            PauseAnimation { duration: 60 * root.place }
            NumberAnimation { target: turn; property: "angle"; to: 0; duration: Motion.calm; easing.type: Easing.OutBack }
        }
        AudioTrigger { id: sound; sound: "CardUnpeg" }
        Button { id: touch; onClicked: sound.PlayBtnSound() }
        StoreCardBtn {}

        Item {
            objectName: "Display"
            anchors.fill: parent
            SoftLight { x: -26; y: 24; width: parent.width + 52; height: parent.height + 24; tint: Colours.shadow; heart: 0 }
            NewCard { id: face; anchors.centerIn: parent; scale: card.width / 300; Node.touch: Node.Through }
            // What can't be paid lies in the shade.
            Picture { visible: !card.affordable && !card.sold; anchors.centerIn: parent; scale: face.scale; sprite: face.shade; opacity: 0.6 }
            Plate {     // lies under the price, and shows once that has gone
                anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom; verticalCenterOffset: 12 }
                visible: card.sold
                width: gone.width + 44
                height: 50
                radius: 25
                border.color: Colours.ash
                Label { id: gone; anchors.centerIn: parent; text: qsTr("Sold"); color: Colours.textMuted }
            }
            PriceTag {
                objectName: "Price"
                anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.bottom; verticalCenterOffset: 12 }
                affordable: card.affordable
                reduced: card.reduced
            }
        }
        Item {
            objectName: "Discount"
            Node.active: false
            x: parent.width - 62
            y: 62
            width: 92
            height: 92
            Rectangle {
                objectName: "Tag"
                anchors.fill: parent
                radius: width / 2
                rotation: 12
                antialiasing: true
                border { width: 3; color: Colours.goldBright }
                gradient: Gradient {
                    GradientStop { position: 0; color: Qt.lighter(Colours.help, 1.2) }
                    GradientStop { position: 1; color: Qt.darker(Colours.help, 1.7) }
                }
                StrongLabel { objectName: "Text"; anchors.centerIn: parent; font: Type.strongHeading; color: "white" }
            }
        }
    }
}
