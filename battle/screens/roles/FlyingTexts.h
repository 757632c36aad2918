#pragma once
#include "battle/screens/roles/RoleUIUnit.h"
#include "shell/UIManager.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

/// The numbers that fly up from whoever is struck, healed or shielded.
class FlyingTexts {
public:
    FlyingTexts(UIManager& uiManager, AddressableAssetPool& pool, Tweens& tweens, FrameLoop& loop);

    /// A change of hit points and one of the shield, over the head of a role. Nothing flies for 0.
    void ShowNumber(int value, int shield, Components::RoleUIUnit& unit);

    /// Flies from one point of the canvas to another, then fades.
    void ShowFlyingText(const QString& content, QPointF startPos, QPointF endPos, double duration, QColor textcolor,
                        double scale);

private:
    /// Several at once over one role come one after the other, as blows do, and beside each other. The first is 0.
    int NumberOf(int position);
    Task<> ShowLater(double seconds, QString content, QPointF from, QColor colour, double scale);

    UIManager& uiManager;
    AddressableAssetPool& pool;
    Tweens& tweens;
    FrameLoop& loop;
    std::int64_t countedIn = -1;  // the step of the loop
    std::array<int, 9> counts{};  // by position
    struct Places {
        double value, shield;
    };
    std::array<Places, 9> firstPlaces{};  // of the first of them, to the right of the figure
    Tasks tasks;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
