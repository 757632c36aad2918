#pragma once
#include "engine/canvas/PointerRouter.h"

namespace Tessaryn {

/// Makes its object a button. It draws nothing itself: the look follows `pressed`, `highlighted` and `interactable`,
/// or the `Picture` that it sits in takes the sprites of its four states.
class Button : public TouchListener {
    Q_OBJECT
    /// Switched off it refuses presses and still catches the touch.
    Q_PROPERTY(bool interactable READ IsInteractable WRITE SetInteractable NOTIFY stateChanged)
    Q_PROPERTY(bool pressed READ IsPressed NOTIFY stateChanged)
    Q_PROPERTY(bool highlighted READ IsHighlighted NOTIFY stateChanged)
    Q_PROPERTY(QString normalSprite MEMBER normalSprite NOTIFY stateChanged)
    Q_PROPERTY(QString highlightedSprite MEMBER highlightedSprite NOTIFY stateChanged)
    Q_PROPERTY(QString pressedSprite MEMBER pressedSprite NOTIFY stateChanged)
    Q_PROPERTY(QString disabledSprite MEMBER disabledSprite NOTIFY stateChanged)

public:
    using TouchListener::TouchListener;

    Subscription OnClick(std::function<void()> handler) { return clicks->Add(std::move(handler)); }
    /// In place of whatever this button did before, `OnClick` handlers included; none leaves it without effect.
    void SetClick(std::function<void()> handler);
    /// As if the player had pressed it; does nothing when not interactable.
    void Click();

    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool on);
    /// The finger is down on it.
    bool IsPressed() const { return interactable && held && inside; }
    /// The finger is over it.
    bool IsHighlighted() const { return interactable && inside; }
    /// An empty one shows the normal sprite in that state.
    void SetSprites(const QString& normal, const QString& highlighted, const QString& pressed, const QString& disabled);

    void PointerEnter() override { SetState(held, true); }
    void PointerExit() override { SetState(held, false); }
    void PointerPress() override { SetState(true, inside); }
    void PointerRelease() override { SetState(false, inside); }
    void PointerClick() override { Click(); }

Q_SIGNALS:
    /// For sounds and other decoration in QML.
    void clicked();
    void stateChanged();

protected:
    void Created() override;
    void Disabled() override { SetState(false, false); }

private:
    void SetState(bool nowHeld, bool nowInside);
    void ShowState();

    bool interactable = true;
    bool held = false;
    bool inside = false;
    QString normalSprite;
    QString highlightedSprite;
    QString pressedSprite;
    QString disabledSprite;
    std::shared_ptr<Listeners<>> clicks = std::make_shared<Listeners<>>();
    Subscription single;
};

class Toggle;

/// The toggles below its object are one choice: exactly one is chosen, once there is a first.
class ToggleGroup : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    /// None while nothing has been chosen.
    Toggle* Chosen() const;
};

/// Switched by the player: on and off, or chosen among a group.
class Toggle : public TouchListener {
    Q_OBJECT
    Q_PROPERTY(bool chosen READ IsOn WRITE SetOn NOTIFY chosenChanged)
    Q_PROPERTY(bool interactable MEMBER interactable NOTIFY chosenChanged)

public:
    using TouchListener::TouchListener;

    bool IsOn() const { return on; }
    /// In a group the one chosen before goes off first, and both report. Setting the same state reports nothing.
    void SetOn(bool next);
    Subscription OnChange(std::function<void(bool)> handler) { return changes.Add(std::move(handler)); }

    void PointerClick() override;

Q_SIGNALS:
    /// The player has switched it. For sounds and other decoration in QML.
    void clicked();
    void chosenChanged();

private:
    ToggleGroup* Group() const;
    void Change(bool next);

    bool on = false;
    bool interactable = true;
    Listeners<bool> changes;
};

/// A value from 0 to 1 that the player drags along its object. It reports what the player does, not what code sets.
class Slider : public DragArea {
    Q_OBJECT
    Q_PROPERTY(double value READ Value WRITE SetValue NOTIFY valueChanged)
    Q_PROPERTY(bool interactable MEMBER interactable)

public:
    using DragArea::DragArea;

    double Value() const { return value; }
    void SetValue(double next);
    Subscription OnPlayerChange(std::function<void(double)> handler) { return changes.Add(std::move(handler)); }

    void PointerPress() override;
    bool CanDrag(QPointF) const override { return interactable; }
    /// A steep drag moves the list in which it lies, if there is one.
    bool Yields(QPointF way) const override { return std::abs(way.x()) < std::abs(way.y()); }
    void DragBegin(QPointF canvasPoint) override { Follow(canvasPoint); }
    void DragMove(QPointF canvasPoint) override { Follow(canvasPoint); }

Q_SIGNALS:
    void valueChanged();

private:
    void Follow(QPointF canvasPoint);

    double value = 0;
    bool interactable = true;
    Listeners<double> changes;
};

}  // namespace Tessaryn
