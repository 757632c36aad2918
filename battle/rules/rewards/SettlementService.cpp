#include "battle/rules/rewards/SettlementService.h"

#include "run/Run.h"
#include "run/chance/Choices.h"
#include "tables/BG_CardDropInfo.h"
#include "tables/BG_CardQualityWeight.h"
#include "tables/BG_HolyRelicQualityWeight.h"
#include "tables/BG_MateQualityWeight.h"
#include "tables/BG_Role.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using Project::Services::DrawByWeight;
using Project::Services::Shuffle;

namespace {

constexpr int Offered = 3;

NpcQuality QualityOf(const BG_Role& role) {
    return role.f_NpcQuality();
}
template <class Row>
NpcQuality QualityOf(const Row& row) {
    return row.f_Quality();
}

/// The rows of one quality, drawn by weight; of another one while there are none.
template <class Row, class Weight>
QList<Row*> OfOneQuality(const QList<Row*>& rows, QList<Weight*> weights) {
    while (!weights.isEmpty()) {
        const int drawn = DrawByWeight(RandomType::Task, weights, [](const Weight* one) { return one->f_Weight(); });
        if (drawn < 0) break;
        const NpcQuality quality = weights.takeAt(drawn)->f_Quality();
        QList<Row*> alike;
        for (Row* row : rows)
            if (QualityOf(*row) == quality) alike += row;
        if (!alike.isEmpty()) return alike;
    }
    return {};
}

template <class Row, class Weight>
QList<Row*> DrawThree(QList<Row*> rows, const QList<Weight*>& weights, const QString& problem) {
    QList<Row*> result;
    while (result.size() < Offered) {
        QList<Row*> candidates = OfOneQuality(rows, weights);
        if (candidates.isEmpty()) {
            LogInfo(problem);
            break;
        }
        Shuffle(RandomType::Task, candidates, 1);
        result += candidates.first();
        rows.removeOne(candidates.first());
    }
    return result;
}

}  // namespace

BG_Role* SettlementService::GetMate(const BG_QuestAwards& awards) const {
    const auto draw = [](int max) { return RandomService::GetRandomByType(RandomType::TaskAcquisitionGold, 0, max); };
    if (draw(100) >= awards.f_MateDropProbability()) return nullptr;
    const QList<BG_Role*> candidates = OfOneQuality(awards.f_AllMate(), awards.f_MateQualityWeight());
    if (candidates.isEmpty()) {
        LogInfo(QStringLiteral("伙伴奖励配置有误！请检查配置。"));
        return nullptr;
    }
    return candidates[draw(int(candidates.size()))];
}

QList<BG_Skill*> SettlementService::GetCards(const BG_QuestAwards& awards) const {
    if (RandomService::GetRandomByType(RandomType::TaskAcquisitionSkill, 0, 100) >= awards.f_CardDropProbability())
        return {};
    const BG_BasicData& data = Run::BasicData();
    const auto levels = data.f_MainRole()->f_CardDropInfo();
    if (levels.isEmpty()) {
        LogInfo(data.f_MainRole()->f_name() + QStringLiteral("的技能掉落没有配置"));
        return {};
    }
    QList<BG_Skill*> unlocked;
    for (const BG_CardDropInfo* level : levels)
        if (level->f_Level() <= data.f_Level()) unlocked += level->f_CardDrops();
    QList<BG_Skill*> cards = awards.f_AllCard();
    erase_if(cards, [&](BG_Skill* card) { return !card->f_IsCommon() && !unlocked.contains(card); });
    return DrawThree(cards, awards.f_CardQualityWeight(), QStringLiteral("技能奖励配置有误！请检查配置。"));
}

QList<BG_HolyRelic*> SettlementService::GetHolyRelics(const BG_QuestAwards& awards) const {
    // Whoever finds cards finds relics, and now and then also somebody else.
    if (RandomService::GetRandomByType(RandomType::Task, 0, 100) > awards.f_CardDropProbability()) return {};
    const QList<BG_HolyRelic*> gained = Run::Player().f_GainedHolyRelic();
    BG_Role* mainRole = Run::BasicData().f_MainRole();
    QList<BG_HolyRelic*> relics = awards.f_AllHolyRelic();
    erase_if(relics, [&](BG_HolyRelic* relic) {
        const QList<BG_Role*> owners = relic->f_ExclusiveRole();
        return gained.contains(relic) || !(owners.isEmpty() || owners.contains(mainRole));
    });
    return DrawThree(relics, awards.f_HolyRelicQualityWeight(), QStringLiteral("圣遗物奖励配置有误！请检查配置。"));
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
