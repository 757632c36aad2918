#include "battle/screens/player/BattleUIViewModel.h"

#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/PlayerEvents.h"
#include "battle/screens/roles/RoleUIUnit.h"
#include "run/events/AlertEvents.h"
#include "shell/audio/Sounds.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

using namespace Components;
using namespace Events;
using Enums::BattleUIEvent;
using Enums::ReportType;
using Project::Components::AudioConst;
using Project::Components::AudioManager;
using Services::CardList;
using Services::CardPlayService;
using Services::RuntimeCard;

namespace {
constexpr double SnapRange = 100 * 100;  // squared canvas units
constexpr int RefusalBlinks = 7;
constexpr int CardOfLessons = 4;

void SetAimed(Node* target, bool on) {
    Node* widget = target ? target->Parent() : nullptr;
    if (auto* role = widget ? widget->As<RoleUIUnit>() : nullptr) role->SetAimed(on);
}
}  // namespace

void BattleUIViewModel::SetupModel(BattleUIView& shown, BattleUIModel& known) {
    view = &shown;
    model = &known;
    view->ViewBindingDisposables += handCardService.OnDisCard.Add([this] { ShowPiles(); });
    view->ViewBindingDisposables += handCardService.OnDrawCard.Add([this](Enums::CardActionType) { ShowPiles(); });
    view->ViewBindingDisposables += handCardService.OnConsumeCard.Add([this] { ShowPiles(); });
    view->ViewBindingDisposables += handCardService.OnIncreaseCost.Add([this] {
        ShowEnergy();
        view->Hand->SetupCardCost(true);
    });
    view->ViewBindingDisposables += handCardService.OnReShuffleDraw.Add([this] {
        ShowPiles();
        PlaySound("CardShuffle");
    });
    view->Hand->OnlyCard = [this] { return teachingService.IsInTeaching() ? CardOfLessons : -1; };
    view->Hand->PreLoad(*this, handCardService, SkillList::DefaultNumber);
    uiManager.ShowUIWithUIStack("BattleStatusUI", UIManager::PermanentTop);
}

void BattleUIViewModel::SetupEvents(BattleUIView& shown) {
    ViewModelBase::SetupEvents(shown);
    auto& ends = shown.Disposables;
    ends += shown.RoundEndBtn->OnClick([this] { EndTurn(); });
    ends += shown.Rage->UltimateSkillBtn().OnClick([this] { ReleaseUltimate(); });
    shown.PlayCardArea->Get<BtnPointerUltity>({}).OnEnter = [this] { Arm(); };
    shown.Finger->OnReleasedPointer = [this](Node* target) { Release(target); };
    shown.Finger->OnChoosePointer = [](Node* target) { SetAimed(target, true); };
    shown.Finger->OnCancelPointer = [](Node* target) { SetAimed(target, false); };
    shown.Finger->OnLostPointer = [this] { events.Publish(SkillEndEvents{}); };

    ends += events.Subscribe<BattleBegins>([this](const BattleBegins&) { view->Hand->BattleStartAnimation(); });
    ends += events.Subscribe<ShowReport>([this](const ShowReport& report) { Announce(report.reportType); });
    ends += events.Subscribe<PlayerRoundBegins>([this](const PlayerRoundBegins&) {
        view->SkillMask->SetActive(false);
        ShowEnergy();
        view->Hand->SetupCardCost(true);
        ShowPiles();
        SetButtons(true);
    });
    ends += events.Subscribe<PlayerRoundEnds>([this](const PlayerRoundEnds&) {
        SetButtons(false);
        ShowEnergy();
    });
    // Whoever plays it: a card is paid before it leaves.
    ends += events.Subscribe<CardAction>([this](const CardAction& action) {
        if (!action.IsPlay) return;
        if (handCardService.GetCurCosts() == 0 && view->Cost->Energy() > 0) PlaySound("EnergyGone");
        ShowEnergy();
    });
    ends += events.Subscribe<OptionalRoleEvents>([this](const OptionalRoleEvents& offered) {
        model->CurrentMap = offered.List;
        view->Finger->SetStartPos(StartOfArrow(), model->CurrentMap, SnapRange);
    });
    ends +=
        events.Subscribe<BattleUIEvents>([this](const BattleUIEvents& event) { OnBattleUIEvent(event.BattleUIEnevt); });
    ends += events.Subscribe<BattleEnds>([this](const BattleEnds& end) { LeaveBattle(end); });

    const auto pile = [&](const BattleUIView::Pile& one, const CardList& cards) {
        ends += one.Open->OnClick([this, &one, &cards] { OpenPile(one, cards); });
        ends +=
            one.ReturnBtn->OnClick([this] { events.Publish(BattleUIEvents{BattleUIEvent::OnBattleStatuExitClick}); });
    };
    pile(shown.DrawCards, handCardService.GetShowCards());
    pile(shown.DisCards, handCardService.GetDisCards());
    pile(shown.ConsumeCards, handCardService.GetConsumeCards());
}

void BattleUIViewModel::OnEnable(BattleUIView& shown, BattleUIModel& known) {
    ViewModelBase::OnEnable(shown, known);
    SetButtons(false);
    LogInfo(QStringLiteral("大招"));
    ShowPiles();
    ShowEnergy();
    if (std::exchange(hasBegun, true)) return;
    turn.Begin();
    const auto* ultimate = roleService.GetPlayer()->Get<UltimateComponent>().ID;
    shown.Rage->Show(gauge, ultimate ? ultimate->f_UltimateImage().address : QString());
    shown.Rage->Object().SetActive(!gauge.IsHidden());
}

void BattleUIViewModel::Announce(ReportType type) {
    const bool isVictory = type == ReportType::BattleVictory, isDefeat = type == ReportType::BattleDefeated;
    view->Won->SetActive(isVictory);
    view->Lost->SetActive(isDefeat);
    if (isVictory || isDefeat) view->Hand->BattleEndAnimation();
    view->Report->Report(type, turn.GetRoundCount());
}

// --- What there is to act with

void BattleUIViewModel::ShowPiles() {
    view->DrawCards.SetNumber(int(handCardService.GetShowCards().size()));
    view->DisCards.SetNumber(int(handCardService.GetDisCards().size()));
    view->ConsumeCards.SetNumber(int(handCardService.GetConsumeCards().size()));
}

void BattleUIViewModel::ShowEnergy() {
    view->Cost->SetupText(handCardService.GetCurCosts());
}

void BattleUIViewModel::SetButtons(bool on) {
    view->RoundEndBtn->SetInteractable(on);
    for (Button* pile : {view->DrawCards.Open, view->DisCards.Open, view->ConsumeCards.Open}) pile->SetInteractable(on);
}

void BattleUIViewModel::OnBattleUIEvent(BattleUIEvent event) {
    switch (event) {
        case BattleUIEvent::OurRoundReport:
            view->RoundEndBtn->SetInteractable(false);
            break;
        case BattleUIEvent::OnBattleStatuExitClick:
            view->CardsLayout->SetActive(false);
            break;
        case BattleUIEvent::Over:
            view->EventPanel->SetActive(true);
            SetButtons(false);
            CloseArrow();
            view->Finger->OnReleasedPointer = view->Finger->OnChoosePointer = view->Finger->OnCancelPointer = nullptr;
            break;
        default:
            break;
    }
}

void BattleUIViewModel::OpenPile(const BattleUIView::Pile& pile, const CardList& cards) {
    events.Publish(BattleUIEvents{BattleUIEvent::ShowBattleStatuExit});
    for (const auto* one : {&view->DrawCards, &view->DisCards, &view->ConsumeCards})
        one->Return->SetActive(one == &pile);
    view->CardsLayout->SetActive(true);
    view->CardsLayout->BringToFront();
    view->Viewer->SetData(cards, pool, handCardService);
}

// --- A card is held, aimed and played

void BattleUIViewModel::ShowPlayArea(bool on) {
    view->PlayCardArea->SetActive(on);
}

void BattleUIViewModel::CloseArrow() {
    view->Finger->CloseDrag();
    events.Publish(SkillEndEvents{});
}

void BattleUIViewModel::Choose(HandCard& card) {
    if (model->NowCardFace != &card.Face || !view->Hand->HasRaised()) PlaySound("CardLift");
    model->NowCardFace = &card.Face;
    view->Hand->MakeRoomFor(card);
}

void BattleUIViewModel::LayBack() {
    view->Hand->LayBack();
}

QPointF BattleUIViewModel::StartOfArrow() const {
    // Above the card, which may still be growing.
    const Node& card = model->NowCardFace->Object();
    return card.Place() + QPointF(0, card.Item().height() / 2 + 14);
}

void BattleUIViewModel::Arm() {
    SetCardData* card = model->NowCardFace;
    if (!card || !turn.IsOpen()) return;
    if (CardPlayService::NeedsTarget(*card->Skill)) {
        events.Publish(UsedSkillEvents{card->Skill});
    } else {
        view->Finger->SetStartPos(StartOfArrow(), {}, SnapRange);
        view->Finger->SetNodesActive(false);
    }
    card->HideDetail();
}

void BattleUIViewModel::Release(Node* target) {
    SetCardData* card = model->NowCardFace;
    const bool isAimed = !CardPlayService::NeedsTarget(*card->Skill) || target;
    if (isAimed) {
        if (Play(target)) {
            view->ViewTasks.Run(ShowTeaching());
        } else {
            PlaySound("CardRefuse");
            view->Cost->PlayAnimation(RefusalBlinks);
        }
        ShowPiles();
        ShowEnergy();
    }
    events.Publish(SkillEndEvents{});
}

bool BattleUIViewModel::Play(Node* target) {
    RuntimeCard* card = handCardService.GetRuntimeCardBySkill(model->NowCardFace->HandIndex);
    if (!card) return false;
    Entity* role = nullptr;
    for (const auto& offered : model->CurrentMap)
        if (target && offered.Image == target) role = offered.Role;
    return cardPlayService.PlayCard(*card, role);
}

Task<> BattleUIViewModel::ShowTeaching() {
    if (!teachingService.IsInTeaching()) co_return;
    teachingService.HideNowTeaching();
    teachingService.ShowEventPanel(3500);
    co_await loop.Seconds(3);
    teachingService.Next();
}

// --- The other buttons

void BattleUIViewModel::ReleaseUltimate() {
    if (teachingService.IsHasTeaching()) teachingService.Next();
    if (!ultimateService.CanRelease()) {
        PlaySound("CardRefuse");
        return events.Publish(Project::Events::AlertEvents{.Message = LanguageRows::NoneToChoose->LocalizedValue()});
    }
    PlaySound("Ultimate");
    events.Publish(SkillEndEvents{});  // whoever it is for must stand in the light
    const auto choice = ultimateService.Release();
    if (choice) uiManager.ShowDialog("RoleSelectUI", {*choice});
    if (ultimateService.AsksForDice())
        uiManager.ShowDialog(
            "DiceSelectUI", {diceService.GetAllDice(), roleService.GetPlayer()->Get<UltimateComponent>().ID->f_Type()});
    ShowEnergy();
}

void BattleUIViewModel::EndTurn() {
    view->SkillMask->SetActive(true);
    turn.End();
}

void BattleUIViewModel::LeaveBattle(const BattleEnds& end) {
    view->PlayerControlPanel->SetActive(false);
    uiManager.RemovePermanentTopUI("BattleStatusUI");
    // The battle may be left before the last stories are told: then nobody goes on from here.
    const auto goOn = [this, end, scene = std::weak_ptr<bool>(isThere)] {
        if (scene.expired()) return;
        if (AudioManager::IsThere()) AudioManager::Instance().PlayMusic(AudioConst::MusicConst::CampMusic);
        if (end.IsVictory && !end.IsLastDay)
            uiManager.ShowUIWithUIStack("SettlementUI", UIManager::PermanentBottomUI);
        else
            uiManager.ShowUIWithUIStack("SingleGameEndUI", UIManager::PermanentTop, nullptr, nullptr, {end.IsVictory});
    };
    // After a victory the last stories come first.
    if (end.IsVictory)
        storyService.AddStoryEndCallBack(goOn);
    else
        goOn();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
