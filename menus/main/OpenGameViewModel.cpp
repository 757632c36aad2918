#include "menus/main/OpenGameViewModel.h"

#include "tables/BG_BasicData.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

void OpenGameViewModel::SetupModel(OpenGameUIView& view, EmptyModel&) {
    view.ViewBindingDisposables += view.SettingBtn->OnClick(
        [this] { uiManager.ShowUIWithUIStack(QStringLiteral("SetupUI"), UIManager::StackUI); });

    // The journey itself can't be entered yet.
    for (Button* button : {view.ContinueGameBtn, view.NewGameBtn, view.TalentBtn}) button->SetInteractable(false);
}

void OpenGameViewModel::OnEnable(OpenGameUIView& view, EmptyModel& model) {
    ViewModelBase::OnEnable(view, model);
    HasContinueGame(view);
}

void OpenGameViewModel::HasContinueGame(OpenGameUIView& view) {
    const bool offers = saveLoadService.CanContinue();
    view.ContinueGameBtn->Object().SetActive(offers);
    if (!offers) return;
    const int day = BG_Player::GetEntity(0).f_BasicData().first()->f_Date();
    view.Day->setText(QCoreApplication::translate("OpenGameUI", "Day %1").arg(day));
}

}  // namespace Tessaryn::Oathvane::Game::Main::UI
