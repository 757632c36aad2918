// MapUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The borderland, and what one can do there today. Pins are the brightest thing; one that is pressed opens the quest panel.
Item {
    id: root
    objectName: "MapUI"
    anchors.fill: parent

    /// The quest panel is open, or on its way.
    property bool open: false
    /// The day of a champion: the sky burns.
    property bool burning: false
    /// Where the dots walk: from the camp to the place whose quest is shown.
    property alias camp: march.camp
    property alias chosen: march.chosen

    onOpenChanged: if (open) paper.PlayBtnSound()
    AudioTrigger { id: paper; sound: "PanelOpen" }

    Item {
        objectName: "Drag"
        anchors.fill: parent
        MapDrag {}
        // Evening comes from the edges; the last sun stands over the mountains.
        SoftLight { x: root.width * 0.04; y: -560; width: root.width * 0.92; height: 1240; tint: root.burning ? "#c8b8281c" : "#a8ffae62"; heart: 0 }
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                GradientStop { position: 0; color: Qt.alpha(Colours.nightfall, 0) }
                GradientStop { position: 0.6; color: root.burning ? Qt.alpha(Colours.nightfall, 0.44) : Qt.alpha(Colours.nightfall, 0) }
                GradientStop { position: 1; color: root.burning ? Qt.alpha(Colours.nightfall, 0.82) : Qt.alpha(Colours.nightfall, 0.53) }
            }
        }
        Rectangle {
            anchors.fill: parent
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0; color: "#90141226" }
                GradientStop { position: 0.2; color: "#00141226" }
                GradientStop { position: 0.8; color: "#001e1018" }
                GradientStop { position: 1; color: "#901e1018" }
            }
        }
    }
    Loader {        // ash in the wind
        active: root.burning
        y: root.height * 0.1
        width: parent.width
        height: root.height * 0.6
        sourceComponent: Particles {
            sprite: "Effect.spriteatlas[spark]"
            rate: 26
            seconds: -1
            lives: 5
            speed: 60
            direction: 30
            spread: 50
            from: 0.5
            to: 0.15
            vary: 0.5
            tint: "#ffa040"
            otherTint: "#ff5a2a"
            glowing: true
        }
    }
    Item {
        objectName: "Stage"
        anchors.fill: parent
        // With the panel open, all but the chosen place (z: 2) lies in the dusk.
        Rectangle { z: 1; anchors.fill: parent; color: Colours.plumDeep; opacity: root.open ? 0.5 : 0; Behavior on opacity { NumberAnimation { duration: 200 } } }
        March { id: march; z: 1; visible: root.open }
    }
    Item {
        objectName: "Bubble"
        anchors.fill: parent
        opacity: root.open ? 0 : 1
        Behavior on opacity { NumberAnimation { duration: 200 } }
        MapBubble {}
    }
    Crowns {
        x: (root.width - (root.open ? Space.panel + Space.margin : 0) - width) / 2
        y: Space.topBar
        Behavior on x { NumberAnimation { duration: 200; easing.type: Easing.OutCubic } }
    }
    Item { objectName: "Mask"; Node.active: false; anchors.fill: parent; Button {} BackKey {} }
    Item {
        objectName: "Quest"
        Node.active: false
        width: parent.width
        height: parent.height
        QuestPanel {
            id: panel
            x: parent.width - width - Space.margin
            y: Space.topBar + 20
            height: Math.min(930, parent.height - y - 26)
            pointsTo: march.chosen ? march.chosen.y + march.chosen.height / 2 - y : height / 2
        }
        // The arms of the crown that sent them hang from the page like a seal.
        Item { objectName: "Image"; Picture { objectName: "QuestCamp"; x: panel.x + panel.width - 106; y: panel.y + 384; width: 70; height: 80 } }
        EmberButton {
            objectName: "GotoBattle"
            x: panel.x + 12
            y: panel.y + panel.height - height - 14
            width: panel.width - 24
            height: 122
            icon: "crossed-swords"
            text: qsTr("To battle")
            detail: qsTr("It will take the day")
        }
    }
}
