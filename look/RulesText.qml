import QtQuick
import Oathvane.Canvas

/// A text of the rules with its marks: {hurt 7}, {guard 8}, {heal 6} colour a number by what it does, {key Burn}
/// sets a keyword in bold. It shrinks before it clips.
MarkedText {
    property bool onDark: false

    inks: onDark ? Colours.marksOnDark : Colours.marksOnPaper
    font: Type.body
    color: onDark ? Colours.textLight : Colours.inkSoft
    lineHeight: 1.12
    fontSizeMode: Text.Fit
    minimumPixelSize: 22
    horizontalAlignment: Text.AlignHCenter
    verticalAlignment: Text.AlignVCenter
}
