pragma Singleton
import QtQuick

/// All sizes of type: `Label { font: Type.heading }`. Never under 22. The bold face of the font is slender:
/// numbers and large titles take `StrongLabel`, which draws a line of their own colour around them.
QtObject {
    readonly property string family: "LXGW WenKai"

    readonly property font small: Qt.font({ family: family, pixelSize: 22 })
    readonly property font body: Qt.font({ family: family, pixelSize: 26 })
    readonly property font heading: Qt.font({ family: family, pixelSize: 32 })
    readonly property font title: Qt.font({ family: family, pixelSize: 38 })
    readonly property font large: Qt.font({ family: family, pixelSize: 52 })
    readonly property font banner: Qt.font({ family: family, pixelSize: 72 })

    readonly property font strongSmall: Qt.font({ family: family, pixelSize: 22, bold: true })
    readonly property font strongBody: Qt.font({ family: family, pixelSize: 26, bold: true })
    readonly property font strongHeading: Qt.font({ family: family, pixelSize: 32, bold: true })
    readonly property font strongTitle: Qt.font({ family: family, pixelSize: 38, bold: true })
    readonly property font strongLarge: Qt.font({ family: family, pixelSize: 52, bold: true })
    readonly property font strongBanner: Qt.font({ family: family, pixelSize: 72, bold: true })
    readonly property font flying: Qt.font({ family: family, pixelSize: 108, bold: true })  ///< numbers over the field
}
