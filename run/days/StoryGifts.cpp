#include "run/days/StoryGifts.h"

#include "run/Run.h"
#include "run/events/RelicEvents.h"
#include "run/profile/StatisticsService.h"
#include "tables/BG_StoryAward.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

using Events::AwardInfo;
using Events::AwardType;
namespace Run = Battlefield::Run;

namespace {

/// None when there is no such row, or no id.
template <class Row>
const Row* RowOf(const QString& id) {
    const auto known = BGId::FromText(id);
    const Row* row = known ? Row::GetEntity(*known) : nullptr;
    if (!row && !id.isEmpty()) LogError(QStringLiteral("a story gives something that there isn't: ") + id);
    return row;
}

}  // namespace

QList<AwardInfo> StoryGifts::Of(const QString& awardId, const QString& choiceId) {
    QList<AwardInfo> gifts;
    if (const auto* award = RowOf<BG_StoryAward>(awardId)) {
        const auto addMate = [&gifts](BG_Role* role) {
            if (role && !Run::IsMate(role)) gifts += {.type = AwardType::Mate, .role = role};
        };
        if (award->f_MoneyAdd() != 0) gifts += {.type = AwardType::Money, .amount = award->f_MoneyAdd()};
        if (award->f_HpAdd() != 0) gifts += {.type = AwardType::Hp, .amount = award->f_HpAdd()};
        addMate(award->f_Mate());
        if (award->f_HolyRelic() && !Run::Player().f_GainedHolyRelic().contains(award->f_HolyRelic()))
            gifts += {.type = AwardType::HolyRelic, .relic = award->f_HolyRelic()};
        if (!award->f_Skills().isEmpty()) gifts += {.type = AwardType::Skill, .skills = award->f_Skills()};
        if (award->f_CampForceAdd() != 0)
            gifts += {.type = award->f_Camp() == Camp::England ? AwardType::CampEngland : AwardType::CampFrance,
                      .amount = award->f_CampForceAdd()};
        addMate(award->f_StoryMate());
    }
    if (const auto* choice = RowOf<BG_OptionalAward>(choiceId))
        if (auto drawn = StoryRules().GetOptionalResult(*choice); !drawn.isEmpty())
            gifts += {.type = AwardType::OptionalChoose, .choices = std::move(drawn)};
    return gifts;
}

AwardInfo StoryGifts::Of(const OptionalAward& chosen) {
    if (auto* role = chosen.As<BG_Role>()) return {.type = AwardType::Mate, .role = role};
    if (auto* relic = chosen.As<BG_HolyRelic>()) return {.type = AwardType::HolyRelic, .relic = relic};
    return {.type = AwardType::Skill, .skills = {chosen.As<BG_Skill>()}};
}

bool StoryGifts::Grant(const AwardInfo& gift) {
    BG_BasicData& leader = Run::BasicData();
    BG_Stage& stage = Run::Stage();
    switch (gift.type) {
        case AwardType::Money:
            leader.f_Money(leader.f_Money() + gift.amount);
            StatisticsService::RecordValueOnGetItem(StatisticsType::GotGold, gift.amount);
            break;
        case AwardType::Hp:
            leader.f_CurHp(Run::HitPointsAfter(gift.amount, leader.f_CurHp(), leader.f_MaxHp()));
            for (BG_Mates* mate : Run::Player().f_Mates())
                mate->f_CurHP(Run::HitPointsAfter(gift.amount, mate->f_CurHP(), mate->f_MaxHp()));
            break;
        case AwardType::Mate:
        case AwardType::StoryMate:
            return items.GetMateItem(*gift.role);
        case AwardType::Skill:
            for (BG_Skill* skill : gift.skills) items.GetSkillItem(*skill);
            break;
        case AwardType::HolyRelic:
            if (Run::IsRelicStripFull()) return false;
            events.Publish(Events::GetHolyRelicEvent{gift.relic});
            break;
        case AwardType::CampEngland:
            stage.f_EnglandForce(stage.f_EnglandForce() + gift.amount);
            break;
        case AwardType::CampFrance:
            stage.f_FranceForce(stage.f_FranceForce() + gift.amount);
            break;
        case AwardType::OptionalChoose:
            break;
    }
    return true;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
