#include "run/camp/CampService.h"

#include <map>

#include "engine/kernel/Random.h"
#include "run/Run.h"
#include "run/days/Chapters.h"
#include "tables/BG_CampVisitConfig.h"
#include "tables/BG_CampVisitInfo.h"

namespace Tessaryn::Oathvane::Game::Project::Services {
namespace {

/// One visitor while the plan is made: how likely it comes, and how many days it still stays away.
class Visitor {
public:
    explicit Visitor(const BG_CampVisitConfig& config) : config(config), probability(config.f_AppearPro()) {}

    CampType Who() const { return config.f_Who(); }
    void Visit() {
        waiting = config.f_IntervalDay();
        probability = config.f_AppearPro();
    }
    bool Comes(int day, bool isBossDay) {
        if (isBossDay && config.f_AppearByBoss()) return true;
        if (day < config.f_FirstLimit()) return false;
        if (waiting > 0) {
            --waiting;
            return false;
        }
        if (GeneralRandom().Unit() < probability) return true;
        probability += config.f_ProbabilityUp();
        return false;
    }

private:
    const BG_CampVisitConfig& config;
    float probability;
    int waiting = 0;
};

/// The first days make the player acquainted with the camp.
const std::map<int, QList<CampType>> introductions = {
    {2, {CampType::Trader}},
    {3, {CampType::Mercenary, CampType::Clerk}},
    {4, {CampType::Tutor, CampType::Doctor, CampType::Clerk}},
};

}  // namespace

void CampService::GetVisitData(int totalDay) {
    std::vector<Visitor> visitors;
    for (const BG_CampVisitConfig* config : BG_CampVisitConfig::FindEntities()) visitors.emplace_back(*config);

    for (int day = 1; day <= totalDay; ++day) {
        QList<CampType> coming;
        const auto introduced = introductions.find(day);
        if (introduced != introductions.end()) coming = introduced->second;
        const bool isBossDay = isBoss(day);
        for (Visitor& visitor : visitors) {
            const bool comes =
                introduced != introductions.end() ? coming.contains(visitor.Who()) : visitor.Comes(day, isBossDay);
            if (!comes) continue;
            visitor.Visit();
            if (!coming.contains(visitor.Who())) coming += visitor.Who();
        }
        if (coming.isEmpty()) continue;
        BG_CampVisitInfo& plan = BG_CampVisitInfo::NewEntity(Battlefield::Run::Player());
        plan.f_Date(day);
        plan.f_WhoVisit(coming);
    }
}

QList<CampType> CampService::VisitorsOn(int day) {
    for (const BG_CampVisitInfo* visit : Battlefield::Run::Player().f_CampVisitInfo())
        if (visit->f_Date() == day) return visit->f_WhoVisit();
    return {};
}

bool CampService::isBoss(int day) {
    const BG_StageConfig* config = Battlefield::Run::DayAt(day);
    return config && config->f_IsBoss();
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
