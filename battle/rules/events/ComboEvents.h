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
    void Tell(EventText& text) const { text("entity", RoleText(entity))("comboType", comboType); }
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Events
