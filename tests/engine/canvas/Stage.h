#pragma once
#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QTemporaryDir>

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Node.h"
#include "engine/files/Pictures.h"

/// A canvas in a real window, with a clock driven by hand and a finger that goes through the window's own events.
class Stage {
public:
    explicit Stage(QSize size = {1920, 1080});
    ~Stage();

    /// Makes a scene from what stands inside `Item { … }`.
    Tessaryn::Node& Play(const QByteArray& content);
    void Steps(int count = 1);

    // The finger, in canvas points.
    void Press(QPointF place);
    void Move(QPointF place);
    void Release();
    void Tap(QPointF place);

    /// What the window shows now.
    QImage Picture();

    Tessaryn::FrameLoop loop;
    QQuickWindow window;
    QQmlEngine engine;
    Tessaryn::Canvas canvas;
    /// Called when a scene's objects exist and before any of them acts.
    std::function<void(QQuickItem&)> prepare;

private:
    QPoint InWindow(QPointF place) const { return canvas.ToWindow(place).toPoint(); }

    QTemporaryDir folder;
    std::unique_ptr<Tessaryn::AssetList> assets;
    std::unique_ptr<Tessaryn::Pictures> pictures;
    QPointF finger;
};
