// mainroletalent0.prefab
import Oathvane.Look

HeroTree { objectName: "mainroletalent0"; tone: Colours.lanterns.Clare; leaf: Colours.leaves.Clare }
