#pragma once
#include "battle/rules/RoleText.h"
#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Events {

/// Something has happened that mates count for their combos: cards drawn, hits taken, energy paid.
struct ComboCountAdd {
    ComboType comboType = ComboType::Null;
    int count = 0;
    void Tell(EventText& text) const { text("comboType", comboType)("count", count); }
};

/// A counter of the mate that `entity` stands for has changed.
struct AddComboCountEvents {
    Entity* entity = nullptr;
    ComboType comboType = ComboType::Null;
    int Count = 0;   ///< how far it has come; it may pass its target
    int Target = 0;  ///< what it counts towards: the mate's next combo, or with `SelfCombo` its special skill
    void Tell(EventText& text) const {
        text("entity", RoleText(entity))("comboType", comboType)("Count", Count)("Target", Target);
    }
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Events
