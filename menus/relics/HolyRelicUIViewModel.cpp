#include "menus/relics/HolyRelicUIViewModel.h"

#include "run/Run.h"
#include "run/events/StatusEvents.h"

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
    constexpr double openingSeconds = 0.2;
    const double opened = loop.Now();
    view.RelicList->Show(int(relics.size()), [this, &view, relics, opened](int place, SetCardData& face) {
        face.SetData(*relics[place], pool);
        face.Object().SetShift({0, 0});
        face.Object().Item().setOpacity(1);
        if (loop.Now() - opened < openingSeconds) RiseFromSmoke(face.Object(), place);
        face.Object().Get<CardEvents>({}).OnClick = [this, &view, &face] {
            view.DetailPanel->SetDetailInfo(face, pool);
        };
    });
}

void HolyRelicUIViewModel::RiseFromSmoke(Node& card, int place) {
    constexpr double seconds = 0.32, apart = 0.06, depth = 260;
    card.SetShift({0, -depth});
    card.Item().setOpacity(0);
    tweens.Shift(card, {0, 0}, seconds).Ease(QEasingCurve::OutCubic).After(place * apart);
    tweens.Fade(card, 1, seconds).Ease(QEasingCurve::OutCubic).After(place * apart);
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
