#include "campaign/camp/clerk/ReviveUIViewModel.h"

#include "run/Run.h"
#include "run/events/StatusEvents.h"
#include "shell/audio/Sounds.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::World::UI {

namespace Run = Battlefield::Run;
using Battlefield::Components::CardEvents;
using Battlefield::Components::PublicButton;
using Battlefield::Components::SetCardData;
using Project::Events::StatusEvent;
using Project::Events::StatusEventClass;

void ReviveUIViewModel::OnEnable(ReviveUIView& view, EmptyModel& model) {
    ViewModelBase::OnEnable(view, model);
    uiManager.SetUIDatas("NewCampUI", {CampType::Clerk, "Clerk_bye"});
    LoadRoles(view);
    events.Publish(StatusEventClass{StatusEvent::ShowBackBtn});
    view.DetailPanel->SetCloseClick();
}

void ReviveUIViewModel::OnDisable(ReviveUIView& view, EmptyModel& model) {
    ViewModelBase::OnDisable(view, model);
    view.DetailPanel->ResetData();
}

void ReviveUIViewModel::LoadRoles(ReviveUIView& view) {
    const QList<BG_Mates*> fallen = Services::CampDeeds::GetFallen();
    const int price = Run::BasicData().f_RescueCost();
    QQuickItem& tent = view.View().Item();
    tent.setProperty("fallen", int(fallen.size()));
    tent.setProperty("price", QString::number(price));
    tent.setProperty("affordable", price <= Run::BasicData().f_Money());
    view.Content->Show(int(fallen.size()), [this, &view, fallen](int place, SetCardData& card) {
        card.SetData(*fallen[place], pool);
        card.ShowInTeam(fallen[place]->f_MatesStatus() == MatesStatus::GoToBattle);
        card.Object().Get("EventBoard").SetActive(false);
        card.Object().Get<CardEvents>({}).OnClick = [this, &view, &card] { ShowMate(view, card); };
    });
}

void ReviveUIViewModel::ShowMate(ReviveUIView& view, SetCardData& card) {
    // Its card may show somebody else by then: the rows follow the window.
    view.DetailPanel->OnButtonClick = [this, &view, mate = card.Mate](SetCardData&) { Revive(view, mate); };
    view.DetailPanel->SetDetailInfo(card, pool,
                                    PublicButton::Look{.name = "Common_btn01",
                                                       .ornament = "Carddetail_img_decoration02",
                                                       .text = LanguageRows::ReviveMate->LocalizedValue(),
                                                       .price = Run::BasicData().f_RescueCost()});
}

void ReviveUIViewModel::Revive(ReviveUIView& view, const BG_Mates* mate) {
    const QList<BG_Mates*> fallen = Services::CampDeeds::GetFallen();
    const auto chosen = std::find(fallen.begin(), fallen.end(), mate);
    if (chosen == fallen.end() || !Services::CampDeeds::Revive(**chosen)) return;
    view.Risen->SetData(**chosen, pool);
    QQuickItem& tent = view.View().Item();
    tent.setProperty("returned", tent.property("returned").toInt() + 1);
    PlaySound("SoulReturn");
    events.Publish(StatusEventClass{StatusEvent::Update});
    LoadRoles(view);
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
