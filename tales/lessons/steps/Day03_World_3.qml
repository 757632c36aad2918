// Day03_World_3.prefab
import QtQuick

Lesson {
    objectName: "Day03_World_3"
    at: ["NewCampUI/root/Mercenary/btnss/nBtn"]
    said: qsTr("Ask him for somebody. He says the name, and I do the spelling.")
}
