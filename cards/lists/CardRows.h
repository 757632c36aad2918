#pragma once
#include "cards/face/SetCardData.h"
#include "engine/canvas/widgets/Lists.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// Any number of cards in rows that scroll: declared inside a `RecyclingList`, see `ScrollingCards.qml`. Only what is
/// in view has faces, which are filled again for what is scrolled to.
class CardRows : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(double cardScale MEMBER cardScale)
    Q_PROPERTY(double gap MEMBER gap)
    /// The last row stands in the middle when it isn't full.
    Q_PROPERTY(bool centred MEMBER centred)

public:
    using Behaviour::Behaviour;
    void Inject(AddressableAssetPool& given) { pool = &given; }

    using Fill = std::function<void(int place, SetCardData& face)>;
    /// From the first card on; `fill` is asked for each card that comes into view, again and again.
    void Show(int count, Fill fill);

protected:
    void Created() override;

private:
    void Arrange();
    void FillRow(int row, Node& item);
    int Columns() const;

    double cardScale = 0.8;
    double gap = 24;
    bool centred = false;
    AddressableAssetPool* pool = nullptr;
    int count = 0;
    int columns = 0;  // for which it was arranged
    Fill fill;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
