// RoleUIUnit.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// What is told around a role of the battle. The item's place is where its feet stand: above the figure lies what it will do
/// next, below its feet life and buffs. The figure itself belongs to the landscape.
Item {
    id: root
    objectName: "RoleUIUnit"

    property real magnification: 1      ///< of the landscape
    property int buffs: 0               ///< cells shown: they stand in the middle

    readonly property bool ofFoe: unit.place > 4
    readonly property real stature: unit.stature * magnification
    /// Intents stand on one line; only who is larger lifts theirs.
    readonly property real head: Math.max(232 * magnification, stature * unit.reach)

    RoleUIUnit {
        id: unit
        hpMark: hurt; hpProgressBar: life; buffContent: cells; selectPredict: select; battleRole: feet; shield: shield
        predictionBtn: intentButton; buffBtn: buffButton; positionTag: tag; position: number; predictionObj: intent
    }
    Item { id: feet; objectName: "BattleRole" }
    Item { objectName: "RoleImage"; y: -root.stature * 0.5 }       // where the arrow points

    Item {
        id: select
        objectName: "SelectPredict"
        Node.active: false
        Picture {
            id: halo
            objectName: "Halo0"
            sprite: "BuffIcon.spriteatlas[Newbattle_img_characterframe01_friend]"
            width: root.stature * 1.3
            height: root.stature * 0.5
            x: -width / 2
            y: -height * 0.9
            opacity: unit.isAimed ? 0.9 : 0.45
            Behavior on opacity { NumberAnimation { duration: Motion.quick } }
        }
        Picture {       // the light in which the aimed one stands
            objectName: "Halo1"
            visible: unit.isAimed
            sprite: halo.sprite
            width: root.stature * 1.3
            height: root.stature * 1.2
            x: -width / 2
            y: -height * 0.9
            SequentialAnimation on opacity {
                running: unit.isAimed
                loops: Animation.Infinite
                NumberAnimation { from: 0.28; to: 0.45; duration: Motion.breath / 2; easing.type: Easing.InOutSine }
                NumberAnimation { from: 0.45; to: 0.28; duration: Motion.breath / 2; easing.type: Easing.InOutSine }
            }
        }
        Picture {
            objectName: "select"
            visible: unit.isAimed
            sprite: "BuffIcon.spriteatlas[Newbattle_img_characterframe02_friend]"
            width: root.stature * 0.96
            height: root.head + 12
            x: -width / 2
            y: 6 - height
            scale: unit.isAimed ? 1 : 1.15
            Behavior on scale { enabled: unit.isAimed; NumberAnimation { duration: Motion.quick; easing.type: Easing.OutBack } }
        }
    }

    // ---- what it will do next, and how far a mate's combo has come
    Column {
        readonly property real above: -root.head - 12 - height
        readonly property real highest: Space.topBar + Space.part - root.y
        // Whose head is too close to the bar has it before the face, where nobody else stands so tall.
        readonly property real aside: highest - above > 16 ? root.stature * 0.3 + width / 2 : 0
        x: (root.ofFoe ? -aside : aside) - width / 2
        y: aside ? highest + 2 * Space.part : Math.max(above, highest)  // below the sign of the round
        spacing: 8
        Intent {
            id: intent
            objectName: "PredictionObj"
            Node.active: false
            anchors.horizontalCenter: parent.horizontalCenter
            Item { id: intentButton; objectName: "PredictionBtn"; anchors.fill: parent; Button {} }
        }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 4
            ComboMeter { objectName: "combocount"; Button {} }
            SpecialStars { objectName: "countimageList"; anchors.verticalCenter: parent.verticalCenter }
        }
    }
    // A mate's figure is touched for the same.
    Item { objectName: "comboButton"; x: -70; y: -root.stature * 0.9; width: 140; height: root.stature * 0.9; Button {} }

    // ---- life, shield, place
    LifeBar {
        id: life
        objectName: "HpProgressBar"
        x: -width / 2
        y: 14
        width: [1, 5].includes(unit.place) ? 196 : 164
        share: bar.fraction
        trail: bar.trail
        text: bar.text
        ofFoe: root.ofFoe
        ProgressBar { id: bar }
        Item { id: hurt; objectName: "HpMark" }     // the bar tells enough
        // The two sides mirror each other: places stand at the outer ends.
        Picture {
            id: tag
            objectName: "PositionTag"
            x: root.ofFoe ? parent.width + 20 - width : -20
            y: -3
            StrongLabel {
                id: number
                objectName: "Position"
                anchors.centerIn: parent
                font: Type.strongSmall
                color: root.ofFoe ? "white" : Colours.ink
            }
        }
        ShieldBadge { id: shield; objectName: "Shield"; Node.active: false; x: root.ofFoe ? 32 - width : parent.width - 32; y: -13 }
    }

    // ---- buffs: those that come fly in from the right end, each to its place
    Item {
        objectName: "Allbuff"
        x: (6 - root.buffs) * 16
        Repeater { model: 6; Item { required property int index; objectName: "buff" + (index + 1); x: (index - 2.5) * 32; y: 82 } }
    }
    Item {
        objectName: "EnterBuffs"
        Repeater { model: 5; Item { required property int index; objectName: "buff" + (index + 1); x: 120; y: 82 - index * 32 } }
    }
    Item { id: cells; objectName: "BuffContent" }
    Item { id: buffButton; objectName: "BuffBtn"; x: -98; y: 8; width: 196; height: 104; Button {} }
}
