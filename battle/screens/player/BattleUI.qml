// BattleUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look
import "../cards"

/// The player's half of the battle: what there is to spend at the left, the hand, and the end of the turn at the right.
Item {
    id: root
    objectName: "BattleUI"
    anchors.fill: parent

    /// Where the controls stand, from the lower left or right corner. They slide in from below the screen.
    readonly property var stands: ({ Cost: [62, -186], Darw: [36, -340], Rage: [126, -344], Dis: [-230, -340], Consume: [-126, -340], Round: [-238, -170] })
    function standOf(name) { return Qt.point(stands[name][0] + (stands[name][0] < 0 ? width : 0), height + stands[name][1]) }

    // The ground fades into the dark on which the hand lies.
    Rectangle {
        visible: panel.Node.active
        anchors.bottom: parent.bottom
        width: parent.width
        height: 420
        gradient: Gradient {
            GradientStop { position: 0; color: "transparent" }
            GradientStop { position: 0.3; color: Qt.alpha(Colours.abyss, 0.5) }
            GradientStop { position: 1; color: Qt.alpha(Colours.abyss, 0.96) }
        }
    }
    ReportStrips { id: report; objectName: "BattleReport"; Node.active: false }

    Item {
        id: panel
        objectName: "PlayerControlPanel"
        anchors.fill: parent

        SkillList {
            id: hand
            skillLayout: layout; createPos: createPos; disPos: disPos; consumePos: consumePos; fromPos: from; toPos: to
            screenCenter: centre; eventPanel: events
            rage: rage; cost: cost; darwCardsBtn: draws; consumeCardsBtn: burnt; disCardsBtn: discards; roundEndBtn: endTurn
        }
        Repeater {
            model: Object.keys(root.stands)
            Item {
                id: ends
                required property string modelData
                readonly property point stand: root.standOf(modelData)
                Item { objectName: ends.modelData + "Start"; x: ends.stand.x; y: ends.stand.y + 400 }
                Item { objectName: ends.modelData + "End"; x: ends.stand.x; y: ends.stand.y }
            }
        }

        // ---- lower left: what there is to spend
        PileButton { id: draws; objectName: "DarwCardsBtn"; x: root.standOf("Darw").x; y: root.standOf("Darw").y; icon: "card-draw"; name: backToDraws.isSeen ? "" : qsTr("Draw") }
        Item {
            id: rage
            objectName: "Rage"
            x: root.standOf("Rage").x
            y: root.standOf("Rage").y
            width: 104
            height: 128
            readonly property bool full: sign.Node.active

            PlayerRage { progressbarFill: fill; rageImage: sign; rageFrame: glow; rageBg: ring; rageTxt: percent; ultimateSkillBtn: ultimate }
            SoftLight { id: glow; objectName: "RageFrame"; anchors.centerIn: ring; width: 280; height: 280; tint: Colours.lamp; heart: 0.3 }
            Picture { id: ring; objectName: "RageBg"; width: 104; height: 104 }
            Picture { id: fill; objectName: "ProgressbarFill"; visible: !rage.full; width: 104; height: 104; sprite: "Imgs.spriteatlas[Newbattle_img_board02_ultfull]" }
            Rectangle { visible: !rage.full; x: 19; y: 19; width: 66; height: 66; radius: 33; color: Colours.plumDeep }
            Picture { id: sign; objectName: "RageImage"; x: 26; y: 13; width: 52; height: 52; keepsShape: true }
            StrongLabel { id: percent; objectName: "RageTxt"; anchors.horizontalCenter: ring.horizontalCenter; y: rage.full ? 62 : 36; font: rage.full ? Type.strongSmall : Type.strongBody; color: "white" }
            Label { anchors.horizontalCenter: ring.horizontalCenter; y: 102; text: qsTr("Rage"); font: Type.small; color: rage.full ? Colours.goldBright : Colours.textMuted }
            Item { id: ultimate; objectName: "UltimateSkillBtn"; anchors.fill: parent; Button {} }
        }
        Picture {
            id: cost
            objectName: "Cost"
            x: root.standOf("Cost").x
            y: root.standOf("Cost").y
            width: 146
            height: 146
            sprite: "Imgs.spriteatlas[Newbattle_img_decoration_cost]"
            saturation: energy.energy > 0 ? 1 : 0.4

            CostSetup { id: energy; maxCost: most; curCost: now; hintText: hint }
            SoftLight { z: -1; anchors.centerIn: parent; width: 400; height: 400; tint: Colours.lampFaint; heart: 0.2; visible: energy.energy > 0 }
            Row {
                anchors { centerIn: parent; verticalCenterOffset: -2 }
                StrongLabel { id: now; objectName: "CurCost"; font: Type.strongBanner; color: "white" }
                StrongLabel { id: most; objectName: "MaxCost"; anchors.baseline: now.baseline; font: Type.strongTitle; color: Colours.goldBright }
            }
            StrongLabel { id: hint; objectName: "HintText"; x: -26; y: -194; text: qsTr("Not enough energy"); color: Colours.lacking }
        }

        // ---- lower right: what has been spent, and the end of the turn
        PileButton { id: discards; objectName: "DisCardsBtn"; x: root.standOf("Dis").x; y: root.standOf("Dis").y; icon: "card-discard"; name: backToDiscards.isSeen ? "" : qsTr("Discard") }
        PileButton { id: burnt; objectName: "ConsumeCardsBtn"; x: root.standOf("Consume").x; y: root.standOf("Consume").y; icon: "card-burn"; name: backToBurnt.isSeen ? "" : qsTr("Consume") }
        Item {
            id: endTurn
            objectName: "RoundEndBtn"
            x: root.standOf("Round").x
            y: root.standOf("Round").y
            width: 204
            height: 112
            EmberButton {
                anchors.fill: parent
                text: qsTr("End turn")
                glowing: interactable && (energy.energy === 0 || hand.count === 0)
            }
        }

        // ---- the hand, and where cards come from and go to
        Item { objectName: "SkillMask"; Node.active: false; Node.touch: Node.Solid; anchors.fill: parent }
        Item {
            id: layout
            objectName: "SkillLayout"
            x: parent.width / 2
            y: parent.height - 41
            // What stays in the hand makes way for whose turn it is.
            opacity: report.visible ? 0 : 1
            Behavior on opacity { NumberAnimation { duration: Motion.quick } }
        }
        Item {
            x: parent.width / 2
            y: parent.height - 41
            Item { id: from; objectName: "FromPos"; x: -600; y: -42 }
            Item { id: to; objectName: "ToPos"; x: 600; y: -42 }
        }
        Item { objectName: "PlayCardArea"; Node.active: false; width: parent.width; height: parent.height - 376; BtnPointerUltity {} }
        Item { id: createPos; objectName: "CreatePos"; x: draws.x + 46; y: draws.y + 50 }
        Item { id: disPos; objectName: "DisPos"; x: discards.x + 46; y: discards.y + 50 }
        Item { id: consumePos; objectName: "ConsumePos"; x: burnt.x + 46; y: burnt.y + 50 }
        // In front of the hand: whoever the card strikes stays in sight.
        Item { id: centre; objectName: "ScreenCenter"; x: parent.width / 2; y: parent.height - 200 }
        // Cards can't be caught while they move. All else can be pressed meanwhile.
        Item {
            id: events
            objectName: "EventPanel"
            Node.active: false
            Node.touch: Node.Solid
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            width: parent.width - 500
            height: 420
        }

        // ---- looking through a pile
        Item {
            id: viewer
            objectName: "CardsLayout"
            Node.active: false
            anchors.fill: parent

            ShowCards { cardList: cards }
            Curtain { color: Qt.alpha(Colours.abyss, 0.84) }
            StrongLabel {
                anchors.horizontalCenter: parent.horizontalCenter
                y: Space.topBar + 44
                font: Type.strongTitle
                color: Colours.goldBright
                text: backToDraws.Node.active ? qsTr("Draw pile") : backToDiscards.Node.active ? qsTr("Discard pile") : qsTr("Consumed cards")
            }
            Label {
                visible: (backToDraws.Node.active ? draws : backToDiscards.Node.active ? discards : burnt).count === 0
                anchors.centerIn: parent
                font: Type.heading
                color: Colours.textMuted
                text: qsTr("No cards here")
            }
            ScrollingCards {
                id: cards
                objectName: "CardList"
                x: 270
                y: Space.topBar + 116
                width: parent.width - 540
                height: parent.height - y
                cardScale: 0.9
                centred: true
            }
            component Return: Item {
                property PileButton of
                readonly property bool isSeen: viewer.Node.active && Node.active
                x: of.x
                y: of.y
                PileButton { objectName: "ReturnBtn"; icon: parent.of.icon; name: qsTr("Back") }
            }
            Return { id: backToDraws; objectName: "ReturnDraw"; of: draws }
            Return { id: backToDiscards; objectName: "ReturnDis"; of: discards }
            Return { id: backToBurnt; objectName: "ReturnConsume"; of: burnt }
        }
    }
    Item { objectName: "BattleMainPanel"; anchors.fill: parent }
}
