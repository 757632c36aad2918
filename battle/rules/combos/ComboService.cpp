#include "battle/rules/combos/ComboService.h"

#include "battle/rules/events/ComboEvents.h"
#include "tables/BG_ComboCount.h"
#include "tables/BG_Player.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using Components::AttrComponent;

void ComboService::TimetoAddCount(ComboType comboType, int count) {
    const BG_Player& run = BG_Player::GetEntity(0);
    for (int i = 0; BG_Mates* mate = run.f_Mates(i); ++i) {
        if (mate->f_MatesStatus() != MatesStatus::GoToBattle) continue;
        // The first counter is that of the mate's own combos.
        const BG_ComboCount* counter = mate->f_ComboCount(1);
        if (counter && counter->f_ComboType() == comboType) AddCountforMate(*mate, comboType, count);
    }
}

void ComboService::AddCountforMate(BG_Mates& mate, ComboType comboType, int changeNum) {
    int count = 0;
    for (int i = 0; BG_ComboCount* counter = mate.f_ComboCount(i); ++i) {
        if (counter->f_ComboType() != comboType) continue;
        count = changeNum == FromZero ? 0 : counter->f_TotalCount() + changeNum;
        counter->f_TotalCount(count);
        break;
    }
    const BG_Role& role = *mate.f_Role();
    const int target = comboType == ComboType::SelfCombo ? role.f_ExComboCount() : role.f_ComboCount();
    for (Entity* partner : stageService.GetMates())
        if (partner->Get<AttrComponent>().Mate == &mate)
            return events.Publish(Events::AddComboCountEvents{partner, comboType, count, target});
}

void ComboService::ComboEnd(Entity& role) {
    BG_Mates* mate = role.Get<AttrComponent>().Mate;
    if (!mate) return;
    auto& groups = role.Get<Components::AIControlComponet>().SkillGroup;
    const auto isForced = [&](std::size_t group) { return group < groups.size() && groups[group].Weight() == 100; };
    if (isForced(1)) {
        AddCountforMate(*mate, ComboType::SelfCombo, 1);
        AddCountforMate(*mate, mate->f_Role()->f_ComboCountType(), FromZero);
    } else if (isForced(2))
        AddCountforMate(*mate, ComboType::SelfCombo, FromZero);

    for (auto& group : groups) group.SetWeight(&group == &groups.front() ? 100 : 0);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
