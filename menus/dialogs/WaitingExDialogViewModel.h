#pragma once
#include <optional>

#include "engine/canvas/widgets/Text.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

class WaitingExDialogView : public ViewBase {
public:
    Part<Text> Words{*this, "Sign/Text"};
};

/// The sign that the game waits, which `WaitingScreen` opens. It says what `WaitingConnectStart` told, and goes with
/// `WaitingConnectEnd`.
class WaitingExDialogViewModel : public ViewModelBase<EmptyModel, WaitingExDialogView> {
public:
    WaitingExDialogViewModel(UIManager& uiManager, EventBus& events, FrameLoop& loop);

protected:
    void SetupEvents(WaitingExDialogView& view) override;
    void Teardown(Entity& entity) override;

private:
    void Start(const WaitingConnectStart& told);

    FrameLoop& loop;
    Subscriptions subscriptions;
    QString words;  // what was told last, also before the sign was there
    Subscription timeOut;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
