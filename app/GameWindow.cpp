#include "app/GameWindow.h"

#include <QKeyEvent>
#include <cmath>

namespace Tessaryn::Oathvane::Game {

namespace {
constexpr int LongestBeat = 24;  // ms: after that no picture is coming
}

GameWindow::GameWindow() {
    setTitle(QStringLiteral("Oathvane"));
    setColor(QColor(0x12, 0x0e, 0x14));
    resize(1280, 720);
    setMinimumSize({640, 360});

    connect(this, &QQuickWindow::afterAnimating, this, [this] { Beat(); });
    idle.setTimerType(Qt::PreciseTimer);
    idle.setInterval(int(FrameLoop::StepSeconds * 1000));
    connect(&idle, &QTimer::timeout, this, [this] {
        if (sinceLast.elapsed() > LongestBeat) Beat();
    });
}

void GameWindow::Drive(FrameLoop& driven) {
    loop = &driven;
    sinceLast.start();
    idle.start();
}

void GameWindow::SetPaused(bool on) {
    isPaused = on;
    sinceLast.restart();
}

void GameWindow::keyPressEvent(QKeyEvent* event) {
    const bool isAsked =
        event->key() == Qt::Key_F11 || (event->key() == Qt::Key_Return && event->modifiers() == Qt::AltModifier);
    if (!isAsked || event->isAutoRepeat()) return QQuickWindow::keyPressEvent(event);
    setWindowStates(windowStates() ^ Qt::WindowFullScreen);
}

void GameWindow::Beat() {
    if (!loop || isPaused) return;
    double seconds = double(sinceLast.nsecsElapsed()) / 1e9;
    // A display of 59.94 or 60.1 Hz shows exactly one step a picture, instead of none or two now and then.
    if (std::abs(seconds - FrameLoop::StepSeconds) < 0.002) seconds = FrameLoop::StepSeconds;
    sinceLast.restart();
    loop->PassTime(seconds);
}

}  // namespace Tessaryn::Oathvane::Game
