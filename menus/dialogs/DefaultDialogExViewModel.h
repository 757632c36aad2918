#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

class DefaultDialogExView : public ViewBase {
public:
    void InitWithView(Node& view) override;
    /// The answers from the right to the left; when it asks, the first of them is the next step.
    void Show(const DialogComponent& said, const QStringList& answers);
    Button& Answer(int place) const { return Answers->Get<Button>(QStringLiteral("Answer%1").arg(place)); }

    Node* Modal = nullptr;
    Text* Message = nullptr;
    Node* Answers = nullptr;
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
