// CampRoleUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// The team at drill: who they are, and what they can do.
Item {
    id: root
    objectName: "CampRoleUI"
    anchors.fill: parent

    // The camp behind lies in the dark.
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#a0181426" }
            GradientStop { position: 0.6; color: "#a0181220" }
            GradientStop { position: 1; color: Qt.alpha(Colours.abyss, 0.94) }
        }
    }
    SoftLight { x: portrait.x - width / 2; y: portrait.y - height + 60; width: 960; height: 820; tint: "#c0ffa850"; heart: 0.1 }
    Standing {
        id: portrait
        objectName: "Portrait"
        // The next one steps in from the left; the light is there first.
        x: board.x / 2 - 110
        transform: Translate { id: step }
        Connections { target: portrait.picture; function onSpriteChanged() { steppingIn.restart() } }
        ParallelAnimation {
            id: steppingIn
            NumberAnimation { target: step; property: "x"; from: -60; to: 0; duration: Motion.calm; easing.type: Easing.OutCubic }
            NumberAnimation { target: portrait.picture; property: "opacity"; from: 0; to: 1; duration: Motion.calm }
        }
        y: roles.y - 22
        size: Math.min(1, (roles.y - Space.topBar - 12) / Math.max(704, picture.implicitHeight))
    }

    // One for each who travels with the banner; the one shown stands in the light.
    Row {
        id: roles
        objectName: "RoleListContent"
        x: Space.margin
        anchors { bottom: parent.bottom; bottomMargin: Space.margin }
        spacing: 12
        /// Seven have room: the leader and six mates.
        readonly property real cell: (board.x - Space.margin - Space.group - 6 * 12) / 7
    }

    Panel {
        id: board
        objectName: "LevelUpPanel"
        anchors { right: parent.right; rightMargin: Space.margin; bottom: parent.bottom; bottomMargin: Space.margin }
        width: 600
        height: skills.Node.active ? skills.y + skills.height + 46 : 296

        // Who
        Item {
            x: 30
            y: 24
            width: parent.width - 60
            height: 96
            Picture { id: kind; objectName: "RoleTypeIcon"; y: 12; width: 72; height: 72; }
            Label { objectName: "RoleName"; x: title.text ? 88 : 0; y: title.text ? 0 : 16; font: Type.strongLarge; color: Colours.ink }
            Label { id: title; objectName: "RoleTypeValue"; x: 88; y: 58; font: Type.body; color: Colours.marksOnPaper.key }
            Plate {
                objectName: "LevelDetailNormal"
                anchors.right: parent.right
                y: 12
                width: level.width + 44
                height: 68
                radius: 34
                Row {
                    id: level
                    anchors.centerIn: parent
                    spacing: 12
                    Label { text: qsTr("Level"); font: Type.heading; anchors.verticalCenter: parent.verticalCenter }
                    StrongLabel { objectName: "LevelValue"; font: Type.strongTitle; color: Colours.goldBright; anchors.verticalCenter: parent.verticalCenter }
                }
            }
        }
        Column {
            objectName: "LevelDetailSpecial"
            Node.active: false
            anchors { right: parent.right; rightMargin: 30 }
            y: 34
            StrongLabel { objectName: "LevelValue"; anchors.right: parent.right; font: Type.strongTitle; color: Colours.ink }
            Label { objectName: "CulValue"; anchors.right: parent.right; color: Colours.marksOnPaper.heal }
        }
        Rectangle { x: 30; y: 134; width: parent.width - 60; height: 2; color: Colours.parchmentLine }

        // What they have
        Item {
            objectName: "AttrContent"
            x: 30
            y: 152
            width: parent.width - 60
            height: 100
        }
        Rectangle { visible: skills.Node.active; x: 30; y: 268; width: parent.width - 60; height: 2; color: Colours.parchmentLine }

        // What they can do. A leader has none of this, and the panel is lower.
        Item {
            id: skills
            objectName: "SkillContent"
            anchors.horizontalCenter: parent.horizontalCenter
            y: 296
            width: childrenRect.width
            height: childrenRect.height
        }

        // Part of the board's contract, without a purpose: nobody rises on a journey.
        Item { objectName: "LevelUpGlow"; Node.active: false }
        Item { objectName: "LevelUpBtn"; Node.active: false; Button {} Label { objectName: "LevelUpCost" } }
    }

    // While a skill is held: what it does.
    Plate {
        objectName: "SkillDesc"
        Node.active: false
        Node.touch: Node.Through
        x: board.x - width - 14
        y: board.y + 150
        width: 420
        height: page.y + page.height + 6
        Label { objectName: "Title"; x: 20; y: 10; font: Type.heading; color: Colours.goldBright }
        Parchment {
            id: page
            x: 6
            y: 60
            width: parent.width - 12
            height: rules.implicitHeight + 28
            RulesText { id: rules; objectName: "Desc"; x: 16; y: 12; width: parent.width - 32; horizontalAlignment: Text.AlignLeft; fontSizeMode: Text.FixedSize }
        }
    }
}
