import QtQuick
import QtQuick.Particles
import Oathvane.Canvas
import Oathvane.Look

/// Whose round begins, and how the battle ended. It lies below the figures, where no hand is then, so that one sees who
/// stands.
Item {
    id: root
    anchors.fill: parent

    BattleReport {
        id: report
        reportImage1: result; reportText1: result.word; winParticle: sparks; loseParticle: ash
        reportImage2: round; reportText2: round.word
    }
    component Strip: Picture {
        id: strip
        readonly property alias word: word
        y: parent.height - 304
        width: parent.width
        height: 240
        StrongLabel {
            id: word
            anchors { horizontalCenter: parent.horizontalCenter; horizontalCenterOffset: font.letterSpacing / 2 }
            font { family: Type.family; pixelSize: 96; bold: true; letterSpacing: isDense ? 24 : 10 }
        }
        Ornament { anchors { right: word.left; rightMargin: 36; verticalCenter: word.verticalCenter } toLeft: true; opacity: report.isOurs ? 1 : 0.45 }
        Ornament { anchors { left: word.right; leftMargin: 26; verticalCenter: word.verticalCenter } opacity: report.isOurs ? 1 : 0.45 }
    }

    // Sparks out of the evening for those who won, falling ash for those who lost.
    Sparks { id: sparks; objectName: "WinParticle"; Node.active: false; running: visible; rate: 46; reach: 0.35 }
    ParticleSystem {
        id: ash
        objectName: "LoseParticle"
        Node.active: false
        anchors.fill: parent
        running: visible
        ImageParticle { source: "qrc:///particleresources/glowdot.png"; color: "#60a8a4b0"; colorVariation: 0.05 }
        Emitter { width: root.width; y: Space.topBar; emitRate: 34; lifeSpan: 7000; size: 14; sizeVariation: 9; velocity: AngleDirection { angle: 98; angleVariation: 22; magnitude: 80; magnitudeVariation: 40 } }
    }
    Strip {
        id: result
        objectName: "ReportImage1"
        word { objectName: "ReportText1"; y: 36; color: report.isOurs ? Colours.banners.won : Colours.banners.lost }
        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            y: 166
            font: Type.heading
            color: Colours.textMuted
            text: !report.isOurs ? qsTr("In round %1").arg(report.rounds) : report.rounds === 1 ? qsTr("In a single round") : qsTr("After %1 rounds").arg(report.rounds)
        }
    }
    Strip {
        id: round
        objectName: "ReportImage2"
        word { objectName: "ReportText2"; y: 62; color: report.isOurs ? Colours.banners.ours : Colours.banners.theirs }
    }
}
