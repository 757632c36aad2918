#pragma once
#include "shell/UIManager.h"

namespace Tessaryn {

/// What appears over the screens for a while: tips, message boxes, pop-ups, notices.
///
///     popups.ShowMessageBoxEx(tr("Sell it?"), tr("It can't be bought back."), {{tr("Sell"), [this] { Sell(); }}});
///     popups.ShowTips(tr("Nothing to sell"));
class Popups {
public:
    Popups(ScreenEntities& entities, UIManager& uiManager, EventBus& events)
        : entities(entities), uiManager(uiManager), events(events) {}

    /// A short text that fades by itself. Each is a screen of its own.
    void ShowTips(const QString& tips);
    /// Says something, and asks if there are buttons. One without buttons can always be closed. The new box; none when
    /// one was on show: that one now says this, and what was to be done at its close has been done.
    Entity* ShowMessageBoxEx(const QString& title, const QString& content, std::vector<DialogButton> buttons = {},
                             std::function<void()> close = nullptr, bool hasCloseButton = false);

    /// A screen of one's own, which joins no stack and needs no view model. With `uniqueness` one that is there already
    /// comes to the front, and the answer is none.
    Entity* ShowPopup(const QString& name, const QString& title, const QString& message, bool modal, bool uniqueness,
                      Arguments datas = {});
    Entity& ShowNotify(const QString& name, NotifyComponent notice);
    /// A dialog that waits until whoever hears `UISequenceShowEvent` gives it a view. With `uniqueness` none when there
    /// is one of that name.
    Entity* ShowSequenceDialog(DialogUIBlueprint dialog, bool uniqueness);

private:
    ScreenEntities& entities;
    UIManager& uiManager;
    EventBus& events;
};

}  // namespace Tessaryn
