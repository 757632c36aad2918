#pragma once
#include "tools/rehearse/Rehearsal.h"

namespace Tessaryn::Oathvane::Game {

/// Leads a rehearsal straight to where something is to be seen:
///
///     run hero Osier day 5 mates Garth       a fresh run, as `WrittenRun` reads it
///     scene World                            as the game itself comes there, until the loading screen has gone
///     map day 5 hero Osier                   both
///     skip                                   lets all stories end: takes the first answers and what is offered
///     quest                                  chooses a quest on the map, and goes to its battle
///     spoils                                 takes the first of all that a battle has brought, and goes on
///     screen NewReplace ReplaceMate BG_Role[Garth]
///     tip "Nothing to sell"                  what appears over the screens
///     box "Sell it?" "It can't be bought back." Sell Keep
///     sign "Looking for the others…"
///
/// A screen's arguments are rows, numbers, `true` and `false`, members of the enumerations that screens are given, or
/// texts.
class SceneSteps {
public:
    explicit SceneSteps(Rehearsal& rehearsal);

private:
    void GoTo(const QString& scene);
    void ChooseQuest();
    /// Presses the first of these that is shown, again and again, as long as one of the others is.
    void PressOn(const QStringList& whileShown, const QStringList& ways);
    void Open(const QStringList& words);

    Rehearsal& rehearsal;
};

}  // namespace Tessaryn::Oathvane::Game
