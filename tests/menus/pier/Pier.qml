// Pier.scene
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

Item {
    Dusk { anchors.fill: parent }
    Item { objectName: "UICanvas"; anchors.fill: parent }
    Camera { objectName: "MainCamera" }
    Item { objectName: "AppContainer"; ApplicationLifetimeScope {} PierApplication {} }
}
