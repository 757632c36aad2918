#pragma once

#include "engine/canvas/PointerRouter.h"

namespace Tessaryn {

/// Makes the object a button. It draws nothing itself: give it pictures for its states, which go to the `Picture`
/// that it sits in, or let the look follow `pressed` and `interactable`.
class Button : public TouchListener {
    Q_OBJECT
    /// Switched off it refuses presses and still catches the touch.
    Q_PROPERTY(bool interactable READ IsInteractable WRITE SetInteractable NOTIFY stateChanged)
    Q_PROPERTY(bool pressed READ IsPressed NOTIFY stateChanged)
    Q_PROPERTY(bool highlighted READ IsHighlighted NOTIFY stateChanged)
    Q_PROPERTY(QString normalSprite MEMBER normalSprite)
    Q_PROPERTY(QString highlightedSprite MEMBER highlightedSprite)
    Q_PROPERTY(QString pressedSprite MEMBER pressedSprite)
    Q_PROPERTY(QString disabledSprite MEMBER disabledSprite)

public:
    using TouchListener::TouchListener;

    Subscription OnClick(std::function<void()> handler) { return clicks.Add(std::move(handler)); }
    /// In place of whatever this button did before, `OnClick` handlers included.
    void SetClick(std::function<void()> handler);
    void ClearClicks() { SetClick(nullptr); }
    /// As if the player had pressed it; does nothing when not interactable.
    void Click();

    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool on);
    bool IsPressed() const { return pressed && inside; }
    bool IsHighlighted() const { return inside; }
    /// The pictures of the four states; an empty one leaves the picture as it is.
    void SetSprites(const QString& normal, const QString& highlighted, const QString& pressed, const QString& disabled);

Q_SIGNALS:
    /// For sounds and other decoration in QML.
    void clicked();
    void stateChanged();

private:
    bool interactable = true;
    bool pressed = false;
    bool inside = false;
    QString normalSprite;
    QString highlightedSprite;
    QString pressedSprite;
    QString disabledSprite;
    Listeners<> clicks;
};

/// Tells apart whether the object is pressed, left and entered. The handlers are single: setting one replaces it.
class ButtonEvents : public TouchListener {
    Q_OBJECT

public:
    using TouchListener::TouchListener;
    std::function<void()> OnPress;
    std::function<void()> OnOut;
    std::function<void()> OnIn;
};

class Toggle;

/// The toggles below this object are one choice.
class ToggleGroup : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    Toggle* Chosen() const;
};

/// One of two states that the player switches. In a group exactly one is chosen.
class Toggle : public TouchListener {
    Q_OBJECT
    Q_PROPERTY(bool chosen READ IsOn WRITE SetOn NOTIFY chosenChanged)
    Q_PROPERTY(bool interactable MEMBER interactable NOTIFY chosenChanged)

public:
    using TouchListener::TouchListener;
    bool IsOn() const { return on; }
    /// Reports for both toggles that change; setting the same state reports nothing.
    void SetOn(bool next);
    Subscription OnChange(std::function<void(bool)> handler) { return changes.Add(std::move(handler)); }

Q_SIGNALS:
    void chosenChanged();

private:
    bool on = false;
    bool interactable = true;
    Listeners<bool> changes;
};

/// A value from 0 to 1 that the player drags. It reports what the player does, not what code sets.
class Slider : public TouchListener {
    Q_OBJECT
    Q_PROPERTY(double value READ Value WRITE SetValue NOTIFY valueChanged)
    Q_PROPERTY(bool interactable MEMBER interactable)

public:
    using TouchListener::TouchListener;
    double Value() const { return value; }
    void SetValue(double next);
    Subscription OnPlayerChange(std::function<void(double)> handler) { return changes.Add(std::move(handler)); }

Q_SIGNALS:
    void valueChanged();

private:
    double value = 0;
    bool interactable = true;
    Listeners<double> changes;
};

}  // namespace Tessaryn
