#pragma once
#include <QPointer>
#include <QString>
#include <functional>

#include "engine/canvas/Node.h"
#include "engine/kernel/Observable.h"
#include "shell/Arguments.h"

namespace Tessaryn {

// A screen is an entity of collection 0. These are its components; its view is one more.

enum class UIType { UI_SCREEN, UI_ADD_SCREEN, UI_POPUP, UI_DIALOG, UI_NOTIFY, UI_MENUBAR, UI_SUB };

/// Which screen it is and how far its life has come.
struct UIComponent {
    QString UIName;
    Tessaryn::UIType UIType = Tessaryn::UIType::UI_SCREEN;
    bool IsDynamic = false;        ///< its object is made from the template "UIName.prefab"
    Observable<bool> UIDestroyed;  ///< its out-animation has ended
    bool IsRemoving = false;       ///< it is closing: `GetUI` no longer finds it
};

/// What it was given when it was shown last.
struct UIDataComponent {
    Arguments Datas;
};

/// What runs when it has gone for good.
struct DialogComponent {
    std::function<void()> Close;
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

}  // namespace Tessaryn
