#include "menus/dialogs/TipsPopupViewModel.h"

#include <algorithm>

namespace Tessaryn::Oathvane::Game::Project::UI {

void TipsPopupViewModel::SetupModel(TipsPopupView& view, EmptyModel&) {
    Entity& tip = view.Entity();
    view.Message->setText(tip.Get<PopupComponent>().Message);
    if (std::find(lines.begin(), lines.end(), nullptr) == lines.end()) lines.push_back(nullptr);
    const auto line = std::find(lines.begin(), lines.end(), nullptr);
    *line = &tip;
    view.Hint->Object().SetShift({0, -96.0 * double(line - lines.begin())});
    view.ViewBindingDisposables += view.Hint->OnFaded([this, &tip] { uiManager.RemoveUI(&tip); });
    view.Hint->Play();
}

void TipsPopupViewModel::Teardown(Entity& entity) {
    std::replace(lines.begin(), lines.end(), static_cast<const Entity*>(&entity), static_cast<const Entity*>(nullptr));
    ViewModelBase::Teardown(entity);
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
