// Day03_World_5.prefab
import QtQuick

Lesson {
    objectName: "Day03_World_5"
    at: ["NewCampUI/Clerk", "NewCampUI/Clerk/Name"]
    isThere: true
    said: qsTr("And now to me, please. I have been looking forward to this.")
}
