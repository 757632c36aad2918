#pragma once
#include <QPointF>
#include <QSize>

namespace Tessaryn {

class Node;

/// The device's screen, and where things are on it.
struct CoordinateUtility {
    /// In pixels, as the device is held for playing: the longer side is the width.
    static inline int ScreenWidth = 0;
    static inline int ScreenHeight = 0;
    /// At the start of the app, with the sides as the device counts them.
    static void SetScreenWidthAndHeight(QSize pixels);

    /// The middle of all pictures that the object shows, however they are spread; its own place when it shows none.
    static QPointF GetCenter(Node& parent);
};

}  // namespace Tessaryn
