pragma Singleton
import QtQuick

/// Distances that all screens share.
QtObject {
    readonly property int margin: 36        ///< from the edge of the screen
    readonly property int group: 24         ///< between groups
    readonly property int part: 12          ///< between the parts of a group
    readonly property int panel: 560        ///< width of a panel at the right
    readonly property int topBar: 104
    readonly property int touch: 88         ///< what a finger hits without looking
    readonly property int corner: 14
}
