// Reef.scene: whoever goes there founders
import QtQuick
import Oathvane.Canvas

Item {
    Item { objectName: "UICanvas"; anchors.fill: parent }
    Camera { objectName: "MainCamera" }
    Item { objectName: "AppContainer"; ApplicationLifetimeScope {} ReefApplication {} }
}
