// CardParticle_green.prefab
import Oathvane.Look

RarityBurst { objectName: "CardParticle_green"; rarity: 1 }
