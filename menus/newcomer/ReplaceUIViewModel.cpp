#include "menus/newcomer/ReplaceUIViewModel.h"

#include "run/events/StatusEvents.h"
#include "run/events/StoryEvents.h"
#include "shell/audio/AudioManager.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

using Events::StatusEvent;
using Events::StatusEventClass;

// --- what it asks

void ReplaceUIViewModel::SetupModel(ReplaceUIView& view, ReplaceUIModel& model) {
    view.DetailPanel->SetCloseClick();
    view.DetailPanel->OnButtonClick = [this, &model](const SetCardData& card) { Decide(card, model); };
}

void ReplaceUIViewModel::OnEnable(ReplaceUIView& view, ReplaceUIModel& model) {
    ViewModelBase::OnEnable(view, model);
    events.Publish(StatusEventClass{StatusEvent::Update});
    events.Publish(StatusEventClass{StatusEvent::HideBackBtn});
    view.Disposables += events.Subscribe<Events::ReplaceEvents>([this, &view, &model](Events::ReplaceEvents& event) {
        if (event.ReplaceEvent == Events::ReplaceEvent::ShowRoleDetail)
            ShowCard(event.Go->Get<SetCardData>({}), view, model);
    });

    model.UIType = view.Datas().Get<ReplaceUIType>(0);
    if (model.UIType == ReplaceUIType::ReplaceMate) {
        model.Role = view.Datas().Get<BG_Role*>(1);
        ShowMates(view, model);
    } else if (model.UIType == ReplaceUIType::ReplaceRelic) {
        model.HolyRelic = view.Datas().Get<BG_HolyRelic*>(1);
        ShowRelics(view, model);
    }
}

void ReplaceUIViewModel::OnDisable(ReplaceUIView& view, ReplaceUIModel& model) {
    view.DetailPanel->ResetData();
    ForgetNewcomer(model);
    ViewModelBase::OnDisable(view, model);
}

Node* ReplaceUIViewModel::TakePanel(QPointer<Node>& kept, QPointer<Node>& other, const char* address,
                                    ReplaceUIView& view) {
    if (other) other->SetActive(false);
    if (!kept) kept = pool.TakeNow(QLatin1String(address), view.InfoNode);
    if (kept) kept->SetActive(true);
    return kept;
}

void ReplaceUIViewModel::ShowMates(ReplaceUIView& view, ReplaceUIModel& model) {
    ForgetNewcomer(model);
    model.NewBGMate = &itemService.NewMate(*model.Role, MatesStatus::InCamp, MatesType::Normal, 0);
    if (Node* panel = TakePanel(model.roleNode, model.relicNode, "MateNode.prefab", view))
        panel->Get<Components::ReplaceMate>({}).SetupData(*model.NewBGMate);
}

void ReplaceUIViewModel::ShowRelics(ReplaceUIView& view, ReplaceUIModel& model) {
    if (Node* panel = TakePanel(model.relicNode, model.roleNode, "HolyRelicNode.prefab", view))
        panel->Get<Components::ReplaceRelic>({}).SetupRelic(*model.HolyRelic);
}

void ReplaceUIViewModel::ShowCard(SetCardData& card, ReplaceUIView& view, const ReplaceUIModel& model) {
    const bool isMate = model.UIType == ReplaceUIType::ReplaceMate;
    const auto& label = isMate ? LanguageRows::ReplaceMateButton : LanguageRows::ReplaceRelicButton;
    view.DetailPanel->SetDetailInfo(card, pool,
                                    {.name = QStringLiteral("Common_btn03"),
                                     .ornament = QStringLiteral("Carddetail_img_decoration01"),
                                     .text = label->LocalizedValue()});
}

// --- what the player decides

void ReplaceUIViewModel::Decide(const SetCardData& card, ReplaceUIModel& model) {
    // Opened in this very frame, another screen covers this one from the next on: the question stays open.
    if (uiManager.TopUI() != UIName()) return;
    if (card.cardType == Battlefield::Components::NewCardType::RoleCard)
        ReplaceMate(*card.Mate, model);
    else
        relicExchange.Replace(*card.HolyRelic, *model.HolyRelic);
    saveLoadService.EndDeed(Services::Deed::Newcomer);
    events.Publish(Events::AwardTimePointEvent{Events::AwardTimePoint::ReplaceEnd});
    Close();
}

void ReplaceUIViewModel::ReplaceMate(const BG_Mates& leaving, ReplaceUIModel& model) {
    if (itemService.ReplaceMate(leaving, *model.NewBGMate))
        Components::AudioManager::Instance().PlaySound(QStringLiteral("MateJoin"));
}

/// A newcomer who was refused belongs to nobody.
void ReplaceUIViewModel::ForgetNewcomer(ReplaceUIModel& model) {
    BG_Mates* newcomer = std::exchange(model.NewBGMate, nullptr);
    if (newcomer && !newcomer->IsDeleted() && !newcomer->f_Player()) newcomer->Delete();
}

void ReplaceUIViewModel::Close() {
    if (sceneManager.ActiveScene() != u"Battle") return uiManager.HideUI();
    uiManager.BattleHideUI();
    // The bar goes with the question: what another finger opened there in this very frame could never be closed.
    events.Publish(StatusEventClass{StatusEvent::HideStatus});
    uiManager.RemovePermanentTopUI(QStringLiteral("StatusUI"));
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
