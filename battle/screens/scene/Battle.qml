// Battle.scene
import QtQuick
import Oathvane.Canvas

/// A battle: the landscape with the figures in it, and above it the screens. The arrow lies among them.
Item {
    Camera { id: camera; objectName: "MainCamera" }
    World {
        camera: camera
        Item { objectName: "BattlefieldSceneNode" }
        BattleOutcome {}
        Item { objectName: "MatesSprite" }
    }
    Item {
        objectName: "UICanvas"
        anchors.fill: parent
        Item {
            objectName: "FingerDragger"
            anchors.fill: parent
            FingerDrag { nodeTemplate: Component { Picture {} } offset: 0.35 }
        }
    }
    Item { objectName: "AppContainer"; BattleLifetimeScope {} BattleApplication {} }
}
