#include "campaign/camp/trader/StoreUIViewModel.h"

#include "run/Run.h"
#include "run/events/AlertEvents.h"
#include "run/events/StatusEvents.h"
#include "shell/screens/Newcomer.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::World::UI {

namespace Run = Battlefield::Run;
using Project::Events::StatusEvent;
using Project::Events::StatusEventClass;

namespace {

constexpr int places = 9;
constexpr double opening = 0.15;  // seconds

}  // namespace

StoreUIViewModel::StoreUIViewModel(UIManager& uiManager, EventBus& events, FrameLoop& loop, AddressableAssetPool& pool,
                                   Tweens& tweens, Services::StoreDataService& stock, Services::CampDeeds& deeds,
                                   Project::Services::CultivateService& cultivateService,
                                   Project::Services::TeachingService& teachingService)
    : ViewModelBase("StoreUI", uiManager),
      events(events),
      loop(loop),
      pool(pool),
      tweens(tweens),
      stock(stock),
      deeds(deeds),
      cultivateService(cultivateService),
      teachingService(teachingService) {}

void StoreUIViewModel::SetupModel(StoreUIView& view, StoreUIModel& model) {
    ViewModelBase::SetupModel(view, model);
    HasDiscount = cultivateService.HasTalent(TalentType::Unlock_PubSale);
    // All are loaded, also when the player leaves before.
    view.ViewTasks.Run(InitCards(view, model));
    view.ViewBindingDisposables += view.DecorateBtn->OnClick([this, &model] {
        auto& mover = *model.AllUnit.at(model.Card).CardMover;
        if (!mover.isSelected) return;  // it is on its way back
        mover.OnClick();
        if (Run::BasicData().f_Date() == 2 && std::exchange(model.IsTeachingBuy, false))
            teachingService.HideNowTeaching();
    });
}

Task<> StoreUIViewModel::InitCards(StoreUIView& view, StoreUIModel& model) {
    stock.GetStoreResult();
    model.AllUnit.reserve(places);
    while (model.AllUnit.size() < places) {
        Node* slot = co_await pool.Take("StoreCard.prefab", view.Content);
        if (!slot) co_return;
        const int place = int(model.AllUnit.size());
        slot->Item().setProperty("place", place);
        CardUnit& unit = model.AllUnit.emplace_back(*slot, place);
        unit.CardMover->BeforeSelected = [this, &view, &model, &unit] { BeforeSelected(view, model, unit); };
        unit.CardMover->AfterSelected = [this, &view, &unit] { AfterSelected(view, unit); };
        unit.CardMover->BeforeBack = [this, &view, &model, &unit] { BeforeBack(view, model, unit); };
        unit.CardMover->AfterBack = [this, &view, &unit] { AfterBack(view, unit); };
        unit.LockPanel->Get<Button>({}).SetClick([this, place] { TellWhyClosed(place); });
        RefreshCard(unit);
        UpdatePriceColour(model);   // a quick finger may touch it before the others are there
        co_await loop.NextFrame();  // a face is much to draw
    }
    for (const char* held : {"UpGroup", "DownGroup"}) view.Content->Get(QLatin1String(held)).Destroy();
    LeaveLesson(model);
}

/// The lesson leaves only the first card free, and then the button that buys it. Who can't pay it, or has bought it
/// already, would be caught.
void StoreUIViewModel::LeaveLesson(StoreUIModel& model) {
    if (!teachingService.IsInTeaching() || model.AllUnit.front().CardBtn->IsInteractable()) return;
    teachingService.HideNowTeaching();
    if (std::exchange(model.IsTeachingBuy, false)) teachingService.HideNowTeaching();
}

void StoreUIViewModel::SetupEvents(StoreUIView& view) {
    ViewModelBase::SetupEvents(view);
    StoreUIModel& model = ModelOf(view);
    view.Disposables += view.RefreshBtn->OnClick([this, &view, &model] { Refresh(view, model); });
    view.Disposables += view.BackChoose->OnClick([&model] { model.AllUnit.at(model.Card).CardMover->Return(); });
}

void StoreUIViewModel::OnEnable(StoreUIView& view, StoreUIModel& model) {
    ViewModelBase::OnEnable(view, model);
    events.Publish(StatusEventClass{StatusEvent::Update});
    BtnControl(view);
    for (CardUnit& unit : model.AllUnit)
        if (deeds.IsSold(unit.Index) != unit.CardFace->Item().property("sold").toBool()) RefreshCard(unit);
    UpdatePriceColour(model);
    uiManager.SetUIDatas("StatusUI", {true});
    events.Publish(StatusEventClass{StatusEvent::ShowBackBtn});
    uiManager.SetAfterHideCallBack(UIName(), [&screens = uiManager] {
        screens.SetUIDatas("NewCampUI", {CampType::Trader, "Businessman_buyfinished"});
    });
}

void StoreUIViewModel::OnDisable(StoreUIView& view, StoreUIModel& model) {
    ViewModelBase::OnDisable(view, model);
    for (CardUnit& unit : model.AllUnit) unit.CardMover->EndFlight();
}

// ---------------------------------------------------------------- the goods

void StoreUIViewModel::RefreshCard(CardUnit& unit) {
    const BGId offer = stock.GetStoreResult().CardInfos->value(unit.Index);
    const BG_HolyRelic* relic = BG_HolyRelic::GetEntity(offer);
    const BG_Skill* skill = relic ? nullptr : BG_Skill::GetEntity(offer);
    const bool isOffered = relic || skill;
    unit.LockPanel->SetActive(!isOffered);
    unit.LockText->SetActive(false);
    unit.CardFace->SetActive(isOffered);
    const bool isReduced = unit.Index == 0 && HasDiscount && isOffered;
    unit.Discount->SetActive(isReduced);
    if (!isOffered) return;

    if (relic)
        unit.NewCard->SetData(*relic, pool);
    else
        unit.NewCard->SetData(*skill, pool);
    const bool isSold = deeds.IsSold(unit.Index);
    unit.NewCard->SetMask(isSold);
    unit.Price->SetActive(!isSold);
    unit.PriceValue->setText(QString::number(PriceOf(unit.Index)));
    unit.CardBtn->SetInteractable(!isSold);
    unit.CardFace->Item().setProperty("sold", isSold);
    unit.CardFace->Item().setProperty("reduced", isReduced);
    if (isReduced) unit.DiscountValue->setText(NumberText(stock.GetStoreResult().Discount * 100) + u'%');
}

void StoreUIViewModel::UpdatePriceColour(StoreUIModel& model) {
    for (CardUnit& unit : model.AllUnit) {
        if (deeds.IsSold(unit.Index) || unit.CardMover->IsAway()) continue;
        const int price = PriceOf(unit.Index);
        const bool isAffordable = price <= Run::BasicData().f_Money();
        unit.CardFace->Item().setProperty("affordable", isAffordable);
        unit.CardBtn->SetInteractable(isAffordable && unit.Index < stock.GetStoreResult().CardInfos->size());
    }
}

void StoreUIViewModel::BtnControl(StoreUIView& view) {
    const int price = stock.GetRefreshPrice();
    const bool isAffordable = price <= Run::BasicData().f_Money();
    view.RefreshValue->setText(QString::number(price));
    view.RefreshBtn->Object().Item().setProperty("affordable", isAffordable);
    view.RefreshBtn->SetInteractable(isAffordable);
}

void StoreUIViewModel::Refresh(StoreUIView& view, StoreUIModel& model) {
    // "Buy" lay in the same place a moment ago.
    if (model.look.Refuses(loop)) return;
    model.look.Begin(loop);
    deeds.RenewGoods();
    PlaySound("GoodsRenew");
    for (CardUnit& unit : model.AllUnit) {
        RefreshCard(unit);
        unit.Self->Item().setProperty("deliveries", unit.Self->Item().property("deliveries").toInt() + 1);
    }
    BtnControl(view);
    events.Publish(StatusEventClass{StatusEvent::Update});
    UpdatePriceColour(model);
}

void StoreUIViewModel::TellWhyClosed(int place) {
    // A gift opens its place from the next day on, and he never comes on two ordinary days in a row.
    const auto& answer = place < stock.GetCountOfStoreUnlock()                    ? LanguageRows::GoodsNextTime
                         : Services::StoreDataService::NextStore(*stock.nowStore) ? LanguageRows::GoodsForGifts
                                                                                  : LanguageRows::GoodsNoMore;
    events.Publish(Project::Events::AlertEvents{.Message = answer->LocalizedValue(), .isAtTop = true});
}

// ---------------------------------------------------------------- a card that is taken down

void StoreUIViewModel::BeforeSelected(StoreUIView& view, StoreUIModel& model, CardUnit& unit) {
    if (teachingService.IsInTeaching() && teachingService.IsHasTeaching()) teachingService.Next();
    Node& layer = view.BackChoose->Object();
    layer.SetActive(true);
    view.BackChoose->SetInteractable(false);
    view.Decorate->SetScale(0);
    view.DecorateValue->setText(unit.PriceValue->text());
    unit.Price->SetActive(false);
    unit.Discount->SetActive(false);
    unit.CardFace->MoveUnder(layer, Node::Keep::Place);
    events.Publish(StatusEventClass{StatusEvent::HideStatus});
    model.Card = unit.Index;
}

void StoreUIViewModel::AfterSelected(StoreUIView& view, CardUnit& unit) {
    view.BackChoose->SetInteractable(true);
    view.StoreParticle->SetActive(true);
    tweens.Scale(*view.Decorate, 1, opening).Ease(QEasingCurve::OutBack);
    unit.NewCard->ShowCardDetail();
}

void StoreUIViewModel::BeforeBack(StoreUIView& view, StoreUIModel& model, CardUnit& unit) {
    view.StoreParticle->SetActive(false);
    tweens.Scale(*view.Decorate, 0, opening);
    view.BackChoose->SetInteractable(false);
    unit.NewCard->HideDetail();
    if (unit.CardMover->isBuy) Buy(model, unit);
}

void StoreUIViewModel::Buy(StoreUIModel& model, CardUnit& unit) {
    BG_HolyRelic* waiting = deeds.BuyGoods(unit.Index, PriceOf(unit.Index)).waitingRelic;
    coins.Play();
    unit.NewCard->SetMask(true);
    unit.CardFace->Item().setProperty("sold", true);
    UpdatePriceColour(model);
    if (!waiting) return;
    uiManager.ShowUIWithUIStack("StatusUI", UIManager::PermanentTop, nullptr, nullptr, {false});
    AskForRoom(uiManager, *waiting);
}

void StoreUIViewModel::AfterBack(StoreUIView& view, CardUnit& unit) {
    view.BackChoose->SetInteractable(true);
    view.BackChoose->Object().SetActive(false);
    ModelOf(view).look.Begin(loop);
    view.StoreParticle->SetActive(false);
    const bool isSold = deeds.IsSold(unit.Index);
    unit.NewCard->HideDetail();
    unit.CardBtn->SetInteractable(!isSold);
    unit.Price->SetActive(!isSold);
    unit.Discount->SetActive(unit.Index == 0 && HasDiscount);
    BtnControl(view);
    // Whatever covers the shop has the bar as it wants it.
    if (!view.View().IsActive()) return;
    uiManager.ShowDialog("StatusUI");
    events.Publish(StatusEventClass{StatusEvent::Update});
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
