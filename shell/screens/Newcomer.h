#pragma once
#include "shell/UIManager.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_Role.h"

namespace Tessaryn::Oathvane::Game {

/// Asks who of a full team goes for the newcomer.
inline void AskForRoom(UIManager& screens, BG_Role& mate) {
    screens.ShowUIWithUIStack(QStringLiteral("NewReplace"), UIManager::StackUI, nullptr, nullptr,
                              {ReplaceUIType::ReplaceMate, &mate});
}
/// The same for a relic.
inline void AskForRoom(UIManager& screens, BG_HolyRelic& relic) {
    screens.ShowUIWithUIStack(QStringLiteral("NewReplace"), UIManager::StackUI, nullptr, nullptr,
                              {ReplaceUIType::ReplaceRelic, &relic});
}

}  // namespace Tessaryn::Oathvane::Game
