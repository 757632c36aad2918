// Nowhere.scene: its scope is missing
import QtQuick
import Oathvane.Canvas

Item {
    Item { Purse {} }
    Item { objectName: "AppContainer"; IslandApplication {} }
}
