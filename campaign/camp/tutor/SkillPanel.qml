// SkillPanel.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Up to four skills of a mate. Those that wait for a higher level lie in the dark.
Item {
    id: root

    width: slots.width
    height: slots.height
    Grid {
        id: slots
        columns: 3
        spacing: 21
        Repeater {
            model: 4
            Item {
                id: slot
                required property int index
                objectName: "SkillIcon" + (index + 1)
                visible: icon.sprite || icon.implicitWidth      // most have three skills
                width: 156
                height: 156
                Button { id: touch }
                ButtonEvents {}
                SoftLight { id: glow; objectName: "OuterGlow"; Node.active: false; anchors.centerIn: parent; width: 270; height: 270; tint: Colours.flame; heart: 0.3 }
                Rectangle {
                    objectName: "Mask"
                    anchors.fill: parent
                    radius: 30
                    border { width: glow.Node.active ? 6 : 3; color: glow.Node.active ? Colours.flame : Colours.goldLine }
                    gradient: Gradient {
                        GradientStop { position: 0; color: Colours.plum }
                        GradientStop { position: 1; color: Colours.plumDeep }
                    }
                    Picture { id: icon; objectName: "SkillImage"; anchors { fill: parent; margins: 22 } keepsShape: true; }
                }
                Rectangle { objectName: "InActiveMask"; anchors.fill: parent; radius: 30; color: Colours.parchmentDeep; opacity: 0.62 }
            }
        }
    }
}
