// AwardParticle_purple.prefab
import Oathvane.Look

RarityBurst { objectName: "AwardParticle_purple"; rarity: 3 }
