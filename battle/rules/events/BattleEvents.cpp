#include "battle/rules/events/BattleEvents.h"

#include "battle/rules/components/RoleComponents.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Events {

void RoleAnimationEvents::Tell(EventText& text) const {
    text("Role", RoleText(Role))("Skill", BG_Skill)("Positions", TargetRolePos)("Results", Results)("LastHp", LastHp);
    if (TotalLevel) text("TotalLevel", TotalLevel);
}

void RoleUpdatePrediction::Tell(EventText& text) const {
    text("Role", RoleText(Role));
    if (!Role) return;
    const auto& predictions = Role->Get<Components::AttrComponent>().AllPredictions;
    for (int position = 1; position <= Components::PredictionTable::Positions; ++position)
        if (const auto& list = predictions.At(position); !list.empty())
            text(QByteArray::number(position).constData(), list);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Events
