// Nowhere.scene: its scope is missing
import QtQuick
import Oathvane.Canvas

Item {
    Item { objectName: "AppContainer"; IslandApplication {} }
}
