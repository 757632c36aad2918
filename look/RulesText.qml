import QtQuick

/// A text of the rules with its marks: {hurt 7}, {guard 8}, {heal 6} colour a number by what it does, {key Burn}
/// sets a keyword in bold. Marked words are never broken across lines, and a text shrinks before it clips.
Text {
    id: root

    property string rules
    property bool onDark: false

    function write(rules, inks) {
        const safe = rules.replace(/&/g, "&amp;").replace(/</g, "&lt;").replace(/\n/g, "<br>")
        return safe.replace(/\{(\w+) ([^}]+)\}/g, (mark, ink, words) =>
            `<b><font color="${inks[ink]}">${[...words].join("\u2060").replace(/ /g, "\u00a0")}</font></b>`)
    }

    text: write(rules, onDark ? Colours.marksOnDark : Colours.marksOnPaper)
    font: Type.body
    color: onDark ? Colours.textLight : Colours.inkSoft
    textFormat: Text.StyledText
    wrapMode: Text.Wrap
    lineHeight: 1.12
    fontSizeMode: Text.Fit
    minimumPixelSize: 22
    horizontalAlignment: Text.AlignHCenter
    verticalAlignment: Text.AlignVCenter
}
