// CalendarCell.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// One day, as a small picture of its evening: who comes, stands at the tents. The champion's day takes what is left of its
/// row, up to all of it.
Item {
    id: day
    objectName: "CalendarCell"

    /// How many days stand before it.
    property int place
    property bool past: false
    property bool now: false
    readonly property bool chosen: light.Node.active
    readonly property bool boss: warning.Node.active
    readonly property bool roomy: !boss || width > 600
    readonly property color shade: past ? "#70686c" : "white"

    component Visitor: Picture {
        property Item flag
        property string mood
        visible: flag.Node.active
        width: 0.8 * height
        height: parent.stature
        sprite: visible ? `Speaker.spriteatlas[${flag.objectName}_${mood}]` : ""
        tint: parent.shade
        // So much smaller than drawn, it needs steps between.
        layer.enabled: visible
        layer.smooth: true
        layer.mipmap: true
        layer.textureSize: Qt.size(320, 400)
    }

    width: boss ? 1280 - place % 3 * 430.7 : 416.7
    height: 234

    SoftLight { id: light; objectName: "HighLightBoard"; Node.active: false; z: -1; anchors.centerIn: parent; width: parent.width * 1.4; height: parent.height * 1.8; tint: Colours.flame; heart: 0 }
    // Its own lines meet those of its neighbours between the days.
    Picture {
        objectName: "BG"
        // The champion's day ends its row: no neighbour, no line.
        anchors { fill: parent; margins: -7; rightMargin: day.boss ? 0 : -7 }
        sprite: "Calendar.spriteatlas[lines]"
        Rectangle {
            anchors { fill: parent; margins: 7; rightMargin: day.boss ? 0 : 7 }
            clip: true
            gradient: Gradient {
                GradientStop { position: 0; color: day.past ? "#1a1620" : day.boss ? "#2a1420" : Colours.night }
                GradientStop { position: 0.55; color: day.past ? "#262130" : day.boss ? "#7a2c30" : Colours.dusk }
                GradientStop { position: 1; color: day.past ? "#3c3238" : day.boss ? "#d9653a" : Colours.afterglow }
            }
            SoftLight { visible: !day.past; x: parent.width / 2 - width / 2; y: -20; width: day.boss ? 1100 : 440; height: 360; tint: day.chosen ? "#ffe2b0" : day.boss ? "#c0ffa060" : "#70ffc890"; heart: 0.5; Behavior on tint { ColorAnimation { duration: Motion.quick } } }
            Picture { x: day.boss ? -560 : -1180 - (day.place + 1) % 3 * 200; y: 152; sprite: "Dusk.spriteatlas[hills near]"; tint: day.shade }
            Picture { visible: day.roomy; x: 14; y: 92; width: 130; height: 130; sprite: "Camp.spriteatlas[doctor's tent]"; tint: day.shade }
            Row {
                visible: day.roomy
                readonly property color shade: day.shade
                readonly property int many: [doctor, trader, tutor, mercenary].filter(flag => flag.Node.active).length
                readonly property real stature: many > 3 ? 170 : 206
                x: day.boss ? 130 : 128 + (day.width - 128 - width) / 2
                anchors.bottom: parent.bottom
                spacing: many > 2 ? -76 : -34
                Visitor { flag: doctor; mood: "weary" }
                Visitor { flag: trader; mood: "glad" }
                Visitor { flag: tutor; mood: "stern" }
                Visitor { flag: mercenary; mood: "sly" }
            }
            // Nobody knows yet who it will be: the horned one stands for all champions.
            Row {
                visible: day.boss
                anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: day.roomy ? 190 : 0; bottom: parent.bottom; bottomMargin: 4 }
                spacing: -24
                Repeater {
                    model: !day.boss ? [] : day.width > 1000 ? ["Conscript", "Minotaur", "Conscript"] : day.width > 600 ? ["Minotaur", "Conscript"] : ["Minotaur"]
                    Picture { required property string modelData; width: modelData === "Minotaur" ? 222 : 160; height: width; anchors.bottom: parent ? parent.bottom : undefined; mirrored: true; sprite: `Figure.spriteatlas[${modelData}]` }
                }
            }
        }
    }
    // The frame; its outer edge, in the colour of the board, rounds the corners of the picture.
    Rectangle { anchors { fill: parent; margins: -6 } color: "transparent"; radius: 18; border { width: 8; color: day.chosen ? "transparent" : "#231925" } }
    Rectangle { anchors.fill: parent; color: "transparent"; radius: 12; border { width: day.chosen ? 5 : 2; color: day.chosen ? Colours.goldBright : day.past ? Colours.ash : Colours.goldLine } }
    Picture { x: 14; y: 14; width: date.implicitWidth + 36; height: 54; opacity: board.opacity }       // under the date
    Item {
        id: board
        objectName: "DataBoard"
        anchors.fill: parent
        // Today and the champion's day call.
        Rectangle {
            visible: (day.now || day.boss) && !day.past
            x: 14
            y: 14
            width: date.implicitWidth + 36
            height: 54
            radius: 12
            border { width: 2; color: Colours.goldBright }
            gradient: Gradient {
                GradientStop { position: 0; color: Colours.emberBright }
                GradientStop { position: 1; color: Colours.emberDark }
            }
        }
        Label { id: date; objectName: "Date"; x: 32; y: 22; font: Type.heading; color: day.past ? Colours.textDisabled : Colours.textOnEmber }
        Rectangle {
            id: warning
            objectName: "BossWarning"
            Node.active: false
            x: parent.width - 90
            y: 14
            width: 76
            height: 76
            radius: 38
            color: Colours.emberDark
            border { width: 3; color: Colours.goldBright }
            Picture { anchors.centerIn: parent; width: 52; height: 52; sprite: "Map.spriteatlas[Newmission_img_missionicon_decisivebattle01]" }
        }
        // Switched by the view; the figures above follow them.
        Item { id: doctor; objectName: "Doctor"; Node.active: false }
        Item { id: trader; objectName: "Trader"; Node.active: false }
        Item { id: tutor; objectName: "Tutor"; Node.active: false }
        Item { id: mercenary; objectName: "Mercenary"; Node.active: false }
    }
    Item { anchors.fill: parent; Toggle { onClicked: paper.PlayBtnSound() } }
    AudioTrigger { id: paper }
}
