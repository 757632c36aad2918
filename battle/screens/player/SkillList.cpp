#include "battle/screens/player/SkillList.h"

#include <cmath>

#include "battle/rules/events/BattleEvents.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

using Enums::CardActionType;

namespace {

// The fan: cards on the upper end of a circle that is far larger than the screen.
constexpr double Radius = 2500;
constexpr double CentreBelowEnds = 2397.0493;
constexpr double Widest = 26.4;      // degrees from the first card to the last
constexpr double MostBetween = 5.4;  // … and from one to the next: no finger falls between them
constexpr double CardWidth = 300;
constexpr double CardHeight = 430;
constexpr double AtRest = 0.8;
constexpr double ClosingUp = 0.2;  // seconds in which cards move to their new slots
constexpr double BelowTheScreen = 500;

// What makes room for a raised card.
constexpr double AsideLeft = 34;
constexpr double AsideRight = 58;
const double MostAside = Radius * std::sin(Widest / 2 * M_PI / 180);  // where the widest hand ends; buttons lie beyond

double AngleOf(int count) {
    return std::min(MostBetween, Widest / std::max(1, count - 1));
}
double Radians(double degrees) {
    return degrees * M_PI / 180;
}

}  // namespace

/// While it lives, one change of the hand is being shown.
class SkillList::Execution {
public:
    explicit Execution(SkillList& hand) : hand(hand) { hand.isInExecution = true; }
    ~Execution() { hand.isInExecution = false; }
    Execution(const Execution&) = delete;

private:
    SkillList& hand;
};

void SkillList::PreLoad(CardTable& owner, const Services::HandCardService& hand, int defaultNumber) {
    table = &owner;
    handCardService = &hand;
    battleOver = false;
    for (const Control& control : Controls()) {
        Node::Of(*control.item).SetShift(HiddenBy(control));
        control.item->setOpacity(0);
    }
    disposables += events->Subscribe<Events::CardAction>([this](const Events::CardAction& action) {
        cardAcyions.push_back(action);
        // Until it is seen, a card may have left again, and be back under another number.
        for (const Services::RuntimeCard* came : action.SkillList)
            cardAcyions.back().SkillIndex.push_back(came->HandIndex);
    });
    disposables += events->Subscribe<Events::BattleUIEvents>([this](const Events::BattleUIEvents& event) {
        if (event.BattleUIEnevt == Enums::BattleUIEvent::Over) battleOver = true;
    });
    tasks.Run(MakeSpares(defaultNumber));
}

// --- The fan

std::vector<QPointF> SkillList::GetPositions(int nums) const {
    const QPointF from = Node::Of(*fromPos).LocalPlace(), to = Node::Of(*toPos).LocalPlace();
    const QPointF centre{(from.x() + to.x()) / 2, from.y() - CentreBelowEnds};
    std::vector<QPointF> slots;
    for (int i = 0; i < nums; ++i) {
        const double angle = Radians(-GetRotation(nums, i));
        slots.push_back(centre + Radius * QPointF(std::sin(angle), std::cos(angle)));
    }
    return slots;
}

double SkillList::GetRotation(int nums, int index) {
    return ((nums - 1) / 2.0 - index) * AngleOf(nums);
}

void SkillList::AdjustPos(int count) {
    const auto slots = GetPositions(count);
    for (int i = 0; i < Count(); ++i) {
        HandCard& card = *activeFaceList[std::size_t(i)];
        card.Face.Index = i;
        card.Face.SetupCardCost(true);
        card.Object().SetSiblingIndex(i);
        card.Object().SetActive(true);
        card.Object().SetTurn(GetRotation(count, i));
        card.AdjustPosition(slots[std::size_t(i)], GetRotation(count, i), ClosingUp);
    }
    LeaveFree();
    if (!activeFaceList.empty()) tasks.Run(BlockWhileMoving());
}

Task<> SkillList::BlockWhileMoving() {
    ++blocking;
    Node::Of(*eventPanel).SetActive(true);
    co_await Loop().Seconds(ClosingUp);
    if (--blocking == 0 && !battleOver) Node::Of(*eventPanel).SetActive(false);
}

void SkillList::LeaveFree() {
    const double free = std::min(CardWidth, Radius * std::sin(Radians(AngleOf(Count()))) / AtRest);
    const double toTheEdge = skillLayout->parentItem()->height() - skillLayout->y();
    const auto slots = GetPositions(Count());
    for (std::size_t i = 0; i < activeFaceList.size(); ++i) {
        HandCard* card = activeFaceList[i];
        if (card == raised) {
            card->Face.LeaveFree(CardWidth, CardHeight / 2 + card->Object().LocalPlace().y() + toTheEdge);
            continue;
        }
        // The edge of the screen first meets a lower corner of the text.
        const double turn = Radians(std::abs(GetRotation(Count(), int(i))));
        const double below = (slots[i].y() + toTheEdge) / AtRest - CardWidth / 3 * std::sin(turn);
        card->Face.LeaveFree(card == activeFaceList.back() ? CardWidth : free, CardHeight / 2 + below / std::cos(turn));
    }
}

void SkillList::MakeRoomFor(const HandCard& card) {
    if (raised == &card) return;
    raised = &card;
    const auto slots = GetPositions(Count());
    // No further than it would cover them: the finger finds the next card at its edge.
    const double covered = CardWidth * (1 + AtRest) / 2 - Radius * std::sin(Radians(AngleOf(Count())));
    bool isBehind = false;
    for (std::size_t i = 0; i < activeFaceList.size(); ++i) {
        if (activeFaceList[i] == raised) {
            isBehind = true;
            continue;
        }
        const double place = slots[i].x(),
                     aside = place + (isBehind ? std::min(AsideRight, covered) : -std::min(AsideLeft, covered));
        activeFaceList[i]->StepAside(std::clamp(aside, -MostAside, MostAside) - place);
    }
    LeaveFree();
}

void SkillList::LayBack() {
    if (!std::exchange(raised, nullptr)) return;
    for (HandCard* card : activeFaceList) card->StepAside(0);
    LeaveFree();
}

// --- One change after the other

void SkillList::EachFrame() {
    if (isInExecution) return;
    if (!cardAcyions.empty()) {
        // What plays itself as a round begins is seen once the banner has gone.
        if (cardAcyions.front().IsPlay && skillLayout->opacity() < 1) return;
        CloseCardsEvent();
        const Events::CardAction action = std::move(cardAcyions.front());
        cardAcyions.pop_front();
        switch (action.ActionType) {
            case CardActionType::Draw:
            case CardActionType::GetCard:
                return tasks.Run(DrawCards(action.SkillList, action.SkillIndex, action.ActionType));
            case CardActionType::Dis:
            case CardActionType::Consume:
                return tasks.Run(DisCards(action.SkillIndex, action.Index, action.ActionType, action.IsPlay));
            case CardActionType::RoundStart:
                return;
        }
    }
    if (isOpen) return;
    const int only = OnlyCard ? OnlyCard() : -1;
    if (only >= 0)
        OpenCardsEventByIndex(only);
    else
        OpenCardsEvent();
}

void SkillList::OpenCardsEvent() {
    isOpen = true;
    for (HandCard* card : activeFaceList) card->SetTouch(true);
}

void SkillList::OpenCardsEventByIndex(int index) {
    if (index < Count()) activeFaceList[std::size_t(index)]->SetTouch(true);
}

void SkillList::CloseCardsEvent() {
    isOpen = false;
    for (HandCard* card : facePool) card->SetTouch(false);
    for (HandCard* card : activeFaceList) card->SetTouch(false);
}

void SkillList::SetupCardCost(bool isInBattle) {
    for (HandCard* card : activeFaceList) card->Face.SetupCardCost(isInBattle);
}

// --- Cards come

Task<> SkillList::MakeSpares(int number) {
    // The scene has them made behind the loading screen.
    const auto isFilled = [this] { return !pool->IsFilling(); };
    if (!isFilled()) co_await Loop().Until(isFilled);
    for (int i = 0; i < number; ++i) {
        HandCard* card = co_await MakeCard();
        if (!card) co_return;
        card->Object().SetActive(false);
        facePool.push_back(card);
    }
}

Task<HandCard*> SkillList::MakeCard() {
    Node* made = co_await pool->Take(QStringLiteral("NewCard.prefab"), &Node::Of(*createPos));
    co_return made ? new HandCard(made->Get<SetCardData>({}), *table, *tweens) : nullptr;
}

Task<HandCard*> SkillList::GetObject() {
    // Those that still leave the hand can be seen.
    const auto spare =
        std::find_if(facePool.begin(), facePool.end(), [](const HandCard* one) { return !one->Object().IsActive(); });
    HandCard* card = nullptr;
    if (spare != facePool.end()) {
        card = *spare;
        facePool.erase(spare);
    } else {
        card = co_await MakeCard();
        if (!card) co_return nullptr;
    }
    card->SetTouch(false);
    Node& object = card->Object();
    object.MoveUnder(*skillLayout, Node::Keep::Values);
    object.SetPlace(Node::Of(*createPos).Place());
    object.SetScale(0.1);
    object.SetTouchRule(Node::Listening);
    object.Item().setOpacity(1);
    co_return card;
}

Task<> SkillList::DrawCards(Services::CardList cards, std::vector<int> numbers, CardActionType type) {
    if (cards.empty()) co_return;  // the hand was full, or nothing was left to draw
    const Execution running(*this);
    const int count = Count() + int(cards.size());
    const auto slots = GetPositions(count);
    AdjustPos(count);
    for (int i = 0; i < int(cards.size()); ++i) {
        HandCard* card = co_await GetObject();
        if (!card) continue;
        const Services::RuntimeCard& drawn = *cards[std::size_t(i)];
        const int slot = Count();
        bool isFilled = false;
        Guarded("a card of the hand", [&] {
            card->Face.SetData(*drawn.OriginSkill, *pool,
                               {.isShowDetail = true, .isInBattle = true, .card = &drawn, .hand = handCardService});
            card->Face.HandIndex = numbers[std::size_t(i)];
            isFilled = true;
        });
        if (!isFilled) {
            card->Object().SetActive(false);
            facePool.push_back(card);
            continue;
        }
        Node& object = card->Object();
        object.Item().setObjectName(QStringLiteral("card:") + drawn.OriginSkill->Name());
        if (type == CardActionType::GetCard) object.SetLocalPlace(slots[std::size_t(slot)]);
        activeFaceList.push_back(card);
        card->Face.Index = slot;
        object.SetSiblingIndex(slot);
        object.SetActive(true);
        card->Refresh(slots[std::size_t(slot)], GetRotation(count, slot));
        drawSound.Play();
        LeaveFree();
        Q_EMIT countChanged();
        co_await Loop().Seconds((i + 2) / 3 * 0.1);
    }
    co_await Loop().Seconds(0.5);
    if (Count() != count) AdjustPos(Count());
}

// --- Cards go

HandCard* SkillList::GetDisGameObj(int handIndex) const {
    for (HandCard* card : activeFaceList)
        if (card->Face.HandIndex == handIndex) return card;
    return nullptr;
}

Task<> SkillList::DisCards(std::vector<int> skills, int index, CardActionType type, bool isPlay) {
    const Execution running(*this);
    const int before = Count();
    if (index != -1) {
        if (HandCard* card = GetDisGameObj(index)) Leave(*card, type, isPlay, 0.2);
    } else {
        for (const int one : skills) {
            HandCard* card = GetDisGameObj(one);
            if (!card) continue;
            Leave(*card, type, isPlay, 0.5);
            co_await Loop().Seconds(0.1);
        }
    }
    // What is too dear now stands back at once.
    SetupCardCost(true);
    // The others close up and can be played, whatever still flies. A played card is announced once more when it reaches
    // its pile: it has left already.
    if (Count() != before) AdjustPos(Count());
}

void SkillList::Leave(HandCard& card, CardActionType type, bool isPlay, double pulse) {
    if (raised == &card) LayBack();
    std::erase(activeFaceList, &card);
    facePool.push_back(&card);
    Q_EMIT countChanged();
    // It flies before cards that can be touched.
    Node& object = card.Object();
    object.SetTouchRule(Node::Through);
    object.Item().setObjectName(QStringLiteral("NewCard"));
    if (type == CardActionType::Consume) PlaySound("CardBurn");
    if (!isPlay) return DisCardAnimation(card, type);

    PlaySound("CardPlay");
    tweens->KillOf(object);
    object.SetTurn(0);
    object.BringToFront();
    card.Face.LeaveFree(CardWidth);
    tweens->Row()
        .Then(tweens->Move(object, Node::Of(*screenCenter).Place(), 0.5))
        .Then(tweens->Scale(object, 1, pulse))
        .Then(tweens->Scale(object, AtRest, pulse))
        .ThenCall([this, &card, type] { DisCardAnimation(card, type); });
}

void SkillList::DisCardAnimation(HandCard& card, CardActionType type) {
    const QPointF from = card.Object().Place();
    const QPointF to = Node::Of(type == CardActionType::Dis ? *disPos : *consumePos).Place();
    constexpr double shrinking = 0.2;
    tweens->Scale(card.Object(), 0, shrinking).OnEnd([&card] { card.Object().SetActive(false); });

    // A flying card of its own for each: whichever is free.
    const auto free =
        std::find_if(cardMoveList.begin(), cardMoveList.end(), [](const Node* one) { return !one->IsActive(); });
    Node* flying =
        free != cardMoveList.end() ? *free : pool->TakeNow(QStringLiteral("CardMove.prefab"), &Node::Of(*createPos));
    if (!flying) return;
    if (free == cardMoveList.end()) cardMoveList.push_back(flying);
    flying->SetActive(true);
    flying->SetPlace(from);
    tweens->Row()
        .ThenWait(shrinking)
        .Then(tweens->Move(*flying, from + QPointF(0, 200), 0.3))
        .Then(tweens->Move(*flying, to, 0.5).Ease(QEasingCurve::InOutQuad))
        .ThenCall([flying] { flying->SetActive(false); });
}

// --- The controls around it

std::vector<SkillList::Control> SkillList::Controls() const {
    return {{rage, "Rage"},       {cost, "Cost"},        {darwCardsBtn, "Darw"}, {consumeCardsBtn, "Consume"},
            {disCardsBtn, "Dis"}, {roundEndBtn, "Round"}};
}

QPointF SkillList::HiddenBy(const Control& control) const {
    const QString name = QLatin1String(control.name);
    return Object().Get(name + "Start").LocalPlace() - Object().Get(name + "End").LocalPlace();
}

void SkillList::MoveControls(bool isIn) {
    for (const Control& control : Controls())
        tweens->Shift(Node::Of(*control.item), isIn ? QPointF() : HiddenBy(control), 0.5);
    fades.End();
    fades.Run(FadeControls(isIn));
}

Task<> SkillList::FadeControls(bool isIn) {
    constexpr int steps = 10;
    for (int step = 1; step <= steps; ++step) {
        const double opacity = double(isIn ? step : steps - step) / steps;
        for (const Control& control : Controls()) control.item->setOpacity(opacity);
        co_await Loop().Seconds(0.05);
    }
}

void SkillList::BattleStartAnimation() {
    MoveControls(true);
}

void SkillList::BattleEndAnimation() {
    MoveControls(false);
    // Nothing may lie on the words that tell how it has ended.
    Node& hand = Node::Of(*skillLayout);
    tweens->Shift(hand, {0, -BelowTheScreen}, 0.5).OnEnd([&hand] { hand.SetActive(false); });
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
