// mainroletalent0.prefab
import Oathvane.Look

HeroTree { objectName: "mainroletalent0"; tone: Colours.boughs.Clare; leaf: Colours.leaves.Clare }
