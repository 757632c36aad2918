#include "battle/screens/dialogs/RoleSelectUI.h"

#include <algorithm>

#include "battle/screens/roles/IntentSign.h"
#include "cards/face/CardContent.h"
#include "tables/BG_RoleLocalzation.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

using namespace Components;

namespace {
/// From 0: the one next to the other side.
int PlaceOf(const Entity& role) {
    return PlaceInSide(role.Get<AttrComponent>().Position) - 1;
}
}  // namespace

void RoleSelectUIView::InitWithView(Node& view) {
    ViewBase::InitWithView(view);
    for (std::size_t place = 0; place < Roles.size(); ++place)
        Roles[place] = &view.Get(QStringLiteral("RolePanel/Role_%1").arg(place + 1));
}

void RoleSelectUIViewModel::SetupModel(RoleSelectUIView& view, RoleSelectUIModel& model) {
    model.Asked = view.Datas().Get<Events::SelectRoleUIInfo>(0);
    if (const auto* ultimate = roleService.GetPlayer()->Get<UltimateComponent>().ID) {
        view.Title->setText(ultimate->f_UltimateName()->LocalizedValue());
        WriteRules(*view.Rules, ultimate->f_UltimateDesc()->LocalizedValue());
    }
    if (!model.Asked.Roles.empty()) {
        const auto [first, last] =
            std::minmax_element(model.Asked.Roles.begin(), model.Asked.Roles.end(),
                                [](const Entity* one, const Entity* other) { return PlaceOf(*one) < PlaceOf(*other); });
        view.View().Item().setProperty("ofFoes", (*first)->Has<EnemyComponent>());
        view.View().Item().setProperty("middle", (PlaceOf(**first) + PlaceOf(**last)) / 2.0);
    }
    for (Entity* role : model.Asked.Roles) AddRole(view, model, *role);
    if (model.Asked.IsAll) model.SelectedRoleList = model.Asked.Roles;
}

void RoleSelectUIViewModel::SetupEvents(RoleSelectUIView& view) {
    ViewModelBase::SetupEvents(view);
    // Above the bar: nothing that it opens may cover this question.
    view.View().BringToFront();
    auto& model = static_cast<RoleSelectUIModel&>(view.Model());
    ShowNumber(view, model);
    view.Disposables += view.SureBtn->OnClick([this, &view, &model] {
        events.Publish(Events::RoleSelectEvents{model.SelectedRoleList, model.Asked.UltimateType});
        uiManager.RemoveUI(&view.Entity());
    });
}

void RoleSelectUIViewModel::AddRole(RoleSelectUIView& view, RoleSelectUIModel& model, Entity& role) {
    const auto place = std::size_t(PlaceOf(role));
    if (place >= view.Roles.size()) return;
    Node* made = pool.TakeNow(QStringLiteral("RoleItem.prefab"), view.Roles[place]);
    if (!made) return;
    auto& item = made->Get<SetRoleInfo>({});
    item.SetData(role, pool);
    item.Touch().SetInteractable(!model.Asked.IsAll);
    item.Touch().SetClick([&view, &model, &item, &role] { Choose(view, model, item, role); });
}

void RoleSelectUIViewModel::Choose(RoleSelectUIView& view, RoleSelectUIModel& model, SetRoleInfo& item, Entity& role) {
    EntityList& chosen = model.SelectedRoleList;
    if (item.IsChosen()) {
        item.SetChosen(false);
        std::erase(chosen, &role);
    } else if (int(chosen.size()) < model.Asked.OptionalNumber) {
        item.SetChosen(true);
        chosen.push_back(&role);
    }
    ShowNumber(view, model);
}

void RoleSelectUIViewModel::ShowNumber(RoleSelectUIView& view, const RoleSelectUIModel& model) {
    const int chosen = int(model.SelectedRoleList.size());
    const auto& asked = model.Asked;
    Node::Of(*view.NumberTxt).SetActive(!asked.IsAll);
    view.NumberTxt->setText(QStringLiteral("%1/%2").arg(chosen).arg(asked.OptionalNumber));
    view.SureBtn->SetInteractable(asked.IsAll || (asked.IsFixedNumber ? chosen == asked.OptionalNumber : chosen > 0));
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
