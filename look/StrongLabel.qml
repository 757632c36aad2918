import QtQuick

/// Numbers and large titles: bold, with an outline of their own colour.
Label {
    /// Between the strokes of Chinese characters there is no room for a whole outline.
    readonly property bool isDense: /[\u3400-\u9fff]/.test(text)
    readonly property bool isNumber: /^[\d\s.,:+×x%/-]+$/.test(text)

    font: Type.strongBody
    style: Text.Outline
    styleColor: isDense ? Qt.alpha(color, 0.45 * color.a) : color
    // The strokes of the bold 8 cross. In large numbers, drawn coarsely, a hair sticks out of it.
    renderTypeQuality: !isNumber || font.pixelSize < 30 ? Text.DefaultRenderTypeQuality
                     : font.pixelSize < 50 ? Text.HighRenderTypeQuality : Text.VeryHighRenderTypeQuality
}
