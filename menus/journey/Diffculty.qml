// DiffcultyItem.prefab
import Oathvane.Canvas
import Oathvane.Look

/// A difficulty as a plain button.
GoldButton {
    objectName: "DiffcultyItem"
    width: 293
    text: item.rank

    DiffcultyItem { id: item }
}
