#include "run/team/StatusService.h"

#include "engine/kernel/Log.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_Mates.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

BG_Player* StatusService::playerData() const {
    if (BG_Player* run = BG_Player::FindEntity()) return run;
    LogError(QStringLiteral("无存档时调用了StatusService！"));
    return nullptr;
}

BG_BasicData* StatusService::basicData() const {
    const BG_Player* run = BG_Player::FindEntity();
    const auto data = run ? run->f_BasicData() : QList<BG_BasicData*>();
    if (!data.isEmpty()) return data.first();
    LogError(QStringLiteral("无存档时调用了StatusService！"));
    return nullptr;
}

QString StatusService::GetMoney() const {
    const BG_BasicData* data = basicData();
    return QString::number(data ? data->f_Money() : 0);
}

QString StatusService::GetDiamond() const {
    return QString::number(systemData().f_MedalNum());
}

std::vector<RoleInfo> StatusService::GetRoles() const {
    std::vector<RoleInfo> roles(4);
    const BG_BasicData* data = basicData();
    if (!data) return roles;
    roles[0] = {data->f_MainRole(), data->f_MaxHp(), data->f_CurHp()};
    const auto mates = playerData()->f_Mates();
    for (int position = 2; position <= 4; ++position)
        for (const BG_Mates* mate : mates) {
            if (mate->f_Position() != position) continue;
            if (mate->f_MatesStatus() == MatesStatus::GoToBattle)
                roles[position - 1] = {mate->f_Role(), mate->f_MaxHp(), mate->f_CurHP()};
            break;
        }
    return roles;
}

std::vector<RelicInfo> StatusService::GetRelicInfo() const {
    std::vector<RelicInfo> relics;
    if (const BG_Player* run = playerData())
        for (const BG_ActiveHolyRelic* active : run->f_ActiveHolyRelic()) {
            RelicInfo info;
            info.Relic = active->f_Relic();
            info.LastCount = active->f_Layer();
            relics.push_back(info);
        }
    return relics;
}

int StatusService::GetRelicLimit() const {
    const BG_BasicData* data = basicData();
    return data ? data->f_RelicLimit() : 0;
}

int StatusService::GetDate() const {
    const BG_BasicData* data = basicData();
    return data ? data->f_Date() : 0;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
