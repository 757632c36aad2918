#pragma once
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Text.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// The energy of this turn, out of that of a round. It blinks when a card can't be paid.
class CostSetup : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickText* maxCost MEMBER maxCost)
    Q_PROPERTY(QQuickText* curCost MEMBER curCost)
    Q_PROPERTY(QQuickText* hintText MEMBER hintText)
    /// What it shows, for the look of what depends on it.
    Q_PROPERTY(int energy MEMBER energy NOTIFY energyChanged)

public:
    using Behaviour::Behaviour;
    void Inject(AddressableAssetPool& given) { pool = &given; }

    void SetupText(int curValue);
    int Energy() const { return energy; }
    /// So many steps, of 0.3 s each.
    void PlayAnimation(int times);

Q_SIGNALS:
    void energyChanged();

protected:
    void Created() override;

private:
    Task<> Blink(int times);

    QQuickText* maxCost = nullptr;
    QQuickText* curCost = nullptr;
    QQuickText* hintText = nullptr;
    int energy = 0;
    AddressableAssetPool* pool = nullptr;
    std::shared_ptr<const Sprite> normal;
    std::shared_ptr<const Sprite> alert;
    Tasks blinking;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
