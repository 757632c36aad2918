#pragma once
#include "battle/rules/rewards/BattleRewards.h"
#include "cards/face/SetCardData.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/FirstLook.h"
#include "shell/UIManager.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// The panel on which the player takes or leaves what a battle has brought: a page for the cards, one for a mate, one
/// for relics, and at the end all that was taken side by side. What is taken is the run's at once.
class Settlement : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(bool ofMate MEMBER ofMate NOTIFY pageChanged)          ///< a mate is offered, not cards
    Q_PROPERTY(bool onlyMiddle MEMBER onlyMiddle NOTIFY pageChanged)  ///< one of the cards has been taken
    /// Leaves the panel. It shows when everything is decided, and whenever there is nothing to decide.
    Q_PROPERTY(QQuickItem* overPanel MEMBER overPanel)

public:
    using Behaviour::Behaviour;
    ~Settlement() override;
    void Inject(EventBus& events, Tweens& tweens, AddressableAssetPool& pool, UIManager& uiManager,
                Services::BattleRewards& rewards, Services::ItemService& itemService);

    /// Draws the rewards and lays them out. Once.
    void SetupAward();
    /// Fills the gauge of the two crowns, from the middle to the full. No reward does so.
    void PlayForceNode() { tasks.Run(ForceAnimation()); }
    /// The player leaves. What only the panel had is gone from the run's rows.
    void Finish();

Q_SIGNALS:
    void pageChanged();

private:
    struct Page {
        Node* tab = nullptr;
        Node* light = nullptr;
        Node* mark = nullptr;
        std::vector<QPointer<Node>> offers;
        bool isNew = true;
    };
    void FindPages();
    Page& PageOf(CardType kind);
    template <class Part = Node>
    Part& Get(const char* name) const;

    Task<> Open();
    Task<> LayOut();
    Task<> PutUpLand();
    void ShowBattle();
    Task<> CountSilver();
    template <class Row>
    Task<> LayOutCards(CardType kind, QList<Row*> rows);
    Task<> LayOutMate();
    void SetupEvents();
    Task<> ForceAnimation();

    void Show(CardType kind);
    void ShowState();
    Task<> BlinkHint(QString text);

    void OpenDetail(SetCardData& card);
    void Take(SetCardData& card);
    void TakeMate();
    void Abandon();
    /// The page is decided: its light flashes, and perhaps it was the last one.
    void Settle(CardType kind);
    template <class Newcomer>
    void Ask(Newcomer& newcomer);
    bool IsAsking() const;
    void CheckOver();
    void GoOn();
    void StartSummary();
    Task<> ShowTaken();
    template <class Row>
    Task<> AddTaken(const Row& row);
    void ShowOver();

    EventBus* events = nullptr;
    Tweens* tweens = nullptr;
    AddressableAssetPool* pool = nullptr;
    UIManager* uiManager = nullptr;
    Services::BattleRewards* rewards = nullptr;
    Services::ItemService* itemService = nullptr;

    QQuickItem* overPanel = nullptr;
    bool ofMate = false;
    bool onlyMiddle = false;
    std::array<Page, 3> pages;
    CardType current = CardType::Skill;
    FirstLook look;         ///< at what that page offers
    bool hasAsked = false;  ///< who or what makes room for what was taken
    bool isOver = false;    ///< the summary has begun
    bool skip = false;      ///< the player didn't wait for it
    std::vector<Node*> awards;
    BG_Mates* takenMate = nullptr;
    Subscriptions subscriptions;
    Tasks tasks;
    std::optional<Tasks> hint;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
