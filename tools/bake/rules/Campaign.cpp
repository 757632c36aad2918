#include "tables/BG_CampVisitConfig.h"
#include "tables/BG_Experience.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_MainRoleLevel.h"
#include "tables/BG_Medal.h"
#include "tables/BG_Role.h"
#include "tools/bake/rules/Rules.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;

template <class Award>
void CheckAwards(Findings& wrong, const BG_GameConfig& config, const QList<Award*>& awards, const char* name) {
    QList<GameDifficulty> found;
    for (const Award* award : awards) {
        found.append(award->f_Difficulty());
        if (award->f_Multiple() <= 0) wrong(*award, "multiplies by more than 0");
    }
    std::sort(found.begin(), found.end());
    if (found != QList{GameDifficulty::Easy, GameDifficulty::Normal, GameDifficulty::Hard})
        wrong(config, QString("needs one %1 row for each difficulty").arg(name));
}

// C63
void RunsPayExperienceAndMedals(Findings& wrong) {
    const BG_GameConfig* config = BG_GameConfig::FindEntity();
    if (!config) return;
    CheckAwards(wrong, *config, config->f_Experience(), "Experience");
    CheckAwards(wrong, *config, config->f_Medal(), "Medal");

    const auto curves = config->f_MainRoleLevel();
    for (const BG_Role* role : BG_Role::FindEntities([](BG_Role& r) { return r.f_NpcType() == NpcTypes::MainRole; }))
        if (std::count_if(curves.begin(), curves.end(), [&](auto* curve) { return curve->f_MainRole() == role; }) != 1)
            wrong(*role, "needs one MainRoleLevel row");
    for (const BG_MainRoleLevel* curve : curves)
        for (int level = 0; !curve->f_LevelExp() || level < curve->f_LevelExp()->Count(); ++level)
            if (!curve->f_LevelExp() || !curve->f_LevelExp()->Contains(level)) {
                wrong(*curve, QString("LevelExp lacks level %1: it goes from 0 without a gap").arg(level));
                break;
            }
}

// C75
void EventsAreCountedForTenDays(Findings& wrong) {
    const BG_GameConfig* config = BG_GameConfig::FindEntity();
    if (!config) return;
    const IntList counts = config->f_EventGenerate() ? *config->f_EventGenerate() : IntList();
    if (counts.size() < 10) wrong(*config, "EventGenerate needs at least ten numbers");
    for (int count : counts)
        if (count < 0) wrong(*config, "EventGenerate holds no number below 0");
}

// C79
void EveryVisitorHasItsDays(Findings& wrong) {
    QList<CampType> found;
    for (const BG_CampVisitConfig* visitor : BG_CampVisitConfig::FindEntities()) found.append(visitor->f_Who());
    std::sort(found.begin(), found.end());
    if (found != QList{CampType::Doctor, CampType::Mercenary, CampType::Trader, CampType::Tutor, CampType::Clerk})
        wrong("CampVisitConfig needs one row each for Doctor, Mercenary, Trader, Tutor and Clerk, and no other");
}

}  // namespace

const std::vector<Rule> campaignRules = {
    {63, RunsPayExperienceAndMedals},
    {75, EventsAreCountedForTenDays},
    {79, EveryVisitorHasItsDays},
};

}  // namespace Tessaryn::Oathvane::Baking
