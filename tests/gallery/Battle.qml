import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// What battles tell about a role, its talents and its relics.
Item {
    id: page
    width: 1920
    height: 1080

    component Group: Column {
        property alias title: heading.text
        spacing: 20
        Label { id: heading; font: Type.strongBody; color: Colours.goldBright }
    }

    Dusk { anchors.fill: parent; withPeople: false; withBanner: false }
    Group {
        x: 40
        y: 40
        title: qsTr("What it will do next")
        Grid {
            columns: 3
            spacing: 20
            Intent { deed: "attack"; value: "21"; position: "1" }
            Intent { deed: "attack"; value: "5x3"; position: "4"; ofFoe: true }
            Intent { deed: "attackdebuff"; value: "8-12"; position: "2" }
            Intent { deed: "shield"; value: "4"; position: "1" }
            Intent { deed: "buff"; ofAll: true; ofFoe: true }
            Intent { deed: "cure"; value: "6"; ofAll: true }
        }
    }
    Group {
        x: 40
        y: 300
        title: qsTr("How far its combo has come")
        Repeater {
            model: [[4, 7, 2, 2], [3, 3, 0, 2], [0, 3, 1, 3]]
            Row {
                required property var modelData
                spacing: 16
                ComboMeter { done: modelData[0]; needed: modelData[1] }
                SpecialStars { done: modelData[2]; needed: modelData[3] }
                ComboMeter { done: modelData[0]; needed: modelData[1]; numbered: false }
            }
        }
    }
    Group {
        x: 40
        y: 560
        title: qsTr("Life and shield")
        Row {
            spacing: 60
            LifeBar { share: 0.8; text: "58/72"; ShieldBadge { x: parent.width - 36; y: -13; text: "12" } }
            LifeBar { share: 0.67; text: "64/95"; ofFoe: true; ShieldBadge { x: parent.width - 36; y: -13; text: "108" } }
        }
    }
    Group {
        x: 40
        y: 720
        title: qsTr("Relics")
        Row {
            spacing: 14
            RelicIcon { sprite: "RelicIcon.spriteatlas[lantern-flame]" }
            RelicIcon { sprite: "RelicIcon.spriteatlas[ringing-bell]"; text: "6" }
            RelicIcon { sprite: "RelicIcon.spriteatlas[horseshoe]"; text: "12/12" }
            RelicIcon { sprite: "RelicIcon.spriteatlas[hourglass]"; text: "0" }
            RelicIcon {}
        }
    }
    Group {
        x: 760
        y: 40
        title: qsTr("Talents")
        Item { width: 1; height: 190 }
        Row {
            spacing: 15
            TalentSlot { icon: "star-swirl" }
            TalentSlot { icon: "life-tap"; held: true }
            TalentSlot {
                id: middle
                icon: "spears"
                TalentDesc {
                    x: middle.width / 2 - width / 2
                    name: qsTr("Still Standing")
                    text: qsTr("After a battle won with less than half her hit points, she heals 7")
                    level: 2
                    levels: 3
                }
            }
            TalentSlot { icon: "lantern-flame" }
            TalentSlot { icon: "star-medal"; learned: false }
        }
    }
    // Strong words have to stay legible on both grounds.
    Repeater {
        model: 2
        Rectangle {
            id: ground
            required property int index
            x: 1400
            y: 40 + index * 500
            width: 480
            height: 480
            color: index ? Colours.parchment : Colours.plumDeep
            Column {
                x: 24
                y: 16
                Repeater {
                    model: [Type.strongSmall, Type.strongBody, Type.strongHeading, Type.strongTitle, Type.strongLarge, Type.strongBanner]
                    Row {
                        id: line
                        required property var modelData
                        spacing: 20
                        StrongLabel { font: line.modelData; color: ground.index ? Colours.ink : Colours.goldBright; text: qsTr("Border") }
                        StrongLabel { font: line.modelData; color: ground.index ? Colours.ink : Colours.goldBright; text: "1/88" }
                    }
                }
            }
        }
    }
}
