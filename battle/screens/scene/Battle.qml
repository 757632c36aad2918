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
    // What the first round takes, made behind the loading screen
    Item {
        objectName: "PoolMount"
        Node.active: false
        PoolConfig {
            Pool { asset: "RoleUIUnit.prefab"; preLoadCount: 6 }
            Pool { asset: "BattleRole.prefab"; preLoadCount: 6 }
            Pool { asset: "NewCard.prefab"; preLoadCount: 10 }
            Pool { asset: "skillNode.prefab"; preLoadCount: 10 }
            Pool { asset: "CardMove.prefab"; preLoadCount: 5 }
            Pool { asset: "FlyingText.prefab"; preLoadCount: 8 }
            Pool { asset: "BuffCell.prefab"; preLoadCount: 12 }
            Pool { asset: "BattleAnimation.prefab"; preLoadCount: 4 }
        }
    }
    Item { objectName: "AppContainer"; BattleLifetimeScope {} BattleApplication {} }
}
