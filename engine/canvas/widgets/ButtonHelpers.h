#pragma once
#include <QVector3D>

#include "engine/canvas/PointerRouter.h"

namespace Tessaryn {

/// Lets a screen know when its object is pressed, left and entered, to show and hide a description. Each action is
/// single: whoever wants to add to one calls the old one from the new.
class ButtonEvents : public TouchListener {
    Q_OBJECT

public:
    using TouchListener::TouchListener;

    std::function<void()> OnPress;
    std::function<void()> OnOut;
    std::function<void()> OnIn;

    void OnPointerPress() { Call(OnPress); }
    void OnPointerOut() { Call(OnOut); }
    void OnPointerIn() { Call(OnIn); }

    void PointerPress() override { OnPointerPress(); }
    void PointerExit() override { OnPointerOut(); }
    void PointerEnter() override { OnPointerIn(); }

private:
    static void Call(std::function<void()> action) {
        if (action) action();
    }
};

/// A button that repeats while it is held: ten times a second, for the first time after 0.1 s.
class ButtonPress : public TouchListener {
    Q_OBJECT

public:
    using TouchListener::TouchListener;
    Subscription OnRepeat(std::function<void()> handler) { return repeats.Add(std::move(handler)); }

    void PointerPress() override { Wait(); }
    void PointerRelease() override { timer.End(); }

Q_SIGNALS:
    void buttonPressEvent();

protected:
    void Disabled() override { timer.End(); }

private:
    void Wait();

    Subscription timer;
    Listeners<> repeats;
};

/// The picture named "Icon" darkens and sinks while the button is pressed.
class BtnEffect : public TouchListener {
    Q_OBJECT
    Q_PROPERTY(double iconLightness MEMBER iconLightness)
    Q_PROPERTY(QPointF iconLower MEMBER iconLower)

public:
    using TouchListener::TouchListener;
    void PointerPress() override;
    void PointerRelease() override;

protected:
    void Started() override;
    void Disabled() override { PointerRelease(); }

private:
    double iconLightness = 1;
    QPointF iconLower;
    QPointer<Node> icon;
    bool lowered = false;
};

/// A click on the button raises a named event, which a tutorial or a feedback sequence waits for.
class MMEventMono : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QString message MEMBER message)

public:
    using Behaviour::Behaviour;

protected:
    void Started() override;

private:
    QString message;
    Subscription click;
};

/// Values that a template gives to an object, for whoever handles its button.
class MonoDataExtension : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QString stringData MEMBER StringData)
    Q_PROPERTY(int intData MEMBER IntData)
    Q_PROPERTY(float floatData MEMBER FloatData)
    Q_PROPERTY(bool boolData MEMBER BoolData)
    Q_PROPERTY(QQuickItem* gObjectData MEMBER GObjectData)

public:
    using Behaviour::Behaviour;

    QString StringData;
    int IntData = 0;
    float FloatData = 0;
    bool BoolData = false;
    QQuickItem* GObjectData = nullptr;

    /// In place of whatever the object's button did before. Nothing happens when it has none.
    void SetButtonClick(std::function<void(MonoDataExtension&)> callback);
};

}  // namespace Tessaryn
