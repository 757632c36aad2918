#include "tools/rehearse/HiddenWindow.h"

#include <QCoreApplication>
#include <QOpenGLFramebufferObject>
#include <QQuickGraphicsDevice>
#include <QQuickItem>
#include <QQuickRenderTarget>

#include "engine/kernel/FrameLoop.h"
#include "engine/kernel/Log.h"

namespace Tessaryn {

HiddenWindow::HiddenWindow(QSize pixels) {
    // What nobody sees shall not be heard either.
    if (!qEnvironmentVariableIsSet("SDL_AUDIODRIVER")) qputenv("SDL_AUDIODRIVER", "dummy");
    QQuickWindow::setGraphicsApi(QSGRendererInterface::OpenGL);
    if (!context.create()) throw Fault("no OpenGL here: start it under xvfb-run");
    surface.setFormat(context.format());
    surface.create();
    context.makeCurrent(&surface);

    decoration.install();
    window = std::make_unique<QQuickWindow>(&control);
    window->setGraphicsDevice(QQuickGraphicsDevice::fromOpenGLContext(&context));
    window->setColor(Qt::black);
    Resize(pixels);
    if (!control.initialize()) throw Fault("Qt Quick can't draw here");
}

HiddenWindow::~HiddenWindow() {
    context.makeCurrent(&surface);
    window.reset();
    control.invalidate();
    target.reset();
    context.doneCurrent();
}

void HiddenWindow::Resize(QSize pixels) {
    context.makeCurrent(&surface);
    target = std::make_unique<QOpenGLFramebufferObject>(pixels, QOpenGLFramebufferObject::CombinedDepthStencil);
    window->setRenderTarget(QQuickRenderTarget::fromOpenGLTexture(target->texture(), pixels));
    window->setGeometry(0, 0, pixels.width(), pixels.height());
    window->contentItem()->setSize(pixels);
}

void HiddenWindow::Decoration::advance() {
    milliseconds += FrameLoop::StepSeconds * 1000;
    advanceAnimation();
}

void HiddenWindow::Step() {
    QCoreApplication::sendPostedEvents();  // animations begin with one
    // Without a loop of Qt's own nobody else would do that, and what QML has given up would go on moving.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    decoration.advance();
    control.polishItems();
    control.beginFrame();
    control.sync();
    control.endFrame();
}

QImage HiddenWindow::Picture() {
    context.makeCurrent(&surface);
    control.polishItems();
    control.beginFrame();
    control.sync();
    control.render();
    control.endFrame();
    return target->toImage().convertToFormat(QImage::Format_RGB32);
}

}  // namespace Tessaryn
