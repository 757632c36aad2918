#pragma once
#include "battle/rules/dice/DiceService.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/kernel/EventBus.h"
#include "tables/BG_Dice.h"
#include "tables/BG_PlayerDice.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

namespace Events {

/// A die was picked, to change its face, or let go again.
struct ShowReplaceDicePanel {
    const Components::DiceComponent* Dice = nullptr;
    bool IsShow = false;
    int Position = 0;
    void Tell(EventText& text) const { text("IsShow", IsShow)("Position", Position); }
};

/// Another face was chosen for a die.
struct ReplaceDice {
    int Element = 0;
    int Level = 0;
    int Position = 0;
    int Index = 0;  ///< of the option
    void Tell(EventText& text) const { text("Element", Element)("Level", Level)("Position", Position)("Index", Index); }
};

struct LockDice {
    int Position = 0;
    bool IsLock = false;
    int Index = 0;
    void Tell(EventText& text) const { text("Position", Position)("IsLock", IsLock)("Index", Index); }
};

/// The player has chosen new faces. Nobody changes the dice yet.
struct ReplaceDices {
    std::vector<int> ReplaceDiceIndex;
    std::vector<enum Element> ReplaceElement;
    void Tell(EventText& text) const { text("ReplaceDiceIndex", ReplaceDiceIndex)("ReplaceElement", ReplaceElement); }
};

}  // namespace Events

namespace Components {

/// "fire" to "dark", as the faces of dice show them.
inline QString BigElement(int element) {
    return QStringLiteral("Imgs.spriteatlas[big_element_%1_0]").arg(element);
}

/// A die that the player may pick.
class DiceCard : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* component MEMBER component)

public:
    using Behaviour::Behaviour;
    void Inject(EventBus& bus) { events = &bus; }
    void SetDice(const DiceComponent& die, AddressableAssetPool& pool);
    void DiceCallBack(UltimateType ultimate);
    void SetMarked(bool on) { Node::Of(*component).SetActive(on); }

    int Position = 0;
    int Index = 0;
    bool IsLock = false;

private:
    void ControlDice();
    void LockDice();
    bool Toggle();

    QQuickItem* component = nullptr;
    const DiceComponent* dice = nullptr;
    EventBus* events = nullptr;
};

/// One of the faces that a picked die could show instead.
class DiceReplace : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* selector MEMBER selector)

public:
    using Behaviour::Behaviour;
    void Inject(EventBus& bus) { events = &bus; }
    void SetFace(int nextElement, int nextLevel, int nextPosition, int nextIndex);
    void Select();

protected:
    void Created() override;

private:
    QQuickItem* selector = nullptr;
    int element = 0;
    int level = 0;
    int position = 0;
    int index = 0;
    EventBus* events = nullptr;
};

/// The six faces of a die, on a frame in the colour of its rarity.
class DiceInfo : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Picture* diceQuality MEMBER diceQuality)

public:
    using Behaviour::Behaviour;
    void Inject(AddressableAssetPool& given) { pool = &given; }
    void UpdateDice(const BG_Dice& die);
    void UpdateDice(const BG_PlayerDice& die);
    void UpdateDice(const DiceComponent& die);

private:
    Picture* diceQuality = nullptr;
    AddressableAssetPool* pool = nullptr;
};

/// The six faces of one of the player's dice.
class DiceUnit : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    void Inject(AddressableAssetPool& given) { pool = &given; }
    void Setup(const BG_PlayerDice& die);

    int Index = 0;

private:
    AddressableAssetPool* pool = nullptr;
};

}  // namespace Components

}  // namespace Tessaryn::Oathvane::Game::Battlefield
