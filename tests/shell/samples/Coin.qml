// Coin.prefab
import QtQuick
import Oathvane.Canvas

Rectangle {
    objectName: "Coin"
    width: 60
    height: 60
    radius: 30
    color: "#ffd860"
    Purse {}
}
