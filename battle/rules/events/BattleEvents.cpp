#include "battle/rules/events/BattleEvents.h"

#include "battle/rules/components/RoleComponents.h"
#include "battle/rules/events/PresentationEvents.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

QString Enums::ToText(ReportType value) {
    switch (value) {
        case ReportType::OurRound:
            return QStringLiteral("OurRound");
        case ReportType::EnemyRound:
            return QStringLiteral("EnemyRound");
        case ReportType::BattleVictory:
            return QStringLiteral("BattleVictory");
        case ReportType::BattleDefeated:
            return QStringLiteral("BattleDefeated");
    }
    return QString::number(static_cast<int>(value));
}

namespace Events {

// "Poison: 5:Wolf -3/0=14"
QString ToText(const BuffAnimationUnit& unit) {
    return QStringLiteral("%1: %2 %3/%4=%5")
        .arg(unit.Buff ? unit.Buff->Name() : QStringLiteral("none"),
             ToText(RoleText(unit.EffectRoles.empty() ? nullptr : unit.EffectRoles.front())))
        .arg(unit.DeltaValue)
        .arg(unit.Shield)
        .arg(unit.Value);
}

void RoleAnimationEvents::Tell(EventText& text) const {
    text("Role", RoleText(Role))("Skill", BG_Skill)("Positions", TargetRolePos)("Results", Results)("LastHp", LastHp);
    if (TotalLevel) text("TotalLevel", TotalLevel);
}

void RoleUpdatePrediction::Tell(EventText& text) const {
    text("Role", RoleText(Role));
    for (int position = 1; position <= Components::PredictionTable::Positions; ++position)
        if (const auto& list = Predictions.At(position); !list.empty())
            text(QByteArray::number(position).constData(), list);
}

}  // namespace Events

}  // namespace Tessaryn::Oathvane::Game::Battlefield
