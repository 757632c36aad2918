import QtQuick
import Oathvane.Canvas

/// What a role will do next, over its head: the deed, how much, and whom it is for: one position, or all. The end of the plate
/// has the colour of the side that is meant, blue yours and red theirs.
Plate {
    id: root

    property string deed        ///< "attack", "shield", "cure", "buff", "debuff", "attackdebuff" …
    property alias value: value.text
    property alias position: position.text
    property bool ofFoe: false
    property bool ofAll: false
    property int rank: 1        ///< of the enemy who is meant: 1 common, 2 elite, 3 boss
    readonly property string board: `Zhishiqi.spriteatlas[Newnewbattle_img_targetboard_${ofFoe ? "enemy0" + rank : "friend"}]`

    width: line.width + 12
    height: 54
    radius: height / 2

    Picture {
        objectName: "PredictBk"
        anchors { fill: parent; margins: 3 }
        sprite: "Look.spriteatlas[side light]"
        tint: root.ofFoe ? Colours.foe : Colours.guard
    }
    Row {
        id: line
        x: 3
        anchors.verticalCenter: parent.verticalCenter
        spacing: 5
        Picture {
            objectName: "PredictImg"
            width: 48
            height: 48
            sprite: root.deed ? `PublicIcon.spriteatlas[Newbattle_img_behavior_${root.deed}]` : ""
        }
        StrongLabel {
            id: value
            objectName: "Value"
            visible: text
            anchors.verticalCenter: parent.verticalCenter
            font: Type.strongHeading
        }
        Item {
            width: 42
            height: 42
            anchors.verticalCenter: parent.verticalCenter
            Picture {
                objectName: "PosBk"
                Node.active: !root.ofAll
                sprite: root.board
                StrongLabel {
                    id: position
                    objectName: "Pos"
                    anchors.centerIn: parent
                    font: Type.strongSmall
                    color: root.ofFoe ? "white" : Colours.ink
                }
            }
            // Four small ones; all look like the first.
            Item {
                objectName: "PosAllBk"
                Node.active: root.ofAll
                anchors.fill: parent
                Picture { id: first; x: 9.5; width: 23; height: 23; sprite: root.board }
                Repeater {
                    model: [[19, 9.5], [9.5, 19], [0, 9.5]]
                    Picture { required property var modelData; x: modelData[0]; y: modelData[1]; width: 23; height: 23; sprite: first.sprite }
                }
            }
        }
    }
}
