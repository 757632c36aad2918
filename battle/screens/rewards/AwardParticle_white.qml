// AwardParticle_white.prefab
import Oathvane.Look

RarityBurst { objectName: "AwardParticle_white"; rarity: 0 }
