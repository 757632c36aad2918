#pragma once
#include "campaign/map/MapEvents.h"
#include "engine/canvas/PointerRouter.h"
#include "engine/kernel/EventBus.h"
#include "engine/motion/Tweens.h"
#include "tales/lessons/TeachingService.h"

namespace Tessaryn::Oathvane::Game::World::Components {

class MapBubble;

/// A place of the borderland, and the object that lies over it on the screen.
struct City {
    QPointer<Node> Object;
    QPointF World;
};

/// The player's hand on the map: drags the view over the chart, and flies it to where a pointer or a story leads. The
/// places follow the camera, so they always lie on their spots of the chart. The view never leaves the chart; when it
/// comes to an edge, that is told once for each approach.
class MapDrag : public TouchListener {
    Q_OBJECT
    Q_PROPERTY(double dragSpeed MEMBER DragSpeed)
    /// In units of the canvas a second
    Q_PROPERTY(double bubbleSpeed MEMBER BubbleSpeed)
    Q_PROPERTY(double storySpeed MEMBER StorySpeed)

public:
    using TouchListener::TouchListener;
    void Inject(Tweens& moving) { tweens = &moving; }

    /// The list may still grow.
    void InitData(const std::vector<City>& citys, EventBus& eventSystem,
                  Project::Services::TeachingService& teachingService);

    void PressIn();
    void PressOut() { isPressIn = false; }
    /// One step of a drag.
    void MoveCamera(QPointF deltaPos);
    /// Flies until this point of the canvas lies in the middle, or as close as the chart's edges allow.
    void Moveto(QPointF deltaPos, bool isBubble);
    /// Makes room for the panel at the right: the place comes out from under it, also beyond the chart's edge, and goes
    /// back with `StepBack`.
    void StepAside(const Node& place, double freeWidth);
    void StepBack();
    void PlaceCitys();

    bool InStroy = false;               ///< a story leads: the player's hand rests
    std::function<void()> OnCompleted;  ///< runs once, after the next step or flight

protected:
    void Created() override;
    void Enabled() override;
    void Disabled() override;
    void PointerPress() override { PressIn(); }
    void PointerRelease() override { PressOut(); }

private:
    void EachFrame();
    /// The way, cut at the chart's edges. Those that are reached are told when the way has been gone.
    QPointF GetDealtaPos(QPointF deltapos);
    void Fly(QPointF way, double seconds, QEasingCurve::Type easing);
    void Arrive();
    void Resize();
    QPointF Limit() const;
    MapBubble& Bubbles() const;

    // The chart in units of the world
    static constexpr QPointF TopLeftPosition{-2.97, 2.97};
    static constexpr QPointF bottomRightPosition{2.97, -2.97};

    double DragSpeed = 1;
    double BubbleSpeed = 2000;
    double StorySpeed = 1000;

    QPointer<Camera> mainCamera;
    Tweens* tweens = nullptr;
    EventBus* eventSystem = nullptr;
    Project::Services::TeachingService* teachingService = nullptr;
    const std::vector<City>* mapCitys = nullptr;

    bool isPressIn = false;
    QPointF lastClickPosition;
    QPointF view;   // the middle of the view in the world, at the end of a flight
    QPointF aside;  // how far it has made room
    bool topEffect = false;
    bool bottomEffect = false;
    bool leftEffect = false;
    bool rightEffect = false;
    std::vector<Events::MapMargin> reached;
    Tween flight;
    Subscription frames;
    Subscription resizes;
};

}  // namespace Tessaryn::Oathvane::Game::World::Components
