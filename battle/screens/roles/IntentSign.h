#pragma once
#include <QColor>
#include <QString>
#include <optional>

#include "battle/rules/components/Influence.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// What the sign over a role's head says of its next action: the deed, how much, and whom it is for. A role that
/// strikes is shown striking, whatever else it does by the way.
struct IntentSign {
    /// In the order of the boxes that hold an intent's words.
    enum class Frame { Cure, Shield, Attack, Debuff, Buff };

    QString deed;  ///< ending of the icon's name: "attack", "shieldbuff"
    Frame frame = Frame::Attack;
    QString value;  ///< "12", "8-12", "5x3", or nothing
    QColor tint;    ///< of the value

    bool isForAll = false;
    bool isForEnemies = false;  ///< seen from the player
    QString position;           ///< within that side, from 1; "?" for whoever chance picks
    int rank = 1;               ///< of the enemy who is meant: 1 common, 2 elite, 3 boss

    /// `roles` are those among whom the meant one is found; `self` intends it. Nothing for a role that intends nothing.
    static std::optional<IntentSign> Read(const PredictionTable& intent, const Entity& self, const EntityList& roles);
};

/// "12", or "8-12" when chance decides.
QString RangeText(const Prediction& one);
/// 1 for common enemies, 2 for elite ones, 3 for a boss.
int RankOf(const Entity& role);
/// The number by which the player knows a position: enemies count from 1 as well.
inline int PlaceInSide(int position) {
    return position > 4 ? position - 4 : position;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
