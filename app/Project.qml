// Project.scene
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import "../campaign"

/// What stays loaded: the canvas above all scenes, the loading screen, music and the store.
Item {
    Item {
        objectName: "UICanvas"
        anchors.fill: parent

        Item { objectName: "Mask"; Node.active: false; Node.touch: Node.Solid; anchors.fill: parent }
        Stories {}
        Item { objectName: "EventPanel"; Node.active: false; Node.touch: Node.Solid; anchors.fill: parent }
        Loading { objectName: "LoadingImg"; Node.active: false }
    }
    Item { objectName: "Audio"; AudioManager {} }
    Item { objectName: "StoreAccountHelper"; StoreAccountHelper {} }
    Item { objectName: "App"; ApplicationLifetimeScope {} FrameworkApplication {} ProjectApplication {} }
}
