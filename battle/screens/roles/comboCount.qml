// comboCount.prefab
import Oathvane.Look

/// A combo still missing to a mate's special skill.
SpecialStar { objectName: "comboCount" }
