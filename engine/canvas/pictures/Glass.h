#pragma once
#include "engine/canvas/Behaviour.h"
#include "engine/canvas/pictures/Sprites.h"

namespace Tessaryn {

/// Turns a part of what the player sees into a picture.
class ScreenShotService {
public:
    explicit ScreenShotService(Canvas& canvas) : canvas(canvas) {}

    /// In canvas points, y up; what lies beside the canvas is left out, and nothing is left when all of it does. This
    /// draws a frame: never call it in every step.
    SpriteRef GetMaoboliScreenShot(QRectF rect) const;

private:
    Canvas& canvas;
};

/// Frosted glass: blurs what lies behind a dialog, little by little, or takes a picture of it to put there.
///
///     Picture { id: behind; BlurMaterial {} }
///     MaoboliController { backImage: behind }
class MaoboliController : public Behaviour {
    Q_OBJECT
    /// The item with the `BlurMaterial`.
    Q_PROPERTY(QQuickItem* backImage MEMBER backImage)

public:
    using Behaviour::Behaviour;
    void Inject(ScreenShotService& given) { screenShots = &given; }

    void SetBlur(double blur, double light);
    /// From one blur to another, never below 1, while it grows darker, or lighter again; then the callback runs. One
    /// that begins earlier stops where it is.
    void TweenBlur(double start, double end, double time, std::function<void()> callback = nullptr);
    /// A picture of that part of the screen, after so many seconds. Who asks later gets the earlier pictures as well.
    void TakeGroundGlass(QRectF rect, std::function<void(const SpriteRef&)> callback, double delaytime);

private:
    Task<> Blur(double start, double end, double time, std::function<void()> callback);
    Task<> Take(QRectF rect, double delay);

    QPointer<QQuickItem> backImage;
    ScreenShotService* screenShots = nullptr;
    std::function<void(const SpriteRef&)> spCallback;
    Tasks blurring;
    Tasks taking;
};

}  // namespace Tessaryn
