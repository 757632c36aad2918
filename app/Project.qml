// Project.scene
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// What stays loaded: the canvas above all scenes, the loading screen, music and the store.
Item {
    Item {
        objectName: "UICanvas"
        anchors.fill: parent

        Item { objectName: "Mask"; Node.active: false; Node.touch: Node.Solid; anchors.fill: parent }
        Item { objectName: "Stories"; anchors.fill: parent }
        Item { objectName: "EventPanel"; Node.active: false; Node.touch: Node.Solid; anchors.fill: parent }
        Loading { objectName: "LoadingImg"; Node.active: false }
    }
    // What comes above the scenes later on, made behind the first loading screen.
    Item {
        objectName: "PoolMount"
        Node.active: false
        PoolConfig {
            Pool { asset: "Stories.prefab"; preLoadCount: 1 }
            Pool { asset: "AwardUI.prefab"; preLoadCount: 1 }
            Pool { asset: "AlertSystem.prefab"; preLoadCount: 1 }
            Pool { asset: "MapMargin.prefab"; preLoadCount: 1 }
        }
    }
    Item { objectName: "Audio"; AudioManager {} }
    Item { objectName: "StoreAccountHelper"; StoreAccountHelper {} }
    Item { objectName: "Keys"; BackKey {} }
    Item { objectName: "App"; ApplicationLifetimeScope {} FrameworkApplication {} ProjectApplication {} }
}
