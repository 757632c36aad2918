#pragma once
#include <QString>

class QLocale;

namespace Tessaryn::Oathvane::Game {

/// What has to be done once before the game's first scene loads, in a window or in a rehearsal: its types are made
/// known, its content is read, and it speaks the player's language.
void PrepareGame(const QString& dataFolder, const QLocale& locale);

}  // namespace Tessaryn::Oathvane::Game
