import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// One of the team, an item of the list in RoleDisplayUI. The one that is shown stands higher, in the light.
Item {
    id: root

    readonly property bool lit: !shade.Node.active

    width: 232
    height: 334

    SoftLight { visible: root.lit; x: -70; y: -50; width: 372; height: 470; tint: Colours.flame; heart: 0; opacity: 0.8 }
    Item {
        objectName: "BG"
        y: root.lit ? 6 : 24
        width: 232
        height: 310
        Behavior on y { NumberAnimation { duration: Motion.quick; easing.type: Easing.OutBack } }

        Picture {
            objectName: "PortraitBG"
            width: 232
            height: 300
            Picture { objectName: "Portrait"; x: 8; y: 8; width: 216; height: 284 }
            Item { objectName: "Icon" }      // the empty frame has it painted
        }
        Picture {
            objectName: "Type"
            x: 12
            y: 12
            width: Math.max(80, leaning.width + 60)     // also where nobody is
            height: 46
            Label { id: leaning; objectName: "Text"; x: 46; anchors.verticalCenter: parent.verticalCenter; font: Type.small }
        }
        Picture {
            objectName: "LevelBorder"
            y: 250
            width: 232
            height: 60
            Label {
                objectName: "RoleName"
                anchors.centerIn: parent
                width: Math.min(implicitWidth, 204)
                font: Type.heading
                fontSizeMode: Text.HorizontalFit
                minimumPixelSize: 22
            }
        }
        Item { objectName: "Selected"; Node.active: false; Button {} }
    }
    Rectangle { id: shade; objectName: "Mask"; y: 24; width: 232; height: 310; radius: 18; color: Qt.alpha(Colours.abyss, 0.5) }
    AudioTrigger { id: sound }
    Button { onClicked: sound.PlayBtnSound() }
}
