// CardParticle_purple.prefab
import Oathvane.Look

RarityBurst { objectName: "CardParticle_purple"; rarity: 3 }
