// Island.scene
import QtQuick
import Oathvane.Canvas

Item {
    Rectangle { anchors.fill: parent; color: "#2f4a26" }
    Item { objectName: "UICanvas"; anchors.fill: parent }
    Camera { objectName: "MainCamera" }
    Item { objectName: "AppContainer"; ApplicationLifetimeScope {} IslandApplication {} }
}
