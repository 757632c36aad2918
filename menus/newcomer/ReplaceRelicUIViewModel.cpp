#include "menus/newcomer/ReplaceRelicUIViewModel.h"

#include "run/events/StatusEvents.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

using Events::ReplaceEvent;
using Events::StatusEvent;
using Events::StatusEventClass;

void ReplaceRelicUIViewModel::SetupModel(ReplaceRelicUIView& view, ReplaceRelicUIModel&) {
    view.DetailPanel->SetCloseClick();
}

void ReplaceRelicUIViewModel::OnEnable(ReplaceRelicUIView& view, ReplaceRelicUIModel& model) {
    ViewModelBase::OnEnable(view, model);
    events.Publish(StatusEventClass{StatusEvent::Update});
    events.Publish(StatusEventClass{StatusEvent::HideBackBtn});
    view.TransientHint->Play();
    if (const auto* type = view.Datas().Find<ReplaceUIType>(0)) model.UIType = *type;
    if (BG_HolyRelic* const* relic = view.Datas().Find<BG_HolyRelic*>(1)) model.HolyRelic = *relic;

    view.Disposables += events.Subscribe<Events::ReplaceEvents>([this, &view](const Events::ReplaceEvents& event) {
        if (event.ReplaceEvent == ReplaceEvent::HideReplaceUI) return uiManager.HideUI();
        view.DetailPanel->SetDetailInfo(event.Go->Get<SetCardData>({}), pool);
    });
}

void ReplaceRelicUIViewModel::OnDisable(ReplaceRelicUIView& view, ReplaceRelicUIModel& model) {
    view.DetailPanel->ResetData();
    ViewModelBase::OnDisable(view, model);
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
