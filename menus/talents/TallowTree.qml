// mainroletalent2.prefab
import Oathvane.Look

HeroTree { objectName: "mainroletalent2"; tone: Colours.lanterns.Tallow; leaf: Colours.leaves.Tallow }
