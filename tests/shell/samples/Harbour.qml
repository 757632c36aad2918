// Harbour.scene
import QtQuick
import Oathvane.Canvas

Item {
    Rectangle { anchors.fill: parent; color: "#16324a" }
    Item { objectName: "UICanvas"; anchors.fill: parent }
    Camera { objectName: "MainCamera" }
    Item { objectName: "AppContainer"; ApplicationLifetimeScope {} HarbourApplication {} }
}
