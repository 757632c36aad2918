#include "shell/screens/WaitingScreen.h"

namespace Tessaryn {

WaitingScreen::WaitingScreen(ScreenEntities& entities, UIManager& uiManager, Popups& popups, EventBus& events)
    : entities(entities), uiManager(uiManager), popups(popups), events(events) {
    going = entities.Gone.Add([this](Entity& screen) {
        if (waiting == &screen) waiting = nullptr;
    });
}

void WaitingScreen::ShowWaiting(const QString& name, const QString& message) {
    if (waiting && !waiting->Get<UIComponent>().IsRemoving) return;
    // The small sign of the same name would let every touch through.
    if (Entity* sign = entities.GetUI(name); sign && !sign->Has<DialogComponent>()) entities.RemoveUIEntity(*sign);
    waiting =
        uiManager.ShowDialog(DialogUIBlueprint{.uiName = name, .model = true, .resBarMove = true, .message = message});
    if (!waiting) waiting = entities.GetUI(name);  // it was there already
}

void WaitingScreen::HideLoading() {
    entities.RemoveUI(std::exchange(waiting, nullptr));
}

void WaitingScreen::CreateWaitingConnect() {
    if (!entities.GetUI(ScreenEntities::Waiting)) popups.ShowPopup(ScreenEntities::Waiting, {}, {}, false, true);
}

void WaitingScreen::WaitingConnectStart(double timeOut, const QString& text, std::function<void()> timeOutAction) {
    events.Publish(Tessaryn::WaitingConnectStart{timeOut, text, std::move(timeOutAction)});
}

void WaitingScreen::WaitingConnectEnd() {
    events.Publish(Tessaryn::WaitingConnectEnd{});
}

}  // namespace Tessaryn
