import QtQuick

/// A button with a price: what is offered, a word on what it brings, and what it costs. Of several, the one that is the next
/// step is `main` and burns like an `EmberButton`.
ButtonFace {
    id: root

    property bool main: false
    property string icon
    property alias text: title.text
    property alias detail: detail.text
    /// As it is written: "-60".
    property alias price: price.text
    property bool affordable: true
    /// Something else is the next step for now.
    property bool quiet: false
    readonly property bool glowing: main && interactable && !quiet

    implicitWidth: 560
    implicitHeight: main ? 128 : 104
    radius: 26
    border { width: main && !quiet ? 4 : 2; color: !interactable ? Colours.ash : main && !quiet ? Colours.goldBright : Colours.goldLine }
    gradient: Gradient {
        GradientStop { position: 0; color: root.glowing ? (root.pressed ? Colours.ember : Colours.emberBright) : root.main && !root.interactable ? Colours.ash : root.pressed ? Colours.plumPressed : Colours.plum }
        GradientStop { position: 1; color: root.glowing ? Colours.emberDark : Colours.plumDeep }
    }

    SoftLight {
        z: -1
        visible: root.glowing
        anchors.centerIn: parent
        width: parent.width * 1.3
        height: parent.height * 2.3
        tint: Qt.alpha(Colours.flame, 0.45)
        heart: 0
    }
    Icon {
        id: sign
        objectName: "icon"
        x: 26
        anchors.verticalCenter: parent.verticalCenter
        name: root.icon
        size: root.main ? 62 : 50
        tint: title.color
    }
    Column {
        x: sign.x + sign.width + 20
        width: price.x - x - Space.part
        anchors.verticalCenter: parent.verticalCenter
        Label {
            id: title
            objectName: "Text"
            width: parent.width
            font: root.main ? Type.strongTitle : Type.heading
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 22
            color: root.interactable ? Colours.textLight : Colours.textMuted
        }
        Label {
            id: detail
            objectName: "des"
            visible: text
            width: parent.width
            fontSizeMode: Text.HorizontalFit
            minimumPixelSize: 22
            color: root.glowing ? Colours.goldBright : Colours.textMuted
        }
    }
    Price {
        id: price
        visible: text
        x: visible ? parent.width - width - 26 : parent.width - 14
        anchors.verticalCenter: parent.verticalCenter
        layoutDirection: Qt.RightToLeft
        label.objectName: "count"
        color: !root.affordable ? Colours.lacking : root.interactable ? Colours.goldBright : Colours.textMuted
    }
}
