#pragma once
#include <QString>
#include <future>

class QLocale;

namespace Tessaryn {
class Platform;
}

namespace Tessaryn::Oathvane::Game {

/// What has to be done once before the game's first scene loads, in a window or in a rehearsal: its types are made
/// known, its content is read, and it speaks the player's language.
void PrepareGame(const QString& dataFolder, const QLocale& locale);
/// The same, while the content is still being read aside. Wait for it before the first scene loads.
std::future<void> BeginPreparing(const QString& dataFolder, const QLocale& locale);

/// The app goes to the background, where it may be ended without a word: it saves what its end would save.
void GoAway(Platform& platform);

}  // namespace Tessaryn::Oathvane::Game
