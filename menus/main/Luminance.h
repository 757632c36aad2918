#pragma once
#include "engine/canvas/PointerRouter.h"
#include "engine/canvas/widgets/Text.h"

namespace Tessaryn::Oathvane::Game::Login::Components {

/// Lights up the words of a button while the finger is over it.
class Luminance : public TouchListener {
    Q_OBJECT
    Q_PROPERTY(QQuickText* text MEMBER text)
    Q_PROPERTY(QColor hightLightColor MEMBER HightLightColor)
    Q_PROPERTY(QColor normalLightColor MEMBER NormalLightColor)

public:
    using TouchListener::TouchListener;

    void ChangeTextRGB(const QColor& color) {
        if (text) text->setColor(color);
    }
    void PointerEnter() override { ChangeTextRGB(HightLightColor); }
    void PointerExit() override { ChangeTextRGB(NormalLightColor); }

    QColor HightLightColor{106, 151, 211};
    QColor NormalLightColor{52, 77, 109};

private:
    Text* text = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Login::Components
