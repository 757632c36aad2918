import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Every part that screens are built from, in each of its states.
Item {
    id: page
    width: 1920
    height: 1080

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Colours.night }
            GradientStop { position: 0.6; color: Colours.dusk }
            GradientStop { position: 1; color: Colours.abyss }
        }
    }
    component Group: Column {
        property alias title: heading.text
        spacing: 16
        Label { id: heading; font: Type.strongBody; color: Colours.goldBright }
    }

    Group {
        x: 40
        y: 30
        title: qsTr("The next step")
        EmberButton { objectName: "Main"; width: 440; text: qsTr("Continue"); detail: qsTr("Day %1").arg(12) }
        EmberButton { objectName: "Ready"; width: 440; text: qsTr("End turn") }
        EmberButton { objectName: "Resting"; width: 440; text: qsTr("End turn"); interactable: false }
        EmberButton { objectName: "Quiet"; width: 440; height: 88; text: qsTr("New journey"); icon: "trail"; quiet: true }
    }
    Group {
        x: 40
        y: 590
        title: qsTr("Everything else to press")
        Row {
            spacing: 16
            GoldButton { objectName: "WithIcon"; text: qsTr("Settings"); icon: "cog" }
            GoldButton { objectName: "Off"; text: qsTr("Talents"); icon: "tree-branch"; interactable: false }
        }
        Row {
            spacing: 16
            IconButton { objectName: "Help"; icon: "help" }
            IconButton { objectName: "Deck"; icon: "card-pick" }
            IconButton { objectName: "Locked"; icon: "padlock"; interactable: false }
        }
        Row {
            spacing: 0
            TabButton { objectName: "Left"; text: qsTr("Cards"); icon: "card-pick"; chosen: true }
            TabButton { objectName: "Middle"; text: qsTr("Mates"); icon: "three-friends" }
        }
    }
    Group {
        x: 560
        y: 30
        title: qsTr("To set")
        SliderBar { objectName: "Low"; width: 400; value: 0.05 }
        SliderBar { objectName: "High"; width: 400; value: 0.7 }
        Row { spacing: 20
            Switch { objectName: "On"; chosen: true }
            Switch { objectName: "Off" }
        }
    }
    Group {
        x: 560
        y: 370
        title: qsTr("Roles")
        Row { spacing: 20
            LifeBar { share: 0.73; text: "58/80" }
            LifeBar { share: 0.55; text: "22/40"; ofFoe: true }
        }
        Row { spacing: 14
            PositionMark { text: "1" }
            PositionMark { text: "5"; ofFoe: true }
            PositionMark { ofAll: true }
            PositionMark { ofAll: true; ofFoe: true }
            CountBadge { text: "3" }
            CountBadge { text: "17" }
            ComboPips { filled: 2; total: 4; anchors.verticalCenter: parent.verticalCenter }
        }
        Row { spacing: 24
            CostBadge { text: "2" }
            CostBadge { text: "3"; affordable: false }
            Compass { size: 66 }
        }
    }
    Group {
        x: 560
        y: 690
        title: qsTr("Words")
        Motto {}
        Row { spacing: 18
            Ornament { toLeft: true; length: 120 }
            StrongLabel { text: qsTr("Your turn"); font: Type.strongLarge; color: Colours.goldBright }
            Ornament { length: 120 }
        }
        Row { spacing: 14
            Repeater {
                model: [Type.small, Type.body, Type.heading, Type.title, Type.large]
                Label { required property var modelData; text: "Aa永"; font: modelData }
            }
        }
    }
    Panel {
        x: 1180
        y: 30
        width: 700
        height: 460
        title: qsTr("A panel")
        RulesText {
            x: 30
            y: 20
            width: parent.width - 60
            height: 150
            rules: qsTr("Deals {hurt 12} damage to all enemies and sets each {hurt 3} {key Burning}\nRaises {guard 8} shield and heals {heal 6}")
        }
        EmberButton { objectName: "Take"; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 20 } width: 360; height: 92; text: qsTr("Take") }
    }
    KeywordBox {
        x: 1180
        y: 520
        title: qsTr("Burning")
        sprite: "RoleSkillIcon.spriteatlas[flame]"
        rules: qsTr("At the end of the round each layer deals {hurt 1} damage, then one goes out")
    }
    KeywordBox {
        x: 1540
        y: 520
        title: qsTr("Consume")
        icon: "card-burn"
        rules: qsTr("Leaves the deck when played, and comes back after the battle")
    }
    Row {
        x: 1180
        y: 790
        spacing: 14
        Repeater {
            model: 5
            Rectangle {
                required property int index
                width: 128
                height: 60
                radius: 10
                gradient: Gradient {
                    GradientStop { position: 0; color: Colours.rarityLight[index] }
                    GradientStop { position: 1; color: Colours.rarity[index] }
                }
                Label { anchors.centerIn: parent; color: Colours.ink; text: [qsTr("Common"), qsTr("Fine"), qsTr("Rare"), qsTr("Hidden"), qsTr("Storied")][index] }
            }
        }
    }
    Plate {
        x: 1180
        y: 880
        width: 330
        height: 150
        Label { anchors.centerIn: parent; text: qsTr("A plate, to touch") }
    }
    Parchment {
        x: 1530
        y: 880
        width: 350
        height: 150
        Label { anchors.centerIn: parent; text: qsTr("Parchment, to read"); color: Colours.ink }
    }
}
