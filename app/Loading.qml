import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The loading screen: the road between two places, with a lantern that walks along it. What it shows is made when it is
/// shown first, since the game begins without it.
Rectangle {
    id: root

    Node.touch: Node.Solid
    anchors.fill: parent
    color: Colours.abyss

    LoadingGameobject {
        id: loading
        progressBar: road.item?.filled ?? null
        loadingText: road.item?.reached ?? null
        tipsContent: road.item?.told ?? null
    }
    Node.onActiveChanged: if (Node.active) road.active = true
    Loader {
        id: road
        anchors.fill: parent
        active: false
        source: "LoadingRoad.qml"
        onLoaded: item.progress = Qt.binding(() => loading.progress)
    }
}
