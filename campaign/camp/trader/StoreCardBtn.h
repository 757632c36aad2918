#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "engine/motion/Tweens.h"

namespace Tessaryn::Oathvane::Game::World::Components {

/// Takes the trader's card down from its peg: it flies before the player's eyes, and back when it is bought or refused.
/// What lies around it follows the four actions.
class StoreCardBtn : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    void Inject(Tweens& moving) { tweens = &moving; }

    std::function<void()> BeforeSelected;
    std::function<void()> AfterSelected;
    std::function<void()> BeforeBack;
    std::function<void()> AfterBack;

    bool isSelected = false;
    bool isBuy = false;

    /// Down it comes; when it is down already, it is bought.
    void OnClick();
    void Return();
    /// On its way, or before the player's eyes.
    bool IsAway() const { return isAway; }
    /// Ends its flight: it is back in its place at once.
    void EndFlight();

protected:
    void Created() override;

private:
    void Arrive();
    Button& CardBtn() const { return Object().Get<Button>({}); }

    Tweens* tweens = nullptr;
    QPointer<Node> home;
    bool isAway = false;
    std::vector<Tween> moves;  // to its place, and to its size
    Subscription resized;
};

}  // namespace Tessaryn::Oathvane::Game::World::Components
