// A full screen, and how it goes out
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

Item {
    id: sky
    objectName: "SkyUI"
    anchors.fill: parent
    Rectangle { anchors.fill: parent; color: "#804080c0" }
    Label { objectName: "Name"; x: 60; y: 60; font: Type.banner }
    StateAnimator { AnimatorState { name: "Close"; Track { target: sky; property: "opacity"; from: 1; to: 0; duration: 0.3 } } }
    AnimatorMono {}
}
