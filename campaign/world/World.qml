// World.scene
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// The borderland, seen from above, and the camp in it. The camp is seen while the map's camera is off.
Item {
    World {
        camera: mapCamera
        Chart { id: chart }
        Rectangle { x: chart.x; y: chart.y; width: chart.width; height: chart.height; color: Colours.haze }
        ChartLife { x: chart.x; y: chart.y }
    }
    World {
        camera: campCamera
        Camp { objectName: "NewCampBK" }
        // Where the team is put in line
        Forest { objectName: "Forest"; Node.active: false }
        Team { objectName: "team"; Node.active: false }
    }
    // Over the camp and the land before the mountains, where the first quests are
    Camera { id: mapCamera; objectName: "MainCamera"; position: Qt.vector3d(0, 0.955, -10) }
    Camera { id: campCamera; objectName: "CampCamera"; Node.active: !mapCamera.Node.active }
    Item { objectName: "UICanvas"; anchors.fill: parent }
    Item { objectName: "AppContainer"; WorldLifetimeScope {} WorldApplication {} }
}
