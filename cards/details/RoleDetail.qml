// RoleDetail.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// A mate's hit points and its three skills, beside its card.
Plate {
    id: root
    objectName: "RoleDetail"
    width: 540
    height: column.height + 32

    component Part: Column {
        property alias icon: picture
        property alias name: title
        property alias desc: words
        property alias count: counter
        property alias choise: chosen
        width: parent.width
        spacing: 4
        Item {
            width: parent.width
            height: 46
            Rectangle { id: chosen; visible: false; anchors.fill: parent }
            Rectangle { width: 44; height: 44; radius: 8; color: Colours.plumPressed; border.color: Colours.goldLine
                Picture { id: picture; anchors { fill: parent; margins: 4 } keepsShape: true }
            }
            Label { id: title; x: 56; anchors.verticalCenter: parent.verticalCenter; font: Type.strongBody; color: Colours.goldBright }
        }
        RulesText { id: counter; visible: text; width: parent.width; font: Type.body; fontSizeMode: Text.FixedSize; horizontalAlignment: Text.AlignLeft; onDark: true }
        RulesText { id: words; width: parent.width; font: Type.body; fontSizeMode: Text.FixedSize; horizontalAlignment: Text.AlignLeft; onDark: true }
    }
    SetRoleDetail {
        hpBar: life; hpText: life.label; injuryMask: injured
        skillIcon: common.icon; skillName: common.name; skillDesc: common.desc; skillChoise: common.choise
        comboIcon: combo.icon; comboName: combo.name; comboDesc: combo.desc; comboCount: combo.count; comboChoise: combo.choise
        exComboIcon: special.icon; exComboName: special.name; exComboDesc: special.desc; exComboCount: special.count; exComboChoise: special.choise
    }
    Column {
        id: column
        x: 20
        y: 16
        width: parent.width - 40
        spacing: 14
        Item {
            width: parent.width
            height: 40
            LifeBar { id: life; objectName: "hpBar"; width: parent.width; height: 40; label.objectName: "hpText" }
            Item { id: injured; objectName: "injuryMask"; anchors.fill: parent
                Rectangle { anchors.fill: parent; radius: 20; color: "transparent"; border { width: 3; color: Colours.harmLine } }
            }
        }
        Part { id: common }
        Part { id: combo }
        Part { id: special }
    }
}
