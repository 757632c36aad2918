pragma Singleton
import QtQuick

/// Durations of decorative motion, in milliseconds. What the game waits for is timed by its rules instead.
QtObject {
    readonly property int press: 90
    readonly property int quick: 160
    readonly property int calm: 320
    readonly property int slow: 700
    readonly property int breath: 2600      ///< one in and out of a glow that invites
}
