import QtQuick

/// The next step: the widest and brightest thing on the screen, and the only one of its kind there.
/// `detail` says where it leads ("Chapter one · Day 12").
ButtonFace {
    id: root

    property string text
    property string detail
    property string icon
    readonly property alias label: word
    /// Something else is the next step for now: it looks like any other button.
    property bool quiet: false
    property bool glowing: interactable && !quiet

    implicitWidth: Math.max(280, words.width + 96)
    implicitHeight: detail ? 120 : 96
    radius: height / 2
    border { width: quiet ? 2 : 4; color: !interactable ? Colours.ash : quiet ? Colours.goldLine : Colours.goldBright }
    gradient: Gradient {
        GradientStop { position: 0; color: root.quiet ? (root.pressed ? Colours.plumPressed : Colours.plum) : !root.interactable ? Colours.ash : root.pressed ? Colours.ember : Colours.emberBright }
        GradientStop { position: 1; color: root.quiet || !root.interactable ? Colours.plumDeep : Colours.emberDark }
    }

    SoftLight {
        z: -1
        visible: root.glowing
        anchors.centerIn: parent
        width: parent.width * 1.35
        height: parent.height * 2.5
        tint: Colours.flame
        heart: 0
        SequentialAnimation on opacity {
            running: root.glowing
            loops: Animation.Infinite
            NumberAnimation { from: 0.32; to: 0.55; duration: Motion.breath / 2; easing.type: Easing.InOutSine }
            NumberAnimation { from: 0.55; to: 0.32; duration: Motion.breath / 2; easing.type: Easing.InOutSine }
        }
    }
    InnerLine {}
    Row {
        id: words
        anchors.centerIn: parent
        spacing: Space.part
        Icon {
            visible: root.icon
            anchors.verticalCenter: parent.verticalCenter
            name: root.icon
            size: root.quiet ? 40 : 46
        }
        Column {
            anchors.verticalCenter: parent.verticalCenter
            Label {
                id: word
                anchors.horizontalCenter: parent.horizontalCenter
                text: root.text
                font: root.quiet ? Type.heading : root.detail ? Type.strongLarge : Type.strongTitle
                color: !root.interactable ? Colours.textMuted : root.highlighted ? Colours.goldBright : Colours.textOnEmber
            }
            Label {
                visible: root.detail
                anchors.horizontalCenter: parent.horizontalCenter
                text: root.detail
                color: Colours.goldBright
            }
        }
    }
}
