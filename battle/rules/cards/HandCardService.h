#pragma once
#include <QHash>
#include <QSet>
#include <memory>

#include "battle/rules/BattleMemory.h"
#include "battle/rules/cards/CardPiles.h"
#include "battle/rules/events/CardEvents.h"
#include "battle/rules/stage/StageService.h"
#include "engine/kernel/EventBus.h"

namespace Tessaryn::Oathvane::Game::Project::Services {
class HolyRelicDataService;
}

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using Project::Services::HolyRelicDataService;

/// The cards of a battle, and what has been done with them.
struct CardsOfBattle {
    std::vector<std::unique_ptr<RuntimeCard>> allCards;
    CardPiles piles;
    CardList OnceDrawCards;
    std::vector<int> OnceDisCards, OnceConsumeCards;
    bool hasDrawLimit = false;
    int drawLimit = 0;

    int cost = 0;
    bool OneRoundFirstCostEmpty = false;
    CardList PlayRecord;
    QHash<SkillType, int> OneRoundCardCost, OneBattleCardCost;
    QSet<SkillType> IsConsumeBytype;
    RuntimeCard* playingCard = nullptr;
};

/// The player's cards and energy in this battle. It is made with the run's deck, shuffled.
///
/// Whoever acts on cards gets lists that this service goes on changing: copy what you walk.
class HandCardService : public BattleMemory, private CardsOfBattle {
public:
    static constexpr int HandCardsUpperLimit = 10;

    HandCardService(EventBus& events, RoleService& roleService, HolyRelicDataService& holyRelicDataService,
                    StageService& stageService);

    void Forget() override { static_cast<CardsOfBattle&>(*this) = {}; }
    void Prepare() override { TakeDeck(); }

    // --- Piles

    const CardList& GetDrawCards() const { return piles.GetDrawCards(); }
    const CardList& GetShowCards() const { return piles.GetShowCards(); }
    const CardList& GetHandCards() const { return piles.GetHandCards(); }
    const CardList& GetDisCards() const { return piles.GetDisCards(); }
    const CardList& GetConsumeCards() const { return piles.GetConsumeCards(); }
    /// Every card of the battle, those that have left it included.
    const std::vector<std::unique_ptr<RuntimeCard>>& GetAllCards() const { return allCards; }

    /// The card with that number in the hand; nothing when no card has it.
    RuntimeCard* GetRuntimeCardBySkill(int handIndex) const;
    /// The skills on top of the draw pile, which is shuffled when it holds fewer.
    QList<BG_Skill*> GetTopCards(int num);
    bool IsAllOneTypeCard(SkillType type) const;
    bool HasnotOneTypeCard(SkillType type) const;

    // What the latest change moved. Whoever hears of a change reads them at once.
    const CardList& GetOnceDrawCards() const { return OnceDrawCards; }
    const std::vector<int>& GetOnceDisCards() const { return OnceDisCards; }
    const std::vector<int>& GetOnceConsumeCards() const { return OnceConsumeCards; }
    Listeners<> OnDisCard;
    Listeners<Enums::CardActionType> OnDrawCard;
    Listeners<> OnIncreaseCost;
    Listeners<> OnConsumeCard;
    Listeners<> OnReShuffleDraw;

    // --- Drawing

    /// Draws cards, as far as the hand has room. Gives how many it was asked for after all limits, which can be more
    /// than there were. `isMust` passes by a limit of draws.
    int DrawCard(int number, bool isRoundStart = false, SkillType type = SkillType::Null, bool isMust = false);
    /// While it holds, every draw takes `limit` cards.
    void SetDrawLimitInfo(bool hasDrawLimit, int limit);
    /// Makes a card of that skill and puts it into the hand.
    void GetCard(BG_Skill& skill);
    /// Copies random cards of the battle into the hand.
    void GetCard(int num, SkillType type);
    /// Shuffles the discarded cards back.
    void ReShuffleDrawCards();

    // --- Discarding and consuming

    void DisCards(const CardList& cards);
    void DisCardByNum(int num);
    /// At the end of a round some cards stay and some are consumed.
    void DisAllHandCards(bool isRoundEnd);
    void ConsumeHandCard(int num);
    void ConsumeOneTypeHandCard(SkillType type, bool isNot);

    // --- Energy and costs

    int GetCurCosts() const { return cost; }
    int IncreaseCost(int value);
    /// Never below 0. Gives what is left.
    int ReduceCost(int value);
    void RecoverCost();
    void ResetCost();

    int GetSkillCost(const RuntimeCard& card) const;
    /// What the player pays for the card now, relics included; never less than 0.
    int GetPrice(const RuntimeCard& card) const;
    void ChangeCostByType(SkillType type, int cost, bool oneRound);
    void ReducePlayingCardCost(int cost, bool isRound);
    void ConsumeOneTypeCardOnPlayed(SkillType type);

    // --- Playing

    /// Plays a card of the hand: it is paid, its skill is released and it goes to its pile. Nothing is checked.
    void PlayHandCard(RuntimeCard& card, Entity* target);
    /// Plays the top card of the draw pile by itself and for nothing.
    void PlayTopCard(bool isconsume);

    /// The cards played this round, ten at most, the newest last.
    const CardList& GetPlayRecord() const { return PlayRecord; }
    /// The card that was played last, or is being played.
    RuntimeCard* GetPlayingCard() const { return playingCard; }

private:
    void TakeDeck();
    RuntimeCard& MakeCard(BG_Skill& skill);
    int Room() const { return HandCardsUpperLimit - int(GetHandCards().size()); }
    void PutInHand(RuntimeCard& card, CardList& came);
    void ReShuffle();

    void ConsumeCard(RuntimeCard& card);
    void ConsumeHandCards(const CardList& cards);

    void BeginRound();
    int CostCorrection() const;
    void PlayOut(RuntimeCard& card, Entity* target, bool isByPlayer, bool isconsume);
    void BeforePlay(RuntimeCard& card, bool needCost);
    void Release(RuntimeCard& card, Entity* target);
    void Play(RuntimeCard& card, bool isconsume);
    void CountPlay(const RuntimeCard& card, bool isByPlayer);

    // Each tells the listeners first, then the hand on the screen, if there is one.
    void RaiseDrawCard(Enums::CardActionType type, CardList came);
    void RaiseDisCard(std::vector<int> left);
    void RaiseConsumeCard();
    void RaiseTimePoint(TimePoints timePoint);

    EventBus& events;
    RoleService& roleService;
    HolyRelicDataService& holyRelicDataService;
    StageService& stageService;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
