import QtQuick
import Oathvane.Look

/// The talents of one hero. A further hero's tree is a short file with the colours of its light and leaves.
TalentTree {
    names: "talent"
    links: Colours.links.ofHeroes
    anchors.horizontalCenter: parent.horizontalCenter
    y: 150
    height: parent.height - 162
    columns: [0, -210, 210, 0, 0]
    rows: [0, 1, 1, 2, 3]
    needs: [[], [0], [0], [1, 2], [3]]
    spread: 400
    lantern: 150
}
