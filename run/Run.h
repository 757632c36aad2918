#pragma once
#include <algorithm>

#include "engine/kernel/Log.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_Mates.h"
#include "tables/BG_Player.h"
#include "tables/BG_Stage.h"
#include "tables/BG_SystemData.h"

/// The rows of the running game. Each is a fault when there is no run.
namespace Tessaryn::Oathvane::Game::Battlefield::Run {

template <class Class>
Class& Existing(Class* row, const char* what) {
    if (!row) throw Fault(QStringLiteral("the run has no ") + QLatin1String(what));
    return *row;
}
template <class Class>
Class& First(const QList<Class*>& rows, const char* what) {
    return Existing(rows.value(0), what);
}

inline BG_Player& Player() {
    return BG_Player::GetEntity(0);
}
inline BG_BasicData& BasicData() {
    return Existing(Player().f_BasicData(0), "basic data");
}
inline BG_Stage& Stage() {
    return Existing(Player().f_Stage(0), "stage");
}
inline BG_SystemData& System() {
    return BG_SystemData::GetEntity(0);
}

/// Levels of quests, above the three common ones
inline constexpr int EliteQuest = 4, BossQuest = 5;

/// Takes one copy of the card out of the deck; the others go to its end. False: there is none.
inline bool RemoveCard(BG_Skill& card) {
    BG_BasicData& data = BasicData();
    const qsizetype copies = data.f_Skill().count(&card);
    if (copies == 0) return false;
    data.f_Skill_Remove(&card);
    for (qsizetype i = 1; i < copies; ++i) data.f_Skill_Add(&card);
    return true;
}

/// What a change leaves of hit points. Some talents heal above the maximum: no later healing takes that away.
inline int HitPointsAfter(int change, int hp, int maximum) {
    return std::min(hp + change, std::max(hp, maximum));
}

/// Somebody of the team, fielded or in the camp.
inline bool IsMate(const BG_Role* role) {
    const auto mates = Player().f_Mates();
    return std::any_of(mates.begin(), mates.end(), [role](const BG_Mates* mate) { return mate->f_Role() == role; });
}
inline bool IsTeamFull() {
    return Player().f_Mates().size() >= 6;
}
/// Also one that is used up.
inline bool HasRelic(const BG_HolyRelic* relic) {
    const auto held = Player().f_ActiveHolyRelic();
    return std::any_of(held.begin(), held.end(), [relic](const auto* one) { return one->f_Relic() == relic; });
}
/// There are nine places. For a tenth relic one of the others has to go.
inline bool IsRelicStripFull() {
    return Player().f_ActiveHolyRelic().size() >= 9;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Run
