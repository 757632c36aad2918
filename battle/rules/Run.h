#pragma once
#include "engine/kernel/Log.h"
#include "tables/BG_BasicData.h"
#include "tables/BG_Player.h"
#include "tables/BG_Stage.h"
#include "tables/BG_SystemData.h"

/// The rows of the running game that the battle reads. Each is a fault when there is no run.
namespace Tessaryn::Oathvane::Game::Battlefield::Run {

template <class Class>
Class& First(const QList<Class*>& rows, const char* what) {
    if (rows.isEmpty()) throw Fault(QStringLiteral("the run has no ") + QLatin1String(what));
    return *rows.front();
}

inline BG_Player& Player() {
    return BG_Player::GetEntity(0);
}
inline BG_BasicData& BasicData() {
    return First(Player().f_BasicData(), "basic data");
}
inline BG_Stage& Stage() {
    return First(Player().f_Stage(), "stage");
}
inline BG_SystemData& System() {
    return BG_SystemData::GetEntity(0);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Run
