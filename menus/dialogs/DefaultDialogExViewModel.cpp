#include "menus/dialogs/DefaultDialogExViewModel.h"

#include <QCoreApplication>

namespace Tessaryn::Oathvane::Game::Project::UI {

void DefaultDialogExView::Show(const DialogComponent& said, const QStringList& answers) {
    Modal->SetActive(said.Model);
    if (said.ModalColor) View().Item().setProperty("modalColor", *said.ModalColor);
    Message->setText(said.Message);
    View().Item().setProperty("title", said.Title);
    View().Item().setProperty("asks", !said.Buttons.empty());
    View().Item().setProperty("answers", answers);
}

void DefaultDialogExViewModel::SetupEvents(DefaultDialogExView& view) {
    const auto& dialog = view.Entity().Get<DialogComponent>();
    QStringList answers;
    for (const DialogButton& button : dialog.Buttons) answers += button.Text;
    const bool* hasCloseButton = view.Datas().Find<bool>(0);
    if (answers.isEmpty() || (hasCloseButton && *hasCloseButton))
        answers += QCoreApplication::translate("DefaultDialogEx", "Close");
    view.Show(dialog, answers);
    for (int i = 0; i < answers.size(); ++i)
        view.Disposables += view.Answer(i).OnClick([this, &view, i] { Answer(view, std::size_t(i)); });
}

void DefaultDialogExViewModel::Answer(DefaultDialogExView& view, std::size_t place) {
    if (view.Entity().Get<UIComponent>().IsRemoving) return;  // answered already
    const auto& buttons = view.Entity().Get<DialogComponent>().Buttons;
    const auto action = place < buttons.size() ? buttons[place].Action : nullptr;
    uiManager.RemoveUI(&view.Entity());
    if (action) action();  // last, since it may open the next box
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
