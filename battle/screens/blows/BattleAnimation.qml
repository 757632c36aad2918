// BattleAnimation.prefab
import QtQuick
import Oathvane.Canvas

/// Plays one effect of a skill or a buff, around its own place in the landscape.
Item { objectName: "BattleAnimation"; ClipPlayer {} }
