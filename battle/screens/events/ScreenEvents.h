#pragma once
#include <vector>

#include "battle/rules/RoleText.h"
#include "engine/canvas/Node.h"
#include "tables/BG_Skill.h"

/// What the screens of a battle tell each other. The rules know nothing of it.
namespace Tessaryn::Oathvane::Game::Battlefield::Events {

/// A card that must be aimed at one role is held over the field.
struct UsedSkillEvents {
    const BG_Skill* Skill = nullptr;
    void Tell(EventText& text) const { text("Skill", Skill); }
};

/// The answer, within the same call: whom it can be aimed at. The arrow snaps to the middle of `Image`.
struct OptionalRoleEvents {
    struct Target {
        QPointer<Node> Image;
        Entity* Role = nullptr;
    };
    std::vector<Target> List;
    void Tell(EventText& text) const {
        std::vector<RoleText> roles;
        for (const Target& target : List) roles.emplace_back(target.Role);
        text("List", roles);
    }
};

/// Somebody wants to know what a role carries.
struct ShowPredictionPanel {
    Entity* Role = nullptr;
    bool IsShowBuff = true;
    void Tell(EventText& text) const { text("Role", RoleText(Role))("IsShowBuff", IsShowBuff); }
};

/// Somebody wants to know what a mate can do. `Place` is where its widget stands, in canvas points.
struct ShowMateInfoPanel {
    Entity* Role = nullptr;
    QPointF Place;
    void Tell(EventText& text) const { text("Role", RoleText(Role)); }
};

/// A popup is about this role: it is lit, and the others stand in the dusk. With nobody all are as they were.
struct SpotlightEvents {
    Entity* Role = nullptr;
    void Tell(EventText& text) const { text("Role", RoleText(Role)); }
};

/// The last picture of a skill has come.
struct RoleAnimationEndEvents {};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Events
