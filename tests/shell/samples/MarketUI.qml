// MarketUI.prefab
import QtQuick
import Oathvane.Canvas

Item {
    id: root
    objectName: "MarketUI"
    anchors.fill: parent
    Rectangle {
        id: stall
        anchors.centerIn: parent
        width: 900
        height: 500
        color: "#d8e8f0"
        Text { objectName: "Goods"; x: 30; y: 30; font.pixelSize: 40 }
        SampleButton { objectName: "Back"; x: 30; y: 400; text: "Back" }
    }
    StateAnimator {
        AnimatorState { name: "Open"; Track { target: stall; property: "opacity"; from: 0; to: 1; duration: 0.2 } }
    }
}
