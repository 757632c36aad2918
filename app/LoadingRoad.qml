import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// What the loading screen shows: the road, how far the lantern has come on it, and something worth knowing.
Item {
    id: root

    property real progress: 0   ///< from 0 to 1
    readonly property Item filled: bar
    readonly property Text reached: percent
    readonly property Text told: tip

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Colours.night }
            GradientStop { position: 0.55; color: Colours.dusk }
            GradientStop { position: 1; color: Colours.abyss }
        }
    }
    Picture { anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: -40 } sprite: "Dusk.spriteatlas[ridge]" }
    Sparks { rate: 10; reach: 0.3 }

    Parchment {
        anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: -90 }
        width: tip.contentWidth + 120
        height: tip.height + 70
        Label {
            id: tip
            objectName: "TipsContent"
            anchors.centerIn: parent
            width: 1060
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.Wrap
            lineHeight: 1.2
            font: Type.heading
            color: Colours.inkSoft
        }
    }
    Rectangle {
        id: road
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 150 }
        width: 1100
        height: 22
        radius: 11
        color: Colours.plumDeep
        border { width: 2; color: Colours.goldLine }
        Item {
            anchors { fill: parent; margins: 4 }
            clip: true
            // It slides by its own width from one end of the road to the other.
            Item {
                id: bar
                objectName: "ProgressBar"
                width: parent.width
                height: parent.height
                Rectangle {
                    x: -parent.width / 2
                    width: parent.width
                    height: parent.height
                    radius: height / 2
                    gradient: Gradient {
                        orientation: Gradient.Horizontal
                        GradientStop { position: 0; color: Colours.emberDeep }
                        GradientStop { position: 1; color: Colours.flame }
                    }
                }
            }
        }
        Item {
            x: road.width * root.progress
            y: 11
            SoftLight { anchors.centerIn: parent; width: 190; height: 190; tint: Colours.lampFaint }
            Icon { x: -28; y: -74; name: "old-lantern"; size: 56; tint: Colours.goldBright }
        }
    }
    Label {
        id: percent
        objectName: "LoadingText"
        anchors { horizontalCenter: parent.horizontalCenter; top: road.bottom; topMargin: 20 }
        color: Colours.textMuted
    }
}
