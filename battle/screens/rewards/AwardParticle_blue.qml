// AwardParticle_blue.prefab
import Oathvane.Look

RarityBurst { objectName: "AwardParticle_blue"; rarity: 2 }
