#include "battle/rules/buffs/BuffService.h"

#include <algorithm>

#include "battle/rules/buffs/BuffRows.h"
#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/components/BuffComponents.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using Components::BuffComponent;
using Components::BuffTable;

namespace {

int LayersSpent(const BG_EffectGroup& group, int layers) {
    switch (group.f_CostLayerType()) {
        case CostLayerType::Half:
            return layers / 2;
        case CostLayerType::All:
            return layers;
        default:
            return 1;
    }
}

}  // namespace

BuffService::BuffService(HandCardService& handCardService) : handCardService(handCardService) {}

InfluencePtr BuffService::DeleteBuff(TimePoints timePoint, Entity& role) {
    auto* held = role.Find<BuffComponent>();
    if (!held) return nullptr;
    BuffTable::EntryList buffs;
    held->AllBuffs.EachAt(timePoint, [&](BG_Buff& buff, int layers) {
        if (WhatItDoes(buff).f_CostLayerTiming() == timePoint && layers > 0) buffs.emplace_back(&buff, layers);
    });
    if (buffs.isEmpty()) return nullptr;

    auto report = std::make_shared<Influence>();
    report->Roles = {&role};
    BuffInfluence changes;
    // The lowest priority pays first, among equals the one that stands last in the table.
    if (buffs.size() > 1)
        std::stable_sort(buffs.begin(), buffs.end(), [](const BuffTable::Entry& a, const BuffTable::Entry& b) {
            return a.first->f_Priority() > b.first->f_Priority();
        });
    for (auto entry = buffs.rbegin(); entry != buffs.rend(); ++entry) {
        const auto& [buff, layers] = *entry;
        const int left = layers - LayersSpent(WhatItDoes(*buff), layers);
        changes.Add(*buff, layers, left);
        if (left > 0)
            held->AllBuffs.Set(*buff, left);
        else
            Remove(role, *buff);
    }
    report->BuffInfluences.push_back(std::move(changes));
    return report;
}

void BuffService::Remove(Entity& role, BG_Buff& buff) {
    auto* held = role.Find<BuffComponent>();
    if (!held || !held->AllBuffs.Holds(buff)) return;
    held->AllBuffs.Remove(buff);
    if (HasEffect(WhatItDoes(buff).f_RightNow(), SkillEffectType::DrawLimite))
        handCardService.SetDrawLimitInfo(false, 0);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
