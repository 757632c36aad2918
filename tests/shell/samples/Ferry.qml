// Ferry.scene: what lives as long as the sample runs
import QtQuick
import Oathvane.Canvas

Item {
    Item {
        objectName: "UICanvas"
        anchors.fill: parent

        Item {
            objectName: "Chest"
            Item { id: idle; objectName: "Idle" }
            PoolConfig {
                Pool { asset: "Coin.prefab"; preLoadCount: 3; incrementSize: 2; mount: idle }
                Pool { asset: "Pearl.prefab"; preLoadCount: 5 }
                Pool { asset: "NoteUI.prefab" }
            }
        }
        Rectangle {
            id: loading
            objectName: "LoadingImg"
            anchors.fill: parent
            color: "#203040"
            Node.active: false
            Node.touch: Node.Solid

            Item {
                id: frame
                anchors.centerIn: parent
                width: 600
                height: 20
                clip: true
                Item {
                    id: bar
                    objectName: "Bar"
                    width: parent.width
                    height: parent.height
                    Rectangle { x: -parent.width / 2; width: parent.width; height: parent.height; color: "#ffcc66" }
                }
            }
            Text { id: percent; objectName: "Percent"; anchors { top: frame.bottom; horizontalCenter: frame.horizontalCenter } font.pixelSize: 32; color: "white" }
            Text { id: tip }
            LoadingGameobject { progressBar: bar; loadingText: percent; tipsContent: tip }
        }
    }
    Item {
        objectName: "AppContainer"
        ApplicationLifetimeScope {}
        FrameworkApplication {}
        FerryApplication {}
    }
}
