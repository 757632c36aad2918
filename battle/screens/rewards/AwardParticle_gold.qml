// AwardParticle_gold.prefab
import Oathvane.Look

RarityBurst { objectName: "AwardParticle_gold"; rarity: 4 }
