// MainScene.scene
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

Item {
    Item {
        objectName: "MainBG"
        anchors.fill: parent
        Dusk { anchors.fill: parent }
        BlurMaterial {}
    }
    Camera { objectName: "MainCamera" }
    Item { objectName: "UICanvas"; anchors.fill: parent }
    Item { objectName: "AppContainer"; MainLifetimeScope {} MainSceneApplication {} }
}
