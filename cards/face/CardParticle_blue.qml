// CardParticle_blue.prefab
import Oathvane.Look

RarityBurst { objectName: "CardParticle_blue"; rarity: 2 }
