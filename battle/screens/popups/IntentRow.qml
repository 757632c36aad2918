// IntentRow.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// One thing that a role is about to do, of the role popup: who, what, to whom.
Picture {
    objectName: "IntentRow"
    width: parent ? parent.width : 648
    height: 92

    component Head: Picture {
        anchors.verticalCenter: parent.verticalCenter
        width: 64
        height: 64
        StrongLabel { objectName: "Pos"; anchors { right: parent.right; bottom: parent.bottom; bottomMargin: -8 } font: Type.strongSmall }
    }
    Head { objectName: "Head0"; x: 16 }
    Icon { objectName: "Arrow"; x: 86; anchors.verticalCenter: parent.verticalCenter; name: "plain-arrow"; size: 32; tint: Colours.ink; rotation: -90 }
    Head { objectName: "Head1"; x: 124 }
    Picture { objectName: "Predict"; x: 204; anchors.verticalCenter: parent.verticalCenter; width: 52; height: 52 }
    StrongLabel { objectName: "Desc"; x: 272; width: parent.width - 290; anchors.verticalCenter: parent.verticalCenter; wrapMode: Text.Wrap; font: Type.strongBody }
}
