#include "engine/canvas/pictures/Glass.h"

#include <QQuickWindow>

#include "engine/canvas/pictures/Material.h"

namespace Tessaryn {

namespace {

constexpr double Delaytime = 0.03;  // seconds between two steps
constexpr double Dimmed = 0.6;

std::shared_future<QImage> Ready(const QImage& image) {
    std::promise<QImage> promise;
    promise.set_value(image);
    return promise.get_future().share();
}

}  // namespace

SpriteRef ScreenShotService::GetMaoboliScreenShot(QRectF rect) const {
    const QImage all = canvas.TakePicture();
    if (all.isNull()) return nullptr;
    const double ratio = double(all.width()) / canvas.Window().width();
    const double scale = canvas.Scale() * ratio;
    // The canvas may be smaller than its window, and counts from the bottom.
    const QRectF seen = rect & QRectF(QPointF(), canvas.Size());
    if (seen.isEmpty()) return nullptr;
    const QPointF corner = canvas.ToWindow({seen.left(), seen.top() + seen.height()}) * ratio;
    const QRect cut = QRect(corner.toPoint(), (seen.size() * scale).toSize()) & all.rect();
    if (cut.isEmpty()) return nullptr;
    const QImage image = all.copy(cut).convertToFormat(QImage::Format_RGB32);
    return std::make_shared<const Sprite>(Sprite{{}, QSizeF(cut.size()) / scale, {}, Ready(image)});
}

void MaoboliController::SetBlur(double blur, double light) {
    if (!backImage) throw Fault(QStringLiteral("%1 has no back image").arg(Object().Name()));
    auto& material = Node::Of(*backImage).Get<BlurMaterial>({});
    material.SetValue(QStringLiteral("_BlurScale"), blur);
    material.SetValue(QStringLiteral("_Lightness"), light);
}

void MaoboliController::TweenBlur(double start, double end, double time, std::function<void()> callback) {
    blurring.End();
    blurring.Run(Blur(std::max(start, 1.0), std::max(end, 1.0), time, std::move(callback)));
}

Task<> MaoboliController::Blur(double start, double end, double time, std::function<void()> callback) {
    const int steps = int(time / Delaytime + 1e-6);
    const bool blursIn = start < end;
    const double from = blursIn ? 1 : Dimmed;
    const double to = blursIn ? Dimmed : 1;
    for (int i = 1; i <= steps; ++i) {
        const double share = double(i) / steps;
        SetBlur(start + (end - start) * share, from + (to - from) * share);
        co_await Loop().Seconds(Delaytime);
    }
    if (callback) callback();
}

void MaoboliController::TakeGroundGlass(QRectF rect, std::function<void(const SpriteRef&)> callback, double delaytime) {
    spCallback = std::move(callback);
    taking.Run(Take(rect, delaytime));
}

Task<> MaoboliController::Take(QRectF rect, double delay) {
    co_await Loop().Seconds(delay);
    co_await Loop().EndOfFrame();
    const SpriteRef taken = screenShots->GetMaoboliScreenShot(rect);
    if (spCallback) spCallback(taken);
}

}  // namespace Tessaryn
