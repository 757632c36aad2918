// CultivateUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// Medals of past journeys light lanterns in the talent trees: three that all heroes share, and one of each hero.
Item {
    id: root
    objectName: "CultivateUI"
    anchors.fill: parent

    // The wood at nightfall
    Rectangle { anchors.fill: parent; color: "#141a2e" }
    Item {
        x: parent.width / 2
        y: parent.height - 140
        scale: Math.max(parent.width / 1920, parent.height / 1080)
        Field { high: "#141a2e"; middle: "#3c3350"; low: "#a8684e"; sun: Qt.point(1020, 690); sunSize: 300; sunlight: "#f6b878"; glow: "#c0ffa860"
            Layer { name: "forest far"; at: Qt.point(0, 470) }
            Mist { home: 300; y: 690; width: 900; height: 110; tint: "#60ffc890" }
            Layer { name: "forest ground"; at: Qt.point(0, 782) }
        }
    }
    Rectangle { anchors.fill: parent; color: Colours.plumDeep; opacity: 0.35 }

    Item {
        objectName: "CurrencyPanel"
        anchors.fill: parent
        Item { objectName: "clickBK"; anchors.fill: parent; Button {} }
        Row {
            objectName: "tree"
            anchors.horizontalCenter: parent.horizontalCenter
            y: 140
            height: parent.height - 152
            spacing: 40
            TalentTree { objectName: "existence"; names: "exi1"; height: parent.height; tone: Colours.lanterns.living; links: Colours.links.living; title: qsTr("Living") }
            TalentTree { objectName: "battle"; names: "bat1"; height: parent.height; tone: Colours.lanterns.fighting; links: Colours.links.fighting; title: qsTr("Fighting") }
            TalentTree { objectName: "develop"; names: "dev1"; height: parent.height; tone: Colours.lanterns.trading; links: Colours.links.trading; title: qsTr("Trading") }
        }
    }

    Item {
        objectName: "ExclusivePanel"
        Node.active: false
        anchors.fill: parent
        Item { objectName: "clickBK"; anchors.fill: parent; Button {} }
        Banner { x: parent.width - 300; y: parent.height - 92; tall: 600; scale: 0.6 }
        // Trees of heroes come in beside the first child, which stays.
        Item {
            objectName: "tree"
            anchors.fill: parent
            Item { objectName: "ground" }
        }
        Item {
            objectName: "RoleHeadView"
            x: 56
            y: parent.height - 438
            Item {
                objectName: "Viewport"
                Row { objectName: "Content" }
            }
        }
    }

    BackArrow { objectName: "BackBtn"; x: Space.margin; y: Space.margin }

    Row {
        objectName: "Catalogue"
        anchors.horizontalCenter: parent.horizontalCenter
        y: 30
        spacing: 16
        // Only the open one bears its name.
        component Tab: Picture {
            property alias icon: sign.name
            property alias text: word.text
            width: word.Node.active ? 330 : 130
            height: 76
            AudioTrigger { id: paper; sound: "PageTurn" }
            Button { onClicked: paper.PlayBtnSound() }
            Row {
                anchors.centerIn: parent
                spacing: 14
                Icon { id: sign; anchors.verticalCenter: parent.verticalCenter; size: 44; tint: word.Node.active ? Colours.textLight : Colours.textMuted }
                Label { id: word; objectName: "Text"; anchors.verticalCenter: parent.verticalCenter; font: Type.heading }
            }
        }
        Tab { objectName: "Currency"; icon: "three-friends"; text: qsTr("For everyone") }
        Tab { objectName: "Exclusive"; icon: "person"; text: qsTr("Heroes") }
    }
    Plate {
        objectName: "medal"
        anchors { right: parent.right; rightMargin: Space.margin }
        y: Space.margin
        width: money.width + 116
        height: 72
        radius: 36
        Picture { x: 22; anchors.verticalCenter: parent.verticalCenter; width: 52; height: 52; sprite: "TalentIcon.spriteatlas[ribbon-medal]" }
        CountingLabel { id: money; objectName: "Money"; x: 86; anchors.verticalCenter: parent.verticalCenter }
    }

    TalentDetail { objectName: "DetailInfo"; Node.active: false }
}
