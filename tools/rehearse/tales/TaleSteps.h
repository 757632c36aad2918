#pragma once
#include "tools/rehearse/Rehearsal.h"

namespace Tessaryn::Oathvane::Game {

/// Lets a rehearsal hear one conversation, whatever the day:
///
///     talk "TheGateAtStoneford (Clare)"     a story, with all that belongs to it
///     talk Doctor_welcome                   anything else, on the panel of stories
///     tales                                 names the texts of stories that don't fit, or says "all fit"
///     quests                                the same for quests, while the map is shown
///     lesson Day01_2                        one lesson of the first days
class TaleSteps {
public:
    explicit TaleSteps(Rehearsal& rehearsal);
};

}  // namespace Tessaryn::Oathvane::Game
