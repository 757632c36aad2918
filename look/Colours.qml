pragma Singleton
import QtQuick

/// The colours of the game. A colour says what it is for; a screen writes none of its own but the light and shade of what is
/// painted there.
///
/// Dusk lies behind everything, plum plates with a thin gold line are for touching, parchment is for reading,
/// and the strongest ember belongs to the one thing to press.
QtObject {
    // Sky and land, from far to near
    readonly property color night: "#1d2438"
    readonly property color dusk: "#5d4a5f"
    readonly property color afterglow: "#d08c60"
    readonly property color sun: "#ffe9c0"
    readonly property color earth: "#3b2c2e"
    readonly property color abyss: "#120e14"
    readonly property color wood: "#231620"         ///< poles and posts against the light

    // Lamps, sparks and shadows
    readonly property color lamp: "#ffb45c"
    readonly property color lampFaint: "#80f0a04a"
    readonly property color spark: "#70ffcf80"
    readonly property color shadow: "#c0000000"
    readonly property color curtain: "#a6100c14"
    readonly property color veil: "#3c120e14"
    readonly property color aside: "#9a8f9c"        ///< tints whoever stands back in the dusk

    // Plates
    readonly property color plum: "#332433"
    readonly property color plumDeep: "#140f16"
    readonly property color plumPressed: "#241824"
    readonly property color goldLine: "#c9a45c"
    readonly property color goldBright: "#ffe2a8"
    readonly property color textLight: "#ffeecb"
    readonly property color textMuted: "#cdbb9c"
    readonly property color textDisabled: "#8a7c72"

    // Parchment
    readonly property color parchment: "#f2e3c2"
    readonly property color parchmentDeep: "#cfae7b"
    readonly property color parchmentLine: "#b08a54"
    readonly property color ink: "#2a1d16"
    readonly property color inkSoft: "#3a2a20"

    // Ember: the next step
    readonly property color ember: "#b5532f"
    readonly property color emberBright: "#cf6a3c"
    readonly property color textOnEmber: "#fff6e0"
    readonly property color emberDeep: "#8c3b2a"
    readonly property color emberDark: "#7a2a1a"
    readonly property color flame: "#f0a04a"
    readonly property color ash: "#4a4048"
    readonly property color ashLine: "#9a8f88"
    readonly property color lacking: "#ff9a80"

    // The two sides
    readonly property color friend: "#deb977"
    readonly property color friendLine: "#fff3d4"
    readonly property color friendLife: "#5f9e5a"
    readonly property color foe: "#8f2f2f"
    readonly property color foeLine: "#e2b6a0"
    readonly property color foeLife: "#c8483e"
    readonly property color harm: "#4a1f22"
    readonly property color harmLine: "#d07a5a"

    // Words across the battlefield: how it has ended, and whose round begins
    readonly property var banners: ({ won: "#f6f6f6", lost: "#b1b1b1", ours: "#fbffd3", theirs: "#ff7689" })

    // The map: both crowns, the light of what waits at a place, and the evening over the land
    readonly property color heron: "#5b94c8"
    readonly property color rose: "#c04a66"
    readonly property var waiting: ({ quest: "#f0a04a", elite: "#b48ae0", boss: "#ff5a30", event: "#74b4e8", camp: "#ffb45c" })
    readonly property color nightfall: "#140e1e"
    readonly property color haze: "#301c1638"

    // Stalls in lamplight
    readonly property color plank: "#7a4c3a"
    readonly property color plankShade: "#54342f"
    readonly property var awning: ["#a84c30", "#a08468"]
    readonly property var awningShade: ["#4a2024", "#2e2430"]

    // What a deed does: medals of intents, tabs of inclinations
    readonly property color attack: "#a8402c"
    readonly property color guard: "#3f6f94"
    readonly property color help: "#54803f"
    readonly property color curse: "#7a5a94"

    // The roads of a new journey: their names, and the line round these
    readonly property var roads: ({ easy: ["#b9d4e3", "#5187ca"], normal: ["#a6d6ff", "#496ae4"], hard: ["#bfb1ff", "#7d26ff"], locked: ["#8c8c8c", "#646464"] })

    // Talent trees: the light of their lanterns, and the leaves of the heroes' own
    readonly property var lanterns: ({ living: "#8fcf6a", fighting: "#f0904a", trading: "#7ab8dc", Clare: "#f4c46a", Osier: "#74c8b4", Tallow: "#c79be6" })
    readonly property var leaves: ({ Clare: "#e0773c", Osier: "#4a9a88", Tallow: "#8a62b0" })
    // The light in a bough between two learned talents, and the glow round it
    readonly property var links: ({ living: ["#9653ff1f", "#96fedc01"], fighting: ["#96ff900a", "#96e80404"], trading: ["#966dd4ef", "#9601fe76"], ofHeroes: ["#96fffdbb", "#96fffdbb"], chosen: ["#faffc55f", "#fafe5a1b"], unlit: "#9641474f" })
    // Stars for the levels of a talent
    readonly property var stars: ({ reached: "#fffede", next: "#ffda73", ahead: "#22263d" })

    // Numbers that fly up from whoever is struck, and the line round them
    readonly property color numberLine: "#2a0c10"

    // Rarity, from common to legendary: light, tone and dark of frames
    readonly property var rarityLight: ["#f6f2ea", "#b4cf9e", "#a3c6df", "#c4a8dd", "#ffe08e"]
    readonly property var rarity: ["#d9d3c7", "#7d9e6a", "#5d87a8", "#8a6aa8", "#d9a441"]
    readonly property var rarityDark: ["#8d8679", "#4a6a3c", "#335a78", "#553a70", "#8f5f1c"]

    // What kind of card it is, in words on a plate: attack, skill, curse, ability, status
    readonly property var cardKind: ["#f5a6a5", "#a7ecf5", textLight, "#fdbf56", "#f5a6a5"]

    // Marks in rules texts: {hurt 7}, {guard 8}, {heal 6}, {key Burn}
    readonly property var marksOnPaper: ({ hurt: "#a8261a", guard: "#1d5a8a", heal: "#2f7a3a", key: "#7a3a12" })
    readonly property var marksOnDark: ({ hurt: "#ff8a70", guard: "#8fc4ea", heal: "#9fd48a", key: "#ffd58a" })
}
