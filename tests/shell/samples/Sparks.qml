// Sparks.prefab
import QtQuick
import Oathvane.Canvas

Item {
    objectName: "Sparks"
    EffectRecycler {}
    Particles { objectName: "burst"; count: 10; lives: 0.3; vary: 0 }
    Particles { objectName: "glow"; Node.active: false; rate: 10 }
}
