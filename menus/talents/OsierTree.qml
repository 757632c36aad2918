// mainroletalent1.prefab
import Oathvane.Look

HeroTree { objectName: "mainroletalent1"; tone: Colours.boughs.Osier; leaf: Colours.leaves.Osier }
