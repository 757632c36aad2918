#pragma once
#include <QElapsedTimer>
#include <QQuickWindow>
#include <QTimer>

#include "engine/kernel/FrameLoop.h"

namespace Tessaryn::Oathvane::Game {

/// The window in which the game is played, and its heart: the loop steps before each picture that the display shows.
/// When nothing changes nothing is drawn, and the steps go on by themselves. F11 lets it fill the screen, and ends
/// that.
class GameWindow : public QQuickWindow {
public:
    GameWindow();

    void Drive(FrameLoop& driven);
    /// While the app is paused no time passes.
    void SetPaused(bool on);

protected:
    void keyPressEvent(QKeyEvent* event) override;

private:
    void Beat();

    FrameLoop* loop = nullptr;
    QElapsedTimer sinceLast;
    QTimer idle;
    bool isPaused = false;
};

}  // namespace Tessaryn::Oathvane::Game
