// AwardParticle_green.prefab
import Oathvane.Look

RarityBurst { objectName: "AwardParticle_green"; rarity: 1 }
