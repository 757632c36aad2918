#pragma once
#include "cards/face/PointerAdapters.h"

namespace Tessaryn::Oathvane::Game::World::Components {

/// A place on which somebody can be picked up and let go.
class PointerUltity : public TouchListener {
    Q_OBJECT
    /// Only who is being carried feels it: all else lies above.
    Q_PROPERTY(bool onlyForDrags MEMBER onlyForDrags)

public:
    using TouchListener::TouchListener;
    std::function<void()> OnChoosed;
    std::function<void()> OnCanceled;
    std::function<void()> OnEnter;
    std::function<void()> OnExit;
    std::function<void()> OnClickAndExit;  ///< left while pressed
    Battlefield::Components::DragUnit* dragUnit = nullptr;

    TouchAnswer Answer(QPointF) const override {
        return onlyForDrags && !(dragUnit && dragUnit->IsDraging) ? TouchAnswer::Pass : TouchAnswer::Take;
    }
    bool KeepsDrag() const override { return true; }
    void PointerPress() override;
    void PointerRelease() override;
    void PointerEnter() override;
    void PointerExit() override;
    void PointerDragEnd() override;

private:
    bool onlyForDrags = false;
    bool isClick = false;
    bool isEnter = false;
};

/// Who stands on a place of the line; nobody: none.
class TeamRoleUnit : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    BG_Mates* bG_Mates = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::World::Components
