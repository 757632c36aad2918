#include "battle/screens/rewards/Settlement.h"

#include "battle/screens/rewards/RollingNumber.h"
#include "cards/zoom/ShowDetail.h"
#include "engine/canvas/pictures/Picture.h"
#include "run/Run.h"
#include "run/events/StoryEvents.h"

#include "battle/screens/rewards/SetupAward.h"
#include "battle/screens/rewards/SetupMate.h"
#include "battle/screens/rewards/StarAnimate.h"
#include "shell/audio/Sounds.h"
#include "shell/screens/Newcomer.h"
#include "tables/BG_QuestLocalzation.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

using Decision = Services::BattleRewards::Decision;

namespace {

constexpr double CardScale = 374.0 / 300;  // the place of an offer, by the card's own width
constexpr double FlashSeconds = 0.5;
constexpr double MoveSeconds = 0.5;
constexpr double StarSeconds = 0.1;
constexpr double SummaryStep = 396;  // from one taken card to the next
constexpr int CoinsHeard = 5;
constexpr int Fielded = 3;
const QString UsualLand = QStringLiteral("Forest.prefab");

}  // namespace

Settlement::~Settlement() {
    Finish();
}

void Settlement::Inject(EventBus& givenEvents, Tweens& givenTweens, AddressableAssetPool& givenPool,
                        UIManager& givenManager, Services::BattleRewards& givenRewards,
                        Services::ItemService& givenItems) {
    events = &givenEvents;
    tweens = &givenTweens;
    pool = &givenPool;
    uiManager = &givenManager;
    rewards = &givenRewards;
    itemService = &givenItems;
}

void Settlement::Finish() {
    if (takenMate) takenMate->Delete();
    takenMate = nullptr;
}

// --- Parts

template <class Part>
Part& Settlement::Get(const char* name) const {
    Node* node = Object().FindAnywhere(QLatin1String(name));
    if (!node) throw Fault(QStringLiteral("the rewards have no ") + QLatin1String(name));
    return node->Get<Part>({});
}

Settlement::Page& Settlement::PageOf(CardType kind) {
    return pages[kind == CardType::Skill ? 0 : kind == CardType::Mate ? 1 : 2];
}

void Settlement::FindPages() {
    for (std::size_t i = 0; i < pages.size(); ++i) {
        const QByteArray number = QByteArray::number(int(i));
        pages[i].tab = &Get("AwardBtns" + number);
        pages[i].light = &Get("Lights" + number);
        pages[i].mark = &Get("SelectFalg" + number);
        pages[i].tab->SetActive(false);
    }
}

// --- Opening

void Settlement::SetupAward() {
    tasks.Run(PutUpLand());
    tasks.Run(Open());
}

/// Whatever goes wrong, the player gets on.
Task<> Settlement::Open() {
    bool isLaidOut = false;
    try {
        co_await LayOut();
        isLaidOut = true;
    } catch (const std::exception& error) {
        LogEscaped("the rewards", &error);
    }
    if (!isLaidOut) ShowOver();
}

Task<> Settlement::LayOut() {
    // Everything is drawn before anything loads: the run's streams must not depend on the machine.
    rewards->Open();
    FindPages();
    ShowBattle();
    co_await Loop().NextFrame();
    co_await LayOutCards(CardType::Skill, rewards->GetCards());
    co_await LayOutMate();
    co_await LayOutCards(CardType::HolyRelic, rewards->GetRelics());

    Get("ChoiceNode").SetActive(true);
    for (const CardType kind : rewards->GetKinds()) PageOf(kind).tab->SetActive(true);
    SetupEvents();
    if (!rewards->GetKinds().isEmpty()) {
        const CardType first = rewards->GetKinds().first();
        PageOf(first).tab->Get<Toggle>({}).SetOn(true);
        Show(first);
    }
    CheckOver();
}

Task<> Settlement::PutUpLand() {
    Node& place = *Object().Parent()->FindAnywhere(QStringLiteral("Land"));
    co_await Loop().NextFrame();
    const QString address = Run::Stage().f_BattleSceneName();
    if (!address.isEmpty() && co_await pool->Take(address, &place)) co_return;
    co_await pool->Take(UsualLand, &place);
}

void Settlement::ShowBattle() {
    const BG_BasicData& data = Run::BasicData();
    if (data.f_BasicRole()) Get<Picture>("PlayerLihui").SetAddress(data.f_BasicRole()->f_ImgNormal().address);
    Get<Text>("AbandonMoneyValue").setText(QStringLiteral("+%1").arg(rewards->GetAbandonPrice()));
    if (rewards->GetGold() != 0) Get<SetTextValue>("MoneyValue").AddValue(rewards->GetGold());
    tasks.Run(CountSilver());

    const BG_Quest* quest = Run::Stage().f_CurQuest();
    for (const char* part : {"QuestIcon", "QuestName", "QuestStars"}) Get(part).SetActive(quest);
    if (!quest) return;
    const int level = quest->f_QuestLevel();
    Get<Picture>("QuestIcon")
        .SetAddress(QStringLiteral("Imgs.spriteatlas[NewAward_img_form_%1]")
                        .arg(level == Run::BossQuest    ? 3
                             : level == Run::EliteQuest ? 2
                                                        : 1));
    auto& name = Get<Text>("QuestName");
    if (quest->f_DefaultName()) name.setText(quest->f_DefaultName()->LocalizedValue());
    name.setProperty("ofBoss", level == Run::BossQuest);
    const auto stars = Get("QuestStars").All<StarAnimate>();
    for (int i = 0; i < int(stars.size()); ++i) {
        stars[i]->SetColor(level);
        if (i < level) stars[i]->Play(i * StarSeconds);
    }
}

Task<> Settlement::CountSilver() {
    AlternatingSound coin("SilverCount", 3);
    for (int coins = 0; coins < CoinsHeard; ++coins) {
        coin.Play();
        co_await Loop().Seconds(0.12);
    }
}

template <class Row>
Task<> Settlement::LayOutCards(CardType kind, QList<Row*> rows) {
    if (!rewards->GetKinds().contains(kind)) co_return;
    Page& page = PageOf(kind);
    for (int i = 0; i < rows.size(); ++i) {
        co_await Loop().NextFrame();  // one at a time, so that the picture goes on
        Node& place = Get("Awards" + QByteArray::number(i));
        Node* card = co_await pool->Take(QStringLiteral("NewCard.prefab"), &place);
        if (!card) {
            LogError(QStringLiteral("an offer can't be shown"));
            for (const auto& offer : page.offers) offer->SetActive(false);
            page.offers.clear();
            rewards->Withdraw(kind);
            co_return;
        }
        page.offers.push_back(card);
        card->SetActive(false);
        card->SetLocalPlace({0, 0});
        card->SetTurn(0);
        card->SetScale(CardScale);
        auto& face = card->Get<SetCardData>({});
        face.SetData(*rows[i], *pool);
        face.Index = i;
        card->Get("EventBoard").SetActive(false);
        card->Get<CardEvents>({}).OnClick = [this, &face] { OpenDetail(face); };
    }
}

Task<> Settlement::LayOutMate() {
    if (!rewards->GetMate()) co_return;
    co_await Loop().NextFrame();
    Node* mate = co_await pool->Take(QStringLiteral("Mate.prefab"), &Get("Awards1"));
    if (!mate) {
        LogError(QStringLiteral("the mate can't be shown"));
        rewards->Withdraw(CardType::Mate);
        co_return;
    }
    PageOf(CardType::Mate).offers.push_back(mate);
    mate->SetActive(false);
    mate->Get<SetupMate>({}).SetupInfo(*rewards->GetMate());
}

void Settlement::SetupEvents() {
    for (const CardType kind : rewards->GetKinds())
        subscriptions += PageOf(kind).tab->Get<Toggle>({}).OnChange([this, kind](bool isOn) {
            if (isOn) Show(kind);
        });
    Get<Button>("AbandonBtn").SetClick([this] { Abandon(); });
    Get<Button>("ConfirmBtn").SetClick([this] { TakeMate(); });
    Get<Button>("GoOnPanel").SetClick([this] { GoOn(); });
    Get<ShowDetail>("DetailPanel").SetCloseClick();
    Get<ShowDetail>("DetailPanel").OnButtonClick = [this](SetCardData& card) { Take(card); };
    subscriptions += events->Subscribe<Project::Events::AwardTimePointEvent>([this](const auto& point) {
        if (point.awardTimePoint != Project::Events::AwardTimePoint::ReplaceEnd) return;
        hasAsked = false;
        CheckOver();
    });
}

Task<> Settlement::ForceAnimation() {
    auto& gauge = Get<Picture>("ForceNode");
    for (int percent = 50; percent <= 100; ++percent) {
        gauge.SetFill(percent / 100.0);
        co_await Loop().Seconds(0.01);
    }
}

// --- Pages

void Settlement::Show(CardType kind) {
    current = kind;
    look.Begin(Loop());
    for (const CardType one : rewards->GetKinds())
        PageOf(one)
            .tab->Get<Picture>("Background")
            .SetAddress(
                QStringLiteral("Imgs.spriteatlas[NewAward_btn_page_%1]").arg(QLatin1String(one == kind ? "s" : "n")));
    ShowState();

    Page& page = PageOf(kind);
    hint.reset();
    Get("HintText").SetActive(false);
    if (!std::exchange(page.isNew, false)) return;
    // A card says by itself that it can be opened.
    if (kind == CardType::Skill) Get<Text>("HintText").setText(LanguageRows::HoldCardForDetails->LocalizedValue());
    if (ofMate) {
        page.offers.front()->Get<SetupMate>({}).Open();
        hint.emplace();
        hint->Run(BlinkHint(LanguageRows::HoldSkillForDetails->LocalizedValue()));
    }
}

/// Who is on the page, and what can be done there.
void Settlement::ShowState() {
    const Decision decision = rewards->GetDecision(current);
    const bool isOpen = decision == Decision::Open;
    ofMate = current == CardType::Mate;
    onlyMiddle = decision == Decision::Taken;
    Q_EMIT pageChanged();
    for (const CardType kind : rewards->GetKinds()) {
        const Page& page = PageOf(kind);
        page.mark->SetActive(rewards->GetDecision(kind) != Decision::Open);
        for (const auto& offer : page.offers) {
            bool isShown = kind == current;
            if (kind != CardType::Mate && rewards->GetDecision(kind) == Decision::Taken) {
                const auto& face = offer->Get<SetCardData>({});
                isShown &= kind == CardType::Skill ? face.Skill == rewards->GetTakenCard()
                                                   : face.HolyRelic == rewards->GetTakenRelic();
            }
            offer->SetActive(isShown);
        }
    }
    Get("AbandonNode").SetActive(decision == Decision::Left);
    for (const char* parting : {"CutOff_1", "CutOff_2"}) Get(parting).SetActive(!ofMate && decision != Decision::Taken);
    Get("AbandonBtn").SetActive(isOpen);
    Get("ConfirmBtn").SetActive(isOpen && ofMate);
    Get("GoOnPanel").SetActive(!isOpen);

    const auto mates = Run::Player().f_Mates();
    Get("FullText").SetActive(isOpen && ofMate && std::count_if(mates.begin(), mates.end(), [](const BG_Mates* mate) {
                                                      return mate->f_MatesStatus() == MatesStatus::GoToBattle;
                                                  }) >= Fielded);
}

Task<> Settlement::BlinkHint(QString text) {
    auto& label = Get<Text>("HintText");
    label.setText(text);
    Get("HintText").SetActive(true);
    for (int blink = 0; blink < 3; ++blink)
        for (const double opacity : {1.0, 0.3}) {
            label.setOpacity(opacity);
            co_await Loop().Seconds(1.0 / 3);
        }
    Get("HintText").SetActive(false);
}

// --- Decisions

void Settlement::OpenDetail(SetCardData& card) {
    if (rewards->GetDecision(current) != Decision::Open) return;
    Get<ShowDetail>("DetailPanel")
        .SetDetailInfo(card, *pool,
                       {QStringLiteral("Common_btn01"), QStringLiteral("Carddetail_img_decoration02"),
                        LanguageRows::RewardDetailButton->LocalizedValue()});
}

template <class Newcomer>
void Settlement::Ask(Newcomer& newcomer) {
    hasAsked = true;
    AskForRoom(*uiManager, newcomer);
}

void Settlement::Take(SetCardData& card) {
    const CardType kind = card.cardType == NewCardType::SkillCard ? CardType::Skill : CardType::HolyRelic;
    if (kind != current || rewards->GetDecision(kind) != Decision::Open) return;
    if (kind == CardType::Skill)
        rewards->TakeCard(const_cast<BG_Skill&>(*card.Skill));
    else if (auto& relic = const_cast<BG_HolyRelic&>(*card.HolyRelic); !rewards->TakeRelic(relic))
        Ask(relic);
    PlaySound("OfferTake");

    // It stands in the middle from now on.
    Node& taken = card.Object();
    taken.MoveUnder(Get("Awards1"), Node::Keep::Place);
    tweens->MoveLocal(taken, {0, 0}, MoveSeconds).Ease(QEasingCurve::OutCubic).OnEnd([&card] { card.PlayParticle(); });
    for (const auto& offer : PageOf(kind).offers) offer->Get("EventBoard").SetActive(true);
    Settle(kind);
}

void Settlement::TakeMate() {
    if (current != CardType::Mate || rewards->GetDecision(current) != Decision::Open || look.Refuses(Loop())) return;
    if (!rewards->TakeMate()) {
        uiManager->ShowUIWithUIStack(QStringLiteral("StatusUI"), UIManager::PermanentTop, nullptr, nullptr, {false});
        Ask(*rewards->GetMate());
    }
    PlaySound("OfferTake");
    PageOf(CardType::Mate).offers.front()->Get<SetupMate>({}).Fold();
    Settle(CardType::Mate);
}

void Settlement::Abandon() {
    // Quick taps on the last page and on "Go on", which lies in the same place, must not give this one up as well.
    if (rewards->GetDecision(current) != Decision::Open || look.Refuses(Loop())) return;
    rewards->Abandon(current);
    if (rewards->GetAbandonPrice() != 0) Get<SetTextValue>("MoneyValue").AddValue(rewards->GetAbandonPrice());
    PlaySound("OfferLeave");
    Node& overlay = Get("AbandonNode");
    overlay.Item().setOpacity(0);
    tweens->Fade(overlay, 1, MoveSeconds);
    Settle(current);
}

void Settlement::Settle(CardType kind) {
    ShowState();
    hint.reset();
    Get("HintText").SetActive(false);
    Node& light = *PageOf(kind).light;
    light.SetActive(true);
    light.Item().setOpacity(0);
    tweens->Row().Then(tweens->Fade(light, 1, FlashSeconds)).Then(tweens->Fade(light, 0, FlashSeconds)).OnEnd([this] {
        CheckOver();
    });
}

// --- The end

void Settlement::CheckOver() {
    if (rewards->GetKinds().isEmpty()) {
        Get("ChoiceNode").SetActive(false);
        Get("ShowNode").SetActive(true);
        return ShowOver();
    }
    if (!rewards->IsDecided() || isOver || IsAsking()) return;
    constexpr double flash = 0.2;
    Sequence lights = tweens->Row();
    double start = 0;
    for (const CardType kind : rewards->GetKinds()) {
        Node& light = *PageOf(kind).light;
        lights.At(start, tweens->Fade(light, 1, flash)).At(start + flash, tweens->Fade(light, 0, flash));
        start += flash;
    }
    lights.OnEnd([this] {
        if (!skip) StartSummary();
    });
}

/// Until the player has answered, nobody knows what has been gained. A question that can't be shown is none.
bool Settlement::IsAsking() const {
    return hasAsked && uiManager->GetUI(QStringLiteral("NewReplace"));
}

void Settlement::GoOn() {
    for (const CardType kind : rewards->GetKinds())
        if (rewards->GetDecision(kind) == Decision::Open) return PageOf(kind).tab->Get<Toggle>({}).SetOn(true);
    if (IsAsking()) return;
    skip = true;
    if (isOver) return ShowOver();
    StartSummary();
}

void Settlement::StartSummary() {
    if (std::exchange(isOver, true)) return;
    Get("ChoiceNode").SetActive(false);
    Get("ShowNode").SetActive(true);
    Get("AbandonNode").SetActive(!rewards->HasGainedAnything());
    if (rewards->HasGainedAnything()) return tasks.Run(ShowTaken());
    Get<Text>("AbandonText").setText(LanguageRows::RewardsAbandoned->LocalizedValue());
    ShowOver();
}

template <class Row>
Task<> Settlement::AddTaken(const Row& row) {
    Node* award = co_await pool->Take(QStringLiteral("Award.prefab"), &Get("ShowPage"));
    if (!award) co_return;
    awards.push_back(award);
    co_await award->Get<Components::SetupAward>({}).Setup(row);
}

/// All in one hand, one after the other.
Task<> Settlement::ShowTaken() {
    if (const BG_Skill* skill = rewards->GetTakenCard()) co_await AddTaken(*skill);
    if (BG_Role* mate = rewards->GetGainedMate()) {
        // The card of a mate shows a row, which the run must not keep.
        takenMate = &itemService->NewMate(*mate, MatesStatus::InCamp, MatesType::Normal, 0);
        co_await AddTaken(*takenMate);
    }
    if (const BG_HolyRelic* relic = rewards->GetGainedRelic()) co_await AddTaken(*relic);
    if (awards.empty()) ShowOver();

    constexpr double fromTheRight = 1400, between = 0.15, tilt = 4, lower = 22, high = 82;
    for (std::size_t i = 0; i < awards.size(); ++i) {
        const double side = double(i) - double(awards.size() - 1) / 2;
        const QPointF place(side * SummaryStep, high - std::abs(side) * lower);
        Node& award = *awards[i];
        award.SetLocalPlace(place + QPointF(fromTheRight, 0));
        tweens->Row()
            .At(double(i) * between, tweens->MoveLocal(award, place, MoveSeconds).Ease(QEasingCurve::OutBack))
            .Then(tweens->Turn(award, -side * tilt, MoveSeconds / 2))
            .CallAt(double(i) * between + MoveSeconds, [this, &award] {
                award.Get<Components::SetupAward>({}).SetParticle();
                ShowOver();
            });
    }
}

void Settlement::ShowOver() {
    if (Node* goOn = Object().FindAnywhere(QStringLiteral("GoOnPanel"))) goOn->SetActive(false);
    Node::Of(*overPanel).SetActive(true);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
