// mainroletalent1.prefab
import Oathvane.Look

HeroTree { objectName: "mainroletalent1"; tone: Colours.lanterns.Osier; leaf: Colours.leaves.Osier }
