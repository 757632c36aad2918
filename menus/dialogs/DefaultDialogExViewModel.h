#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

class DefaultDialogExView : public ViewBase {
public:
    /// The answers from the right to the left; when it asks, the first of them is the next step.
    void Show(const DialogComponent& said, const QStringList& answers);
    Button& Answer(int place) const { return Answers->Get<Button>(QStringLiteral("Answer%1").arg(place)); }

    Part<Node> Modal{*this, "Modal"};
    Part<Text> Message{*this, "Board/Page/Message"};
    Part<Node> Answers{*this, "Board/Answers"};
};

/// The message box, which `Popups::ShowMessageBoxEx` opens. Whatever is answered closes it for good.
class DefaultDialogExViewModel : public ViewModelBase<EmptyModel, DefaultDialogExView> {
public:
    explicit DefaultDialogExViewModel(UIManager& uiManager) : ViewModelBase("DefaultDialogEx", uiManager) {}

protected:
    void SetupEvents(DefaultDialogExView& view) override;

private:
    void Answer(DefaultDialogExView& view, std::size_t place);
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
