// Fog.scene: its canvas is missing
import QtQuick
import Oathvane.Canvas

Item {
    Item { objectName: "AppContainer"; ApplicationLifetimeScope {} IslandApplication {} }
}
