import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The four figures of the line, each in the light that falls on its place. Their feet are their pivot.
Item {
    Repeater {
        model: 4
        Item {
            id: place
            required property int index
            /// Nobody stands here.
            property bool empty: true
            /// How often somebody was let go here: he settles.
            property int arrivals: 0
            onArrivalsChanged: settling.restart()
            readonly property real stature: index ? 1 : 1.25
            objectName: "BattleRole" + (index + 1)
            transformOrigin: Item.Bottom
            width: 320
            height: 320
            Picture { objectName: "light"; anchors.horizontalCenter: parent.horizontalCenter; y: parent.height - 566; sprite: "Teamform_img_lightbeam01.png" }
            SoftLight { visible: !place.empty; anchors.horizontalCenter: parent.horizontalCenter; y: parent.height - 24; width: 280 * place.stature; height: 48; tint: Colours.shadow }
            Picture {
                id: figure
                transformOrigin: Item.Bottom
                NumberAnimation { id: settling; target: figure; property: "scale"; from: 1.2; to: 1; duration: Motion.quick; easing.type: Easing.OutBack }
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                width: 320 * place.stature
                height: width
                ClipPlayer {}
            }
        }
    }
}
