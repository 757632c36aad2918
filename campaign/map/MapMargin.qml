// MapMargin.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The chart is a scroll: where it ends, its roller comes into view for a moment.
Item {
    id: root
    objectName: "MapMargin"
    anchors { fill: parent; topMargin: Space.topBar }
    Node.touch: Node.Through

    /// The upper edge; the others are turned.
    component Edge: Item {
        property bool upright: false
        anchors.centerIn: parent
        width: upright ? root.height : root.width
        height: upright ? root.width : root.height
        clip: true
        Item {
            id: roller
            y: -130
            width: parent.width
            Rectangle {
                y: 40
                width: parent.width
                height: 80
                gradient: Gradient {
                    GradientStop { position: 0; color: Colours.shadow }
                    GradientStop { position: 1; color: "transparent" }
                }
            }
            Rectangle {
                width: parent.width
                height: 48
                border { width: 2; color: Colours.ink }
                gradient: Gradient {
                    GradientStop { position: 0; color: Colours.parchmentLine }
                    GradientStop { position: 0.5; color: Colours.parchment }
                    GradientStop { position: 1; color: Colours.inkSoft }
                }
            }
        }
        FeedbackPlayer {
            SoundStep { sound: "ChartEnd" }
            ChangeStep { target: roller; property: "y"; from: -130; to: -10; duration: 0.22; easing.type: Easing.OutCubic }
            ChangeStep { after: 0.36; target: roller; property: "y"; from: -10; to: -130; duration: 0.3; easing.type: Easing.InCubic }
        }
    }

    Edge { objectName: "top" }
    Edge { objectName: "bottom"; rotation: 180 }
    Edge { objectName: "left"; rotation: -90; upright: true }
    Edge { objectName: "right"; rotation: 90; upright: true }
}
