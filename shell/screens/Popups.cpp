#include "shell/screens/Popups.h"

namespace Tessaryn {

namespace {
const QString Tips = QStringLiteral("TipsPopup");
const QString MessageBox = QStringLiteral("DefaultDialogEx");
}  // namespace

void Popups::ShowTips(const QString& tips) {
    ShowPopup(Tips, {}, tips, false, false);
}

Entity* Popups::ShowMessageBoxEx(const QString& title, const QString& content, std::vector<DialogButton> buttons,
                                 std::function<void()> close, bool hasCloseButton) {
    DialogUIBlueprint box{.uiName = MessageBox,
                          .model = true,
                          .resBarMove = true,
                          .title = title,
                          .message = content,
                          .buttons = std::move(buttons),
                          .close = std::move(close),
                          .datas = {hasCloseButton}};
    if (const Entity* shown = entities.GetUI(MessageBox))
        if (const auto replaced = std::exchange(shown->Get<DialogComponent>().Close, nullptr)) replaced();
    // What was done at its close may have closed it, or opened another.
    if (Entity* shown = entities.GetUI(MessageBox)) {
        auto& dialog = shown->Get<DialogComponent>();
        dialog.Title = box.title;
        dialog.Message = box.message;
        dialog.Buttons = box.buttons;
        dialog.Close = box.close;
        // It comes in again, and is set up anew with that.
        if (Node* object = ScreenEntities::ObjectOf(shown)) object->SetActive(false);
    }
    return uiManager.ShowDialog(std::move(box));
}

Entity* Popups::ShowPopup(const QString& name, const QString& title, const QString& message, bool modal,
                          bool uniqueness, Arguments datas) {
    if (const Entity* shown = uniqueness ? entities.GetUI(name) : nullptr) {
        if (Node* object = ScreenEntities::ObjectOf(shown)) uiManager.BringForward(*object);
        return nullptr;
    }
    return &entities.CreateUI(entities.CreateUI(PopupUIBlueprint{name, modal, title, message, std::move(datas)}));
}

Entity& Popups::ShowNotify(const QString& name, NotifyComponent notice) {
    return entities.CreateUI(entities.CreateUI(NotifyUIBlueprint{name, std::move(notice)}));
}

Entity* Popups::ShowSequenceDialog(DialogUIBlueprint dialog, bool uniqueness) {
    if (uniqueness && entities.GetUI(dialog.uiName)) return nullptr;
    dialog.sequence = true;
    Entity& screen = entities.CreateUI(dialog);
    events.Publish(UISequenceShowEvent{&screen});
    return &screen;
}

}  // namespace Tessaryn
