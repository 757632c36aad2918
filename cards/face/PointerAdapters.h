#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Lists.h"
#include "tables/BG_Mates.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// Turns the finger on its object into five actions, each of which may be empty: the touch area of a card, the area
/// into which cards are played.
class BtnPointerUltity : public TouchListener {
    Q_OBJECT

public:
    using TouchListener::TouchListener;
    std::function<void()> OnChoosed;   ///< pressed
    std::function<void()> OnCanceled;  ///< released, wherever the finger is by then
    std::function<void()> OnEnter;
    std::function<void()> OnExit;
    std::function<void()> OnClickAndExit;  ///< left while pressed

    void PointerPress() override;
    void PointerRelease() override;
    void PointerEnter() override;
    void PointerExit() override;
    bool KeepsDrag() const override { return bool(OnCanceled); }

private:
    bool isClick = false;
    bool isEnter = false;
};

/// Somebody who is carried to another place: it follows the finger from the moment in which the screen sets `IsDraging`
/// until the finger has gone. The screen says who it is and hears of the drop.
class DragUnit : public FrameBehaviour {
    Q_OBJECT

public:
    using FrameBehaviour::FrameBehaviour;

    bool IsDraging = false;
    bool IsGetInBox = false;
    ScrollArea* SRect = nullptr;  ///< doesn't scroll sideways meanwhile
    Node* ChoiceObj = nullptr;
    BG_Mates* ChoiceMate = nullptr;
    std::function<void()> OnReleasedPointer;
    BG_Mates* mate = nullptr;  ///< who is carried
    int ChoicePos = 0;
    Node* UiCard = nullptr;
    Node* SelectCard = nullptr;

    /// The drop. Afterwards it lies beyond the screen.
    void OnReleasedMouse();

protected:
    void EachFrame() override;
};

/// Tells a tap on a card from a long press, where a screen listens to both, and says when the finger leaves the card
/// while it is down.
class CardEvents : public TouchListener {
    Q_OBJECT
    Q_PROPERTY(double interval MEMBER interval)
    Q_PROPERTY(bool invokeOnce MEMBER invokeOnce)
    Q_PROPERTY(bool held READ IsHeld NOTIFY heldChanged)  ///< while a long press lasts

public:
    using TouchListener::TouchListener;
    std::function<void()> OnClick;
    std::function<void()> OnPress;  ///< held for longer than `interval` seconds
    std::function<void()> OnClickAndExit;
    DragUnit* dragUnit = nullptr;  ///< what a drag that begins here carries

    void PointerPress() override;
    void PointerClick() override;
    void PointerRelease() override;
    void PointerExit() override;
    void PointerDragEnd() override;
    bool IsHeld() const { return isHeld; }

Q_SIGNALS:
    void heldChanged();

protected:
    void Disabled() override { LetGo(); }

private:
    void Wait();
    void LetGo();
    void SetHeld(bool on);

    double interval = 0.2;
    bool invokeOnce = true;
    bool isPress = false;
    bool isClick = false;
    bool isHeld = false;
    Subscription waiting;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
