import QtQuick

/// Numbers and large titles: bold, with an outline of their own colour.
Label {
    font: Type.strongBody
    style: Text.Outline
    styleColor: color
}
