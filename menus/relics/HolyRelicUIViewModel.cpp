#include "menus/relics/HolyRelicUIViewModel.h"

#include "battle/rules/Run.h"
#include "run/services/StatusEvents.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

using Battlefield::Components::CardEvents;
using Battlefield::Components::SetCardData;

void HolyRelicUIViewModel::SetupModel(HolyRelicUIView& view, EmptyModel&) {
    view.DetailPanel->SetCloseClick();
}

void HolyRelicUIViewModel::OnEnable(HolyRelicUIView& view, EmptyModel& model) {
    ViewModelBase::OnEnable(view, model);
    ShowRelics(view);
    events.Publish(Events::StatusEventClass{Events::StatusEvent::ShowBackBtn});
}

void HolyRelicUIViewModel::OnDisable(HolyRelicUIView& view, EmptyModel& model) {
    view.DetailPanel->ResetData();
    ViewModelBase::OnDisable(view, model);
}

void HolyRelicUIViewModel::ShowRelics(HolyRelicUIView& view) {
    const auto relics = Battlefield::Run::Player().f_ActiveHolyRelic();
    Node::Of(*view.NullText).SetActive(relics.isEmpty());
    Node::Of(*view.LongCheck).SetActive(!relics.isEmpty());
    view.RelicList->Show(int(relics.size()), [this, &view, relics](int place, SetCardData& face) {
        face.SetData(*relics[place], pool);
        face.Object().Get<CardEvents>({}).OnClick = [this, &view, &face] {
            view.DetailPanel->SetDetailInfo(face, pool);
        };
    });
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
