// CardParticle_gold.prefab
import Oathvane.Look

RarityBurst { objectName: "CardParticle_gold"; rarity: 4 }
