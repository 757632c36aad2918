#include "menus/dialogs/WaitingExDialogViewModel.h"

#include <QCoreApplication>

namespace Tessaryn::Oathvane::Game::Project::UI {

WaitingExDialogViewModel::WaitingExDialogViewModel(UIManager& uiManager, EventBus& events, FrameLoop& loop)
    : ViewModelBase(ScreenEntities::Waiting, uiManager), loop(loop) {
    subscriptions += events.Subscribe<WaitingConnectStart>([this](const WaitingConnectStart& told) { Start(told); });
    subscriptions += events.Subscribe<WaitingConnectEnd>(
        [this](const WaitingConnectEnd&) { this->uiManager.RemoveUI(this->uiManager.GetUI(UIName())); });
}

void WaitingExDialogViewModel::Start(const WaitingConnectStart& told) {
    if (!uiManager.GetUI(UIName())) return;  // nobody has asked for the sign
    words = told.Text;
    timeOut.End();
    if (told.TimeOut > 0 && told.TimeOutAction) timeOut = loop.After(told.TimeOut, told.TimeOutAction);
    if (WaitingExDialogView* view = CurrentView(); view && !words.isEmpty()) view->Words->setText(words);
}

void WaitingExDialogViewModel::SetupEvents(WaitingExDialogView& view) {
    const auto* dialog = view.Entity().Find<DialogComponent>();
    view.View().Item().setProperty("modal", dialog && dialog->Model);
    if (words.isEmpty() && dialog) words = dialog->Message;
    view.Words->setText(words.isEmpty() ? QCoreApplication::translate("WaitingExDialog", "One moment, please") : words);
}

void WaitingExDialogViewModel::Teardown(Entity& entity) {
    ViewModelBase::Teardown(entity);
    if (uiManager.GetUI(UIName())) return;  // a newer one goes on
    words.clear();
    timeOut.End();
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
