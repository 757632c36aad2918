// MainScene.scene
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

Item {
    Dusk { objectName: "MainBG"; anchors.fill: parent }
    Camera { objectName: "MainCamera" }
    Item { objectName: "UICanvas"; anchors.fill: parent }
    Item { objectName: "AppContainer"; MainLifetimeScope {} MainSceneApplication {} }
}
