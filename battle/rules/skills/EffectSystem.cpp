#include "battle/rules/skills/EffectSystem.h"

#include "run/chance/RandomService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using Components::InfluenceComponent;

EffectSystem::EffectSystem(CalcService& calc, std::initializer_list<SkillEffectType> types) : calc(calc) {
    for (const SkillEffectType type : types) {
        EffectSystem*& place = calc.effectSystems.at(static_cast<std::size_t>(type));
        if (place) throw Fault(QStringLiteral("two systems carry out the effect %1").arg(ToText(type)));
        place = this;
    }
}

void EffectSystem::CarryOut(const EffectComponent& effect) {
    // Nothing has happened yet where an intent is worked out.
    static const auto nothing = std::make_shared<Influence>();
    const auto report = effect.IsPrediction ? nothing : std::make_shared<Influence>();
    if (LeavesReport()) calc.stageService.GetStage()->Get<InfluenceComponent>().influences.push_back(report);
    for (Entity* target : effect.BeAttackers) {
        if (effect.IsPrediction)
            calc.AddPrediction(effect.Attacker, *target, effect.Effect);
        else
            Act(effect, *target, *report);
    }
}

void EffectSystem::AddReports(const InfluenceList& reports, int from) {
    Append(calc.stageService.GetStage()->Get<InfluenceComponent>().influences, reports, from);
}

int RandomAmount(const Effect& effect) {
    return Services::RandomService::GetRandomByType(RandomType::SkillNumber, effect.valueMin, effect.valueMax + 1);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
