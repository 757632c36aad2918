// LoginUI.prefab
import QtQuick
import Oathvane.Canvas
import Oathvane.Look

/// Beneath the title: the way in. Logged out it offers account and guest, logged in it greets the player.
Item {
    id: root
    objectName: "LoginUI"
    anchors.fill: parent

    Title { anchors.horizontalCenter: parent.horizontalCenter; y: 32 }

    EmberButton {
        objectName: "LoginBtn"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 190 }
        width: 520
        text: qsTr("Log in")
    }
    EmberButton {
        objectName: "EnterGameBtn"
        Node.active: false
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 190 }
        width: 520
        text: qsTr("Enter the borderland")
    }
    Plate {
        objectName: "ID"
        Node.active: false
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 12 }
        width: Math.max(300, name.width + 110)
        height: 64
        radius: 32
        Row {
            anchors.centerIn: parent
            spacing: 12
            Icon { name: "person"; size: 34; anchors.verticalCenter: parent.verticalCenter }
            Label { id: name; objectName: "UserName"; font: Type.heading; anchors.verticalCenter: parent.verticalCenter }
        }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 88 }
        spacing: Space.group
        GoldButton { objectName: "VisitBtn"; width: 360; text: qsTr("Play as a guest"); icon: "hood" }
        GoldButton { objectName: "LogoutBtn"; Node.active: false; width: 360; text: qsTr("Log out"); icon: "exit-door" }
    }

    // The agreement: a box to tick, and two names in the sentence that open what they name.
    Item {
        objectName: "Protocol"
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 12 }
        width: sentence.width + 76
        height: 64
        Rectangle {
            objectName: "Button"
            width: 64
            height: 64
            color: "transparent"
            Button {}
            Rectangle {
                anchors.centerIn: parent
                width: 40
                height: 40
                radius: 8
                color: Colours.plumDeep
                border { width: 2; color: Colours.goldLine }
            }
        }
        Icon { objectName: "OK"; Node.active: false; Node.touch: Node.Through; x: 14; y: 12; name: "check-mark"; size: 36; tint: Colours.flame }
        Label {
            id: sentence
            objectName: "Text"
            x: 76
            anchors.verticalCenter: parent.verticalCenter
            textFormat: Text.StyledText
            linkColor: "white"
            TextLinks {}
            ProtocolLinkText {}
        }
    }
    Plate {
        objectName: "Tips"
        Node.touch: Node.Through
        opacity: 0
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 408 }
        width: hint.width + 72
        height: 72
        radius: 36
        border.color: Colours.flame
        ProtocolHint {}
        Label { id: hint; anchors.centerIn: parent; text: qsTr("Please accept the agreement first") }
    }

    Rectangle {
        objectName: "Age"
        anchors { left: parent.left; top: parent.top; margins: Space.margin }
        width: 92
        height: 108
        radius: Space.corner
        color: "#2f7a3a"
        border { width: 3; color: Colours.goldBright }
        Button {}
        StrongLabel { anchors.horizontalCenter: parent.horizontalCenter; y: 12; text: "12+"; font: Type.strongTitle; color: "white" }
        Label { anchors.horizontalCenter: parent.horizontalCenter; y: 66; text: qsTr("Ages"); font: Type.small; color: "white" }
    }

    Curtain {
        objectName: "CommonHint"
        Node.active: false
        CommonTalk { title: talk.titleLabel; content: words; button: close; scroll: page }
        Panel {
            id: talk
            title: " "
            anchors.centerIn: parent
            width: 1180
            height: Math.min(parent.height - 2 * Space.margin, words.height + 250)
            ScrollArea {
                id: page
                anchors { fill: parent; margins: 30; topMargin: 24; bottomMargin: 124 }
                Label {
                    id: words
                    width: page.width
                    wrapMode: Text.Wrap
                    lineHeight: 1.14
                    color: Colours.inkSoft
                }
            }
            EmberButton {
                id: close
                objectName: "CloseBtn"
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 18 }
                width: 320
                height: 88
                text: qsTr("Understood")
                BackKey {}
            }
        }
    }
    Curtain {
        objectName: "LogoutHint"
        Node.active: false
        Panel {
            objectName: "BaseBoard"
            anchors.centerIn: parent
            width: 820
            height: 360
            title: qsTr("Log out?")
            Label {
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 30 }
                width: parent.width - 80
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.Wrap
                text: qsTr("Your journey stays on this device. You can come back to it whenever you like.")
                color: Colours.inkSoft
            }
            Row {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 20 }
                spacing: Space.group
                GoldButton { objectName: "CancelBtn"; width: 280; text: qsTr("Stay"); BackKey {} }
                EmberButton { objectName: "SureBtn"; width: 280; height: 88; text: qsTr("Log out") }
            }
        }
    }
    Curtain {
        objectName: "Eventboard"
        Node.active: false
        Plate {
            anchors.centerIn: parent
            width: waiting.width + 170
            height: 110
            radius: 55
            Compass { x: 22; anchors.verticalCenter: parent.verticalCenter; size: 70 }
            Label { id: waiting; x: 116; anchors.verticalCenter: parent.verticalCenter; text: qsTr("Asking the store ..."); font: Type.heading }
        }
    }
}
