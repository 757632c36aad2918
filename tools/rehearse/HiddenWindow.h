#pragma once
#include <QAnimationDriver>
#include <QImage>
#include <QOffscreenSurface>
#include <QOpenGLContext>
#include <QQuickRenderControl>
#include <QQuickWindow>
#include <memory>

class QOpenGLFramebufferObject;

namespace Tessaryn {

/// A window that nobody sees. Time passes in it without drawing, which costs many times a step of the game; only a
/// picture draws.
class HiddenWindow {
public:
    explicit HiddenWindow(QSize pixels);
    ~HiddenWindow();

    QQuickWindow& Window() { return *window; }
    void Resize(QSize pixels);

    /// Decoration moves on by one sixtieth of a second, and everything finds its place.
    void Step();
    QImage Picture();

private:
    /// Moves what QML animates by itself, in the game's time.
    class Decoration : public QAnimationDriver {
    public:
        void advance() override;
        qint64 elapsed() const override { return qint64(milliseconds); }

    private:
        double milliseconds = 0;
    };

    Decoration decoration;
    QOpenGLContext context;
    QOffscreenSurface surface;
    std::unique_ptr<QOpenGLFramebufferObject> target;
    QQuickRenderControl control;
    std::unique_ptr<QQuickWindow> window;
};

}  // namespace Tessaryn
