import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Parts of stories and rewards: who speaks, who listens, what is won.
Item {
    width: 1920
    height: 1080

    Dusk { anchors.fill: parent; withPeople: false; withBanner: false }
    Banner { x: 760; y: 800; tall: 520; scale: 1.2 }
    Banner { x: 700; y: 800; tall: 300; scale: 0.8; toLeft: true }
    Rays { x: 1000; y: 760; reach: 460 }
    Standing { x: 1000; y: 960; sprite: "RolePortrait.spriteatlas[Wolf]"; size: 0.6 }
    Bust { x: 20; anchors.bottom: parent.bottom; sprite: "Speaker.spriteatlas[Clare_calm]"; listening: true }
    Bust { x: 1260; anchors.bottom: parent.bottom; sprite: "Speaker.spriteatlas[Gatekeeper_stern]"; mirrored: true }
}
