import QtQuick
import Oathvane.Canvas

/// The ridge at dusk, between the two realms: behind logo, login and main menu. Fills screens of any shape.
Item {
    id: root

    property bool withPeople: true
    property bool withBanner: true
    property real bannerAt: 960     ///< on the ridge, of 1920
    /// Before, there is only the land under the sky: a first picture that is quickly drawn.
    property bool alight: true

    component Art: Picture {
        property string name
        sprite: `Dusk.spriteatlas[${name}]`
    }
    /// Land across the whole screen; on a long one it goes on mirrored at both ends.
    component Range: Art {
        id: range
        x: -240
        Art { x: -width; name: range.name; mirrored: true }
        Art { x: width; name: range.name; mirrored: true }
    }
    component Drifting: Art {
        id: cloud
        property real home
        name: "cloud"
        opacity: 0.55
        SequentialAnimation on x {
            loops: Animation.Infinite
            NumberAnimation { from: cloud.home; to: cloud.home + 90; duration: 50000; easing.type: Easing.InOutSine }
            NumberAnimation { from: cloud.home + 90; to: cloud.home; duration: 50000; easing.type: Easing.InOutSine }
        }
    }
    /// Feet on the ridge: `at` is where, `stature` how tall.
    component Traveller: Art {
        property point at
        property real stature: 0.7
        width: 320 * stature
        height: 340 * stature
        x: at.x - 120 * stature
        y: at.y - 322 * stature
    }

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Colours.night }
            GradientStop { position: 0.36; color: Colours.dusk }
            GradientStop { position: 0.62; color: Colours.afterglow }
        }
    }
    Item {
        id: stage
        width: 1920
        height: 1080
        anchors.horizontalCenter: parent.horizontalCenter
        anchors.bottom: parent.bottom

        Loader {
            active: root.alight
            sourceComponent: Item {
                SoftLight { x: 60; y: -310; width: 1800; height: 1800; tint: "#99e2946a"; heart: 0.2 }
                SoftLight { x: 540; y: 170; width: 840; height: 840; tint: "#e6ffd9a0"; heart: 0.2 }
                Rectangle {
                    x: 760
                    y: 390
                    width: 400
                    height: 400
                    radius: 200
                    gradient: Gradient {
                        GradientStop { position: 0; color: "#fff0cf" }
                        GradientStop { position: 1; color: "#f2a65e" }
                    }
                }
                Drifting { home: 30; y: 292 }
                Drifting { home: 430; y: 462; scale: 0.8; opacity: 0.7 }
                Drifting { home: 1320; y: 242; scale: 1.1 }
                Drifting { home: 1050; y: 532; scale: 0.7; opacity: 0.7 }
                Art { name: "realm of lanterns"; x: 220; y: 310 }
                Art { name: "realm of torches"; x: 1450; y: 310 }
                Art {
                    name: "birds"
                    y: 400
                    NumberAnimation on x { from: 700; to: 1000; duration: 90000; loops: Animation.Infinite }
                }
            }
        }
        Range { name: "hills far"; y: 540 }
        Range { name: "hills middle"; y: 660 }
        Range { name: "hills near"; y: 740 }
        Rectangle { x: -stage.x; y: 998; width: root.width; height: 82; color: "#5a4250" }
        Art { name: "ridge"; x: -360; y: 720 }

        Loader {
            active: root.withBanner
            sourceComponent: Banner { x: root.bannerAt; y: 750 + Math.abs(x - 960) / 10 }     // the ridge falls to both sides
        }
        Loader {
            active: root.withPeople
            sourceComponent: Item {
                Traveller { name: "bearer"; at: Qt.point(1010, 745); stature: 0.8 }
                Traveller { name: "wolf"; at: Qt.point(840, 772); stature: 0.46 }
                Traveller { id: mage; name: "mage"; at: Qt.point(710, 788) }
                Traveller { name: "swordsman"; at: Qt.point(560, 794) }
                Traveller { name: "archer"; at: Qt.point(1210, 770) }
                Rectangle {
                    x: mage.x + 16
                    y: mage.y + 31
                    width: 15
                    height: 22
                    radius: 5
                    color: "#fff2c8"
                    Rectangle { y: -3; width: 15; height: 6; radius: 2; color: Colours.wood }
                    SoftLight {
                        z: -1
                        anchors.centerIn: parent
                        width: 210
                        height: 210
                        tint: "#ffd070"
                        SequentialAnimation on opacity {
                            loops: Animation.Infinite
                            NumberAnimation { to: 0.8; duration: 700; easing.type: Easing.InOutSine }
                            NumberAnimation { to: 1; duration: 900; easing.type: Easing.InOutSine }
                        }
                    }
                }
            }
        }
        Loader {
            active: root.alight
            sourceComponent: Item {
                Traveller { name: "spears"; at: Qt.point(1770, 888); stature: 0.6 }
                Art { name: "tattered banner"; x: 50; y: 712; brightness: 0.55 }
            }
        }
    }
    Loader {
        anchors.fill: parent
        active: root.alight
        Component.onCompleted: setSource("Sparks.qml", { rate: 14, reach: 0.2 })
    }
}
