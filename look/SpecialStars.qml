import QtQuick

/// Combos on the way to a mate's special skill, a star for each; those that are done are lit. Stars that are made one by one go
/// into "Viewport/Content".
Item {
    id: root

    property int done
    property int needed

    implicitWidth: stars.width
    implicitHeight: 38

    Item {
        objectName: "Viewport"
        anchors.fill: parent
        Row {
            id: stars
            objectName: "Content"
            spacing: -8
            Repeater {
                model: root.needed
                SpecialStar { required property int index; lit: index < root.done }
            }
        }
    }
}
