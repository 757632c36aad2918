// MateInfoUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The three things that a mate does. What comes next lies on parchment, in the light; the others wait, with how far they
/// have come. `node` is put 300 to the right of the mate.
Item {
    id: root
    objectName: "MateInfoUI"
    anchors.fill: parent

    MateInfoUnit {
        id: unit
        head: head; name: name
        skillName: skill.title; skillIcon: skill.icon; skillDes: skill.words
        comboName: combo.title; comboIcon: combo.icon; comboCount: combo.count; comboDes: combo.words
        exComboName: exCombo.title; exComboIcon: exCombo.icon; exComboCount: exCombo.count; exComboDes: exCombo.words
    }
    HandRests { objectName: "mask"; panel: node; Button {} BackKey {} }

    /// One of the three: what it is called, how far it has come, what it does.
    component Deed: Rectangle {
        id: deed
        property alias title: title
        property alias icon: icon
        property alias count: count
        property alias words: words
        property string kind
        property Item progress      ///< beside the words that tell of it
        readonly property bool isNext: mark.Node.active

        objectName: kind + "bk"
        width: parent.width
        height: Math.max(104, column.height + 32)
        radius: Space.corner
        border { width: isNext ? 3 : 1.5; color: isNext ? Colours.flame : Qt.alpha(Colours.goldLine, 0.45) }
        gradient: Gradient {
            GradientStop { position: 0; color: deed.isNext ? Colours.parchment : Colours.plumPressed }
            GradientStop { position: 1; color: deed.isNext ? Colours.parchmentDeep : Colours.plumDeep }
        }
        Rectangle {
            x: 16
            y: 16
            width: 72
            height: 72
            radius: 14
            color: Colours.plum
            border { width: 2; color: Colours.goldLine }
            Picture { id: icon; objectName: "Icon"; anchors { fill: parent; margins: 8 } keepsShape: true }
        }
        Column {
            id: column
            x: 106
            y: 14
            width: parent.width - 126
            spacing: 2
            Label { id: title; objectName: "Name"; font: Type.strongHeading; color: deed.isNext ? Colours.ink : Colours.textLight }
            Row {
                visible: deed.progress !== null
                height: 40
                spacing: 12
                data: deed.progress ? [deed.progress, count] : [count]
            }
            RulesText { id: words; objectName: "Des"; width: parent.width; horizontalAlignment: Text.AlignLeft; fontSizeMode: Text.FixedSize; lineHeight: 1.02; onDark: !deed.isNext }
        }
        RulesText {
            id: count
            objectName: "Count"
            anchors.verticalCenter: parent ? parent.verticalCenter : undefined
            fontSizeMode: Text.FixedSize
            onDark: !deed.isNext
            color: deed.isNext ? Colours.inkSoft : Colours.goldBright
        }
        Item {
            objectName: deed.kind
            anchors.fill: parent
            Rectangle {
                id: mark
                objectName: "choise"
                Node.active: false
                anchors { right: parent.right; rightMargin: 18; verticalCenter: parent.top; verticalCenterOffset: 2 }
                width: word.width + 36
                height: 40
                radius: 20
                border { width: 2; color: Colours.goldBright }
                gradient: Gradient { GradientStop { position: 0; color: Colours.emberBright } GradientStop { position: 1; color: Colours.emberDark } }
                StrongLabel { id: word; anchors.centerIn: parent; font: Type.strongSmall; text: qsTr("Next"); color: "white" }
            }
        }
    }

    Item {
        id: node
        objectName: "node"

        Plate {
            id: board
            x: -168
            y: Math.max(Space.topBar + Space.group + 16 - node.y, 120 - height)
            width: 660
            height: 102 + rows.height + 18
            radius: 22
            border.width: 3

            Tail { y: -board.y - 140; rotation: 90; lineWidth: 3; fill: Colours.plumPressed }
            Picture { id: head; objectName: "Head"; x: 26; y: 14; width: 76; height: 76 }
            StrongLabel { id: name; objectName: "Name"; x: 116; y: 28; font: Type.strongTitle; color: Colours.goldBright }
        }
        Column {
            id: rows
            x: board.x + 16
            y: board.y + 102
            width: board.width - 32
            spacing: 12
            Deed { id: skill; kind: "skill" }
            Deed {
                id: combo
                kind: "combo"
                progress: ComboMeter { anchors.verticalCenter: parent ? parent.verticalCenter : undefined; done: unit.combos; needed: unit.combosNeeded; numbered: false }
            }
            Deed {
                id: exCombo
                kind: "excombo"
                progress: SpecialStars { anchors.verticalCenter: parent ? parent.verticalCenter : undefined; done: unit.specials; needed: unit.specialsNeeded }
            }
        }
    }
}
