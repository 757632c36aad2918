// World.scene
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// The borderland, seen from above, and the camp in it. The camp is seen while the map's camera is off.
Item {
    World {
        camera: mapCamera
        // Where the chart ends while a place makes room for its quest, the land goes on in the dark.
        Rectangle {
            x: chart.x - chart.width / 2
            y: chart.y - chart.height / 2
            width: 2 * chart.width
            height: 2 * chart.height
            gradient: Gradient {
                orientation: Gradient.Horizontal
                GradientStop { position: 0.25; color: "#1e2440" }
                GradientStop { position: 0.75; color: "#52242e" }
            }
        }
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
    // What the camp will need
    Item {
        objectName: "PoolMount"
        Node.active: false
        PoolConfig {
            Pool { asset: "NewCampClerk.prefab"; preLoadCount: 1 }
            Pool { asset: "NewCampDoctor.prefab"; preLoadCount: 1 }
            Pool { asset: "NewCampMercenary.prefab"; preLoadCount: 1 }
            Pool { asset: "NewCampTrader.prefab"; preLoadCount: 1 }
            Pool { asset: "NewCampTutor.prefab"; preLoadCount: 1 }
            Pool { asset: "StoreCard.prefab"; preLoadCount: 9 }
            Pool { asset: "MatePrefab.prefab"; preLoadCount: 3 }
            Pool { asset: "CampRoleIcon.prefab"; preLoadCount: 7 }
            Pool { asset: "SkillPanel.prefab"; preLoadCount: 1 }
            Pool { asset: "AttrPanel.prefab"; preLoadCount: 1 }
        }
    }
    Item { objectName: "AppContainer"; WorldLifetimeScope {} WorldApplication {} }
}
