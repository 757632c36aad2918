#pragma once
#include <QMarginsF>
#include <QObject>
#include <QPointer>
#include <QQuickItem>
#include <QRectF>
#include <QSizeF>
#include <memory>
#include <vector>

#include "engine/canvas/NamedEvents.h"
#include "engine/canvas/pictures/Sprites.h"
#include "engine/kernel/FrameLoop.h"

class QQuickWindow;

namespace Tessaryn {

class Behaviour;
class Camera;
class Node;
class PointerRouter;

/// What the player sees: the one surface in the one window. It measures 1920 x 1080 units at 16:9, is wider on long
/// phones and higher on tablets: 2520 x 1440 at most, so that every screen knows how far its pictures must reach. In a
/// window of a stranger shape it stands in the middle, and the rest of the window is night. A unit is the "screen
/// pixel" of every formula of the game; points count x from the left and y up from the bottom.
///
/// From the bottom: the scenes, each with its world and its screens, and above them what belongs to the whole app.
class Canvas : public QObject {
    Q_OBJECT

public:
    static constexpr double ReferenceWidth = 1920;
    static constexpr double ReferenceHeight = 1080;
    static constexpr double MostWidth = 2520;
    static constexpr double MostHeight = 1440;

    Canvas(FrameLoop& loop, QQuickWindow& window);
    ~Canvas() override;
    /// The canvas of the running game. What QML makes finds it this way; everything else is given it.
    static Canvas& Current();

    QSizeF Size() const;
    double Width() const { return Size().width(); }
    double Height() const { return Size().height(); }
    double Aspect() const { return Width() / Height(); }
    /// Pixels of the window for a unit.
    double Scale() const { return scale; }
    /// A point of the window, counted in its pixels from the upper left corner, as a canvas point; and back.
    QPointF FromWindow(QPointF windowPoint) const;
    QPointF ToWindow(QPointF canvasPoint) const;
    /// Told after the window has changed. Bounds that a component took when it was made stay as they are.
    Subscription OnResize(std::function<void()> handler) { return resized.Add(std::move(handler)); }
    /// The part of the canvas that no notch hides, y up.
    QRectF SafeArea() const;
    /// As distances from the edges of the window, in its pixels.
    void SetSafeMargins(double left, double top, double right, double bottom);

    /// A scene is an item with named root objects. It fills the canvas; the last one added lies on top.
    void AddScene(QQuickItem& scene);
    /// The same for the scene that lives as long as the app: it lies above all others.
    void AddAppScene(QQuickItem& scene);
    /// The object of that name in any scene or in the app's own item, switched off or not; or none.
    /// Scenes that are ending no longer count. "team/BattleRole1" finds "team" anywhere, then goes down from it.
    Node* Find(const QString& path) const;
    /// What lies below and above: the scenes' place and the app's own, for its story objects, toasts and loading
    /// screen.
    QQuickItem& Scenes() const { return *scenes; }
    QQuickItem& App() const { return *app; }
    /// What everything lies on, measured in canvas units from the upper left corner, as Qt counts.
    QQuickItem* Surface() const { return surface; }

    /// The cameras of the running scene; the camp camera only where there is one.
    void SetCameras(Camera* main, Camera* camp = nullptr);
    Camera* MainCamera() const;
    Camera* CampCamera() const;

    FrameLoop& Loop() const { return loop; }
    QQuickWindow& Window() const { return window; }
    /// What the window shows, in its pixels; drawn for this.
    QImage TakePicture() const;
    /// For a window that nobody sees, and that can't be asked itself.
    void TakePicturesWith(std::function<QImage()> other) { takePicture = std::move(other); }
    PointerRouter& Pointer() const { return *pointer; }
    /// The sprites, by address.
    Sprites& Art() const { return *sprites; }
    /// "Next", "Hide", "Close": events that content raises by name.
    NamedEvents& Events() { return events; }

private:
    friend class Behaviour;
    void Fit();
    void AddTo(QQuickItem& place, QQuickItem& scene);
    void StartNew();

    FrameLoop& loop;
    QQuickWindow& window;
    QPointer<QQuickItem> surface;
    QQuickItem* scenes;
    QQuickItem* app;
    double scale = 1;
    QMarginsF safeMargins;  // in pixels of the window
    Listeners<> resized;
    NamedEvents events;
    std::unique_ptr<PointerRouter> pointer;
    std::unique_ptr<Sprites> sprites;
    std::function<QImage()> takePicture;
    QPointer<QObject> mainCamera;
    QPointer<QObject> campCamera;
    std::vector<QPointer<QObject>> waitingForStart;
    Subscription starts;
};

}  // namespace Tessaryn
