import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import Oathvane.Scenery

/// Thanks, by the fire: the heroes have come together once more.
Item {
    id: root
    anchors.fill: parent
    Node.touch: Node.Solid

    /// Somebody at the last fire
    component Host: Standing {
        property real at        ///< from the fire
        x: root.width / 2 + at
        y: root.height - 186 + Math.abs(at) * 0.02
        mirrored: at > 0
    }

    Evening { anchors.fill: parent; light: 0.8 }
    SoftLight { x: root.width / 2 - 1100; y: root.height - 900; width: 2200; height: 1400; tint: "#a0ff9a4a"; heart: 0.1 }
    Host { at: -760; sprite: "Hero.spriteatlas[Osier]"; size: 0.62 }
    Host { at: -330; sprite: "Hero.spriteatlas[Clare]"; size: 0.66 }
    Host { at: 330; sprite: "Hero.spriteatlas[Tallow]"; size: 0.64 }
    Host { at: 700; sprite: "RolePortrait.spriteatlas[Minstrel]"; size: 0.78 }
    Fire { x: root.width / 2; y: root.height - 170; size: 220; reach: 640 }
    Sparks { rate: 22; reach: 0.3 }
    Rectangle {
        width: root.width
        height: 420
        gradient: Gradient {
            GradientStop { position: 0; color: "#e0100c14" }
            GradientStop { position: 1; color: "#00100c14" }
        }
    }
    StrongLabel { anchors.horizontalCenter: parent.horizontalCenter; y: 64; text: qsTr("Thank you for carrying the banner"); font: Type.strongBanner; color: Colours.goldBright }
    Label { anchors.horizontalCenter: parent.horizontalCenter; y: 176; text: qsTr("The fire is kept burning. Come back whenever you like."); font: Type.heading }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: root.height - 134
        spacing: Space.group
        GoldButton { objectName: "linkBtn"; height: 96; padding: 44; text: qsTr("Tell others about it") }
        EmberButton { objectName: "backBtn"; width: 460; text: qsTr("To the main menu") }
    }
}
