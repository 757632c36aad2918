#pragma once
#include <queue>

#include "cards/face/SetCardData.h"
#include "engine/entities/System.h"
#include "engine/motion/effects/FeedbackPlayer.h"
#include "run/days/StoryGifts.h"
#include "run/events/StoryEvents.h"
#include "shell/UIManager.h"

namespace Tessaryn::Oathvane::Game::Project::Systems {

/// Shows what stories give, one thing after the other, and grants each when the player has taken it. A full team or a
/// full strip of relics leads to the replace dialog first. When nothing is left, it says so by `AwardTimePointEvent`.
class AwardSystem : public IManualSystem {
public:
    AwardSystem(EventBus& events, FrameLoop& loop, Tasks& tasks, UIManager& uiManager, AddressableAssetPool& pool,
                Tweens& tweens, Services::ItemService& items, Services::StoryGifts& gifts);
    void StartSystem() override;
    void StopSystem() override;

private:
    using Card = Battlefield::Components::SetCardData;

    /// The widgets of a choice.
    struct OptionalPanel {
        FeedbackPlayer* optinalPlayer = nullptr;
        Button* CheakBtn = nullptr;
        Button* Mask = nullptr;
        Node* LessPanel = nullptr;
        Node* MorePanle = nullptr;
        Node* CardPanelCanvasGroup = nullptr;
        Node* OptionalCanvasGroup = nullptr;
        std::vector<Node*> CardPool, ActiveCardPool;
        std::vector<Node*> OrImagePool, ActiveOrImagePool;
        std::map<const Node*, Services::OptionalAward> CardDatas;
        std::optional<Services::OptionalAward> ChooseCard;
    };

    Task<> Process(Events::AwardInfo award);
    void Build(Node& panel);
    void PlayAward();
    void Show(const Events::AwardInfo& award);
    /// Leaves room for the boxes that explain them, if there are any.
    void ShowCards(bool areExplained);
    void ShowCard(int place, const std::function<void(Card&)>& fill);
    void ShowMate(BG_Role& role);
    void ShowCamp(const Events::AwardInfo& award);
    void Played();
    void Grant(const Events::AwardInfo& award);
    /// Asks who or what goes for it.
    void Replace(const Events::AwardInfo& award);
    Task<> GoOn();
    /// For the next play of the panel's sequence: it comes, or it goes.
    void SetWay(bool comes);

    void PlayOptional(const QList<Services::OptionalAward>& choices);
    Node& TakeCard(Node& container, const Services::OptionalAward& choice);
    void TakeOrImage(Node& container);
    void BindCard(Card& card, const Services::OptionalAward& choice);
    void Pick(Node& card);
    void MoveBackAnimation();
    void ConfirmPick();
    void ResetOptionalPanel();
    /// A mate that belongs to nobody, for its card; it goes with the card.
    const BG_Mates& MateForShow(BG_Role& role);
    void ForgetMates();

    EventBus& events;
    FrameLoop& loop;
    Tasks& tasks;
    UIManager& uiManager;
    AddressableAssetPool& pool;
    Tweens& tweens;
    Services::ItemService& items;
    Services::StoryGifts& gifts;

    QPointer<Node> awardUI;
    Node* moneyPanel = nullptr;
    Node* hpPanel = nullptr;
    Node* cardPanel = nullptr;
    Node* campPanel = nullptr;
    Node* showPanel = nullptr;
    std::array<Card*, 3> cards{};
    Button* cheakBtn = nullptr;
    Button* MaskBtn = nullptr;
    FeedbackPlayer* player = nullptr;
    OptionalPanel optional;
    Card* MoveCard = nullptr;
    QPointF orginPositon;
    double orginScale = 1;

    std::deque<Events::AwardInfo> playingAwardQueue;
    Events::AwardInfo nowAward;
    bool isPlaying = false;
    bool isNeedReplace = false;
    int plays = 0;
    std::vector<BG_Mates*> matesForShow;
    Subscriptions disposables;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
