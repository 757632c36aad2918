#pragma once
#include <QColor>
#include <QPointer>
#include <QString>
#include <functional>
#include <optional>
#include <vector>

#include "engine/canvas/Node.h"
#include "engine/kernel/Observable.h"
#include "engine/motion/Tweens.h"
#include "shell/Arguments.h"

namespace Tessaryn {

// A screen is an entity of collection 0. These are its components; its view is one more.

enum class UIType { UI_SCREEN, UI_ADD_SCREEN, UI_POPUP, UI_DIALOG, UI_NOTIFY, UI_MENUBAR, UI_SUB };

/// Which screen it is and how far its life has come.
struct UIComponent {
    QString UIName;
    Tessaryn::UIType UIType = Tessaryn::UIType::UI_SCREEN;
    bool IsDynamic = false;        ///< its object is made from the template "UIName.prefab"
    bool IsVisible = true;         ///< whether it is among those that come back together
    QPointer<Node> Container;      ///< where its object is put in the default layer; by default the scene's canvas
    bool TransitionScene = false;  ///< it leads from one scene to another
    Observable<bool> UIDestroyed;  ///< its out-animation has ended
    bool IsRemoving = false;       ///< it is closing: `GetUI` no longer finds it
};

/// What it was given when it was shown last.
struct UIDataComponent {
    Arguments Datas;
};

/// An answer that a dialog offers. It closes the dialog, whatever else it does.
struct DialogButton {
    QString Text;
    std::function<void()> Action;
};

/// What a dialog says and asks. Most screens say nothing here, and have what they show in their templates.
struct DialogComponent {
    bool Model = false;  ///< modal: nothing below it can be touched
    std::optional<QColor> ModalColor;
    QString Title;
    QString Message;
    std::vector<DialogButton> Buttons;
    QString ButtonText;
    std::function<void()> Close;  ///< runs when it has gone for good
    bool ViewReady = false;
};

/// What a pop-up says.
struct PopupComponent {
    QString Title;
    QString Message;
    bool Model = false;  ///< modal
    std::optional<QColor> ModalColor;
    bool ViewReady = false;
};

/// How a notice waits for those before it.
enum class NotifySequence { None, First, Last };

/// What a notice says, and how it comes and goes.
struct NotifyComponent {
    using Animation = std::function<Tween(Node&)>;

    QString Message;
    std::optional<double> CustomHideDelay;  ///< in seconds
    QPointer<Node> Container;
    Animation ShowAnimation;
    Animation HideAnimation;
    std::optional<bool> SlideUpOnHide;
    NotifySequence SequenceType = NotifySequence::None;
    double SequenceDelay = 0;
    bool ClearSequence = false;
    std::optional<bool> NewUnscaledTime;
};

/// A dialog that waits for its turn: whoever hears `UISequenceShowEvent` gives it a `ViewComponent` when that has come.
struct SequenceComponent {
    int Priority = 0;
};

/// The object that shows an entity: none until it is loaded, and none again when it has gone.
struct ViewComponent {
    QPointer<Node> View;
};

/// Its object is there. Scenes get it as well, once they have loaded.
struct ViewReadyComponent {};

/// It has been set up. Setting `PlayOut` closes it.
struct UIAnimateComponent {
    Observable<bool> PlayOut;
};

/// A view model may mark its screen with it when all content is built.
struct UICompleteComponent {};

/// A page of another screen: it is never hidden or shown by itself.
struct UITabComponent {};

// The layer on which a screen lies. They are there before the `ViewComponent`, which asks for the object.

struct TopmostUILayerComponent {};
struct DefaultUILayerComponent {};
/// Its object comes from the running scene's pool and goes back there.
struct PooledComponent {};

/// An object of a list, as an entity.
struct ListItemComponent {
    QString ItemName;
    QPointer<Node> List;
    int ID = 0;
};
struct ListItemDataComponent {
    int ID = 0;
};

}  // namespace Tessaryn
