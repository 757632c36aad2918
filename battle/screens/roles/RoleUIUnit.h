#pragma once
#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/ComboEvents.h"
#include "battle/rules/events/PresentationEvents.h"
#include "battle/screens/roles/BuffBar.h"
#include "battle/screens/roles/IntentSign.h"
#include "battle/screens/roles/RoleFigure.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/kernel/EventBus.h"
#include "engine/motion/ProgressBar.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// What is told around a role of the battle: life, shield and buffs below its feet, its next action and its combo above
/// its head. It stands for one position, and a reserve who steps in takes it over.
///
/// What it shows is seconds behind the rules. Life, shield and buffs move only by what it is told; intents and combos
/// are the present ones.
class RoleUIUnit : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* hpMark MEMBER hpMark)
    Q_PROPERTY(QQuickItem* hpProgressBar MEMBER hpProgressBar)
    Q_PROPERTY(QQuickItem* buffContent MEMBER buffContent)
    Q_PROPERTY(QQuickItem* selectPredict MEMBER selectPredict)
    Q_PROPERTY(QQuickItem* battleRole MEMBER battleRole)
    Q_PROPERTY(QQuickItem* shield MEMBER shield)
    Q_PROPERTY(QQuickItem* predictionBtn MEMBER predictionBtn)
    Q_PROPERTY(QQuickItem* buffBtn MEMBER buffBtn)
    Q_PROPERTY(Tessaryn::Picture* positionTag MEMBER positionTag)
    Q_PROPERTY(QQuickText* position MEMBER position)
    Q_PROPERTY(QQuickItem* predictionObj MEMBER predictionObj)

    // For the look
    Q_PROPERTY(int place MEMBER place NOTIFY roleChanged)  ///< 1 to 8
    Q_PROPERTY(double stature MEMBER stature NOTIFY roleChanged)
    Q_PROPERTY(double reach MEMBER reach NOTIFY roleChanged)
    Q_PROPERTY(bool isAimed READ IsAimed WRITE SetAimed NOTIFY aimedChanged)

public:
    using Behaviour::Behaviour;
    ~RoleUIUnit() override;
    void Inject(Tweens& moving) { tweens = &moving; }

    /// What can be seen of a role at one moment.
    struct Seen {
        int hitPoints = 0;
        int shield = 0;
        BuffTable::EntryList buffs;
    };
    static Seen Look(const Entity& role);

    /// Fills the widget for the role that stands at its position when the battle begins. `figures` holds the figures,
    /// `home` is where its feet stand in the world.
    void SetData(Entity& entity, const EntityList& entities, EventBus& eventSystem, AddressableAssetPool& resLoader,
                 Node& figures, QPointF home);
    /// The same widget for whoever has stepped in, as it was seen when it did.
    void StepIn(Entity& entity, const Seen& seen);

    Entity* self = nullptr;
    int Position() const { return place; }
    RoleFigure& Figure() const { return *figure; }
    /// Its role has fallen, or is about to: it takes no changes and can't be aimed at.
    bool IsDown() const { return isDown; }
    /// Its role has fallen, though the blow may still have to be seen.
    bool IsDoomed() const { return self->Get<Components::AttrComponent>().CurrentHp <= 0; }
    bool IsGone() const { return isGone; }

    // ---- life

    /// The bar moves to it.
    void UpdateHp(int curHp);
    /// Has the bar told, as everybody who changes it must.
    void ChangeHP(int curHp) { eventSystem->Publish(Systems::ChangeHp{place, curHp}); }
    /// The badge changes by that much, as far as there is a shield. Gives what has come or gone.
    int UpdateShield(int change);
    /// To what the role had when its side's shields were renewed.
    void ResetSheild(int kept);

    // ---- buffs, combo, intent

    void AddBuff(const BuffInfluence& changes);
    void SetComboInfo();
    void AddComboCount(const Events::AddComboCountEvents& count);
    void UpdatePredictions(const PredictionTable& predictions);
    void HidePrediction();
    /// The battle is decided: there is nothing more to do.
    void Rest();
    IntentSign::Frame PredictionDesFrameType = IntentSign::Frame::Attack;
    Node& PredictionBtn() const { return Node::Of(*predictionBtn); }
    /// A number flies over its head: the sign there makes room for a moment.
    void MakeRoomForNumbers();

    // ---- aiming

    void ShowSelect(bool on) { Node::Of(*selectPredict).SetActive(on); }
    bool IsAimed() const { return isAimed; }
    void SetAimed(bool on);
    /// What the arrow snaps to.
    Node& RoleImage() const { return Object().Get("RoleImage"); }

Q_SIGNALS:
    void roleChanged();
    void aimedChanged();

private:
    void Fill(Entity& entity, const Seen& seen);
    void ShowPosition(const Entity& role);
    void FillBar(const Components::AttrComponent& attr, int hitPoints);
    void SetShield(int value);
    void ShowSecondPhase(const BG_Buff& learned);
    void ShowCombo(int count, int needed);
    void ShowSpecials(int count, int needed);
    void Disappear();

    QQuickItem* hpMark = nullptr;
    QQuickItem* hpProgressBar = nullptr;
    QQuickItem* buffContent = nullptr;
    QQuickItem* selectPredict = nullptr;
    QQuickItem* battleRole = nullptr;
    QQuickItem* shield = nullptr;
    QQuickItem* predictionBtn = nullptr;
    QQuickItem* buffBtn = nullptr;
    Picture* positionTag = nullptr;
    QQuickText* position = nullptr;
    QQuickItem* predictionObj = nullptr;
    ProgressBar* bar = nullptr;

    Tweens* tweens = nullptr;
    EventBus* eventSystem = nullptr;
    AddressableAssetPool* resLoader = nullptr;
    EntityList AllRoles;
    std::unique_ptr<RoleFigure> figure;
    std::unique_ptr<BuffBar> buffs;
    QPointer<Node> figures;
    QPointF home;

    int place = 0;
    double stature = 236;
    double reach = 1;
    int oldShield = 0;
    bool isDown = false;
    bool isGone = false;
    bool isAimed = false;
    Tween signFade;
    Subscriptions disposables;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
