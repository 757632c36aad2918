// comboCount2.prefab
import Oathvane.Look

/// A combo done on the way to a mate's special skill.
SpecialStar { objectName: "comboCount2"; lit: true }
