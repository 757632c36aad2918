#pragma once
#include <deque>

#include "battle/screens/player/HandCard.h"
#include "engine/kernel/EventBus.h"
#include "shell/audio/Sounds.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// The player's hand: cards on a fan, which come from the draw pile and leave for the others. It shows what happens to
/// the hand one after the other, and can't be touched meanwhile. Around it lie the controls of the battle, which slide
/// in with its start; with its end all of it slides out.
class SkillList : public FrameBehaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* skillLayout MEMBER skillLayout)
    Q_PROPERTY(QQuickItem* createPos MEMBER createPos)
    Q_PROPERTY(QQuickItem* disPos MEMBER disPos)
    Q_PROPERTY(QQuickItem* consumePos MEMBER consumePos)
    Q_PROPERTY(QQuickItem* fromPos MEMBER fromPos)
    Q_PROPERTY(QQuickItem* toPos MEMBER toPos)
    Q_PROPERTY(QQuickItem* screenCenter MEMBER screenCenter)
    Q_PROPERTY(QQuickItem* eventPanel MEMBER eventPanel)
    /// Each of them has two places, "CostStart" and "CostEnd".
    Q_PROPERTY(QQuickItem* rage MEMBER rage)
    Q_PROPERTY(QQuickItem* cost MEMBER cost)
    Q_PROPERTY(QQuickItem* darwCardsBtn MEMBER darwCardsBtn)
    Q_PROPERTY(QQuickItem* consumeCardsBtn MEMBER consumeCardsBtn)
    Q_PROPERTY(QQuickItem* disCardsBtn MEMBER disCardsBtn)
    Q_PROPERTY(QQuickItem* roundEndBtn MEMBER roundEndBtn)
    Q_PROPERTY(int count READ Count NOTIFY countChanged)

public:
    static constexpr int DefaultNumber = 5;

    using FrameBehaviour::FrameBehaviour;
    void Inject(EventBus& bus, Tweens& moving, AddressableAssetPool& given) {
        events = &bus;
        tweens = &moving;
        pool = &given;
    }

    /// Makes the first cards, and follows the hand from now on.
    void PreLoad(CardTable& table, const Services::HandCardService& hand, int defaultNumber);

    /// The slots of a fan of so many cards, seen from the layout's place.
    std::vector<QPointF> GetPositions(int nums) const;
    /// How far a card leans, in degrees.
    static double GetRotation(int nums, int index);

    void SetupCardCost(bool isInBattle);
    /// Touched or held: its neighbours step aside.
    void MakeRoomFor(const HandCard& card);
    void LayBack();
    bool HasRaised() const { return raised; }

    void BattleStartAnimation();
    void BattleEndAnimation();

    /// Every change has been shown, and the cards can be touched.
    bool IsSettled() const {
        return !isInExecution && cardAcyions.empty() && blocking == 0 && (isOpen || (OnlyCard && OnlyCard() >= 0));
    }
    int Count() const { return int(activeFaceList.size()); }

    /// While a lesson runs, only this card of the hand can be touched; -1: all of them.
    std::function<int()> OnlyCard;

Q_SIGNALS:
    void countChanged();

protected:
    void EachFrame() override;

private:
    class Execution;
    struct Control {
        QQuickItem* item;
        const char* name;
    };

    std::vector<Control> Controls() const;
    QPointF HiddenBy(const Control& control) const;
    void MoveControls(bool isIn);
    Task<> FadeControls(bool isIn);

    Task<> MakeSpares(int number);
    /// Both tasks give none when there can't be one.
    Task<HandCard*> MakeCard();
    Task<HandCard*> GetObject();
    HandCard* GetDisGameObj(int handIndex) const;
    Task<> DrawCards(Services::CardList cards, std::vector<int> numbers, Enums::CardActionType type);
    Task<> DisCards(std::vector<int> skills, int index, Enums::CardActionType type, bool isPlay);
    void Leave(HandCard& card, Enums::CardActionType type, bool isPlay, double pulse);
    void DisCardAnimation(HandCard& card, Enums::CardActionType type);
    void AdjustPos(int count);
    Task<> BlockWhileMoving();
    void LeaveFree();

    void OpenCardsEvent();
    void OpenCardsEventByIndex(int index);
    void CloseCardsEvent();

    QQuickItem* skillLayout = nullptr;
    QQuickItem* createPos = nullptr;
    QQuickItem* disPos = nullptr;
    QQuickItem* consumePos = nullptr;
    QQuickItem* fromPos = nullptr;
    QQuickItem* toPos = nullptr;
    QQuickItem* screenCenter = nullptr;
    QQuickItem* eventPanel = nullptr;
    QQuickItem* rage = nullptr;
    QQuickItem* cost = nullptr;
    QQuickItem* darwCardsBtn = nullptr;
    QQuickItem* consumeCardsBtn = nullptr;
    QQuickItem* disCardsBtn = nullptr;
    QQuickItem* roundEndBtn = nullptr;

    EventBus* events = nullptr;
    Tweens* tweens = nullptr;
    AddressableAssetPool* pool = nullptr;
    CardTable* table = nullptr;
    const Services::HandCardService* handCardService = nullptr;

    std::deque<HandCard*> facePool;
    std::vector<HandCard*> activeFaceList;  // in the order of their slots
    std::vector<Node*> cardMoveList;
    std::deque<Events::CardAction> cardAcyions;
    const HandCard* raised = nullptr;
    bool isInExecution = false;
    bool isOpen = true;
    bool battleOver = false;
    int blocking = 0;
    AlternatingSound drawSound{"CardDraw", 3};
    Subscriptions disposables;
    Tasks tasks;
    Tasks fades;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
