// CardParticle_white.prefab
import Oathvane.Look

RarityBurst { objectName: "CardParticle_white"; rarity: 0 }
