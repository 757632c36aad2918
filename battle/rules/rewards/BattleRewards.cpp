#include "battle/rules/rewards/BattleRewards.h"

#include <algorithm>

#include "battle/rules/relics/HolyRelicDataService.h"
#include "run/Run.h"
#include "run/chance/RandomService.h"
#include "run/events/RelicEvents.h"
#include "run/profile/StatisticsService.h"
#include "tables/BG_EnemyGroup.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using Project::Services::StatisticsService;

namespace {

constexpr int AllForce = 200;

}  // namespace

BattleRewards::BattleRewards(SettlementService& settlementService, ItemService& itemService,
                             HolyRelicDataService& holyRelicDataService, CultivateService& cultivateService,
                             EventBus& events)
    : settlementService(settlementService),
      itemService(itemService),
      holyRelicDataService(holyRelicDataService),
      cultivateService(cultivateService),
      events(events) {}

void BattleRewards::Open() {
    const BG_Quest* quest = Run::Stage().f_CurQuest();
    if (quest) StatisticsService::RecordAccomplishQuest(quest->f_QuestLevel(), Camp::Null);

    const BG_EnemyGroup* group = BG_EnemyGroup::GetEntity(Run::Stage().f_CurStage());
    if (!group || group->f_QuestAwards().isEmpty())
        return LogError(QStringLiteral("the battle that was won has no awards"));
    const BG_QuestAwards& awards = *group->f_QuestAwards().first();
    abandonPrice =
        awards.f_SwapMoney() + int(cultivateService.GetTalentEffect(TalentType::AbandonBattleAward_ExtraMoney));
    PayGold(awards, quest);

    constexpr int offered = 3;
    cards = settlementService.GetCards(awards);
    mate = settlementService.GetMate(awards);
    relics = settlementService.GetHolyRelics(awards);
    if (cards.size() == offered) kinds += CardType::Skill;
    if (mate) kinds += CardType::Mate;
    if (relics.size() == offered) kinds += CardType::HolyRelic;
}

void BattleRewards::PayGold(const BG_QuestAwards& awards, const BG_Quest* quest) {
    const int least = int(awards.f_Money().x), most = int(awards.f_Money().y);
    if (least < 1 || most < least) return LogError(QStringLiteral("奖励金币配置错误！"));
    gold = least == most ? least : RandomService::GetRandomByType(RandomType::TaskAcquisitionGold, least, most);
    if (quest && quest->f_QuestLevel() == Run::BossQuest && cultivateService.HasTalent(TalentType::Boss_ExtraMoney))
        gold += int(Run::BasicData().f_Skill().size());
    gold += int(cultivateService.GetTalentEffect(TalentType::Battle_ExtraMoney)) + holyRelicDataService.GoldCorrection;
    GetMoney(gold);
}

void BattleRewards::GetMoney(int amount) {
    StatisticsService::RecordValueOnGetItem(StatisticsType::GotGold, amount);
    Run::BasicData().f_Money(Run::BasicData().f_Money() + amount);
}

bool BattleRewards::Decide(CardType kind, Decision decision) {
    if (!kinds.contains(kind) || GetDecision(kind) != Decision::Open) return false;
    decisions[kind] = decision;
    return true;
}

bool BattleRewards::TakeCard(BG_Skill& card) {
    if (!Decide(CardType::Skill, Decision::Taken)) return true;
    takenCard = &card;
    if (Run::Stage().f_CurQuest()) StatisticsService::RecordOnGotItemByQuest(StatisticsType::GotSkill, card.Id());
    return itemService.GetSkillItem(card);
}

bool BattleRewards::TakeMate() {
    if (!Decide(CardType::Mate, Decision::Taken)) return true;
    matesBefore = Run::Player().f_Mates();
    StatisticsService::RecordOnGotItemByQuest(StatisticsType::GotMate, mate->Id());
    return itemService.GetMateItem(*mate);
}

bool BattleRewards::TakeRelic(BG_HolyRelic& relic) {
    if (!Decide(CardType::HolyRelic, Decision::Taken)) return true;
    takenRelic = &relic;
    if (Run::IsRelicStripFull()) return false;
    if (Run::Stage().f_CurQuest()) StatisticsService::RecordOnGotItemByQuest(StatisticsType::GotRelic, relic.Id());
    events.Publish(Project::Events::GetHolyRelicEvent{&relic});
    return true;
}

void BattleRewards::Abandon(CardType kind) {
    if (Decide(kind, Decision::Left)) GetMoney(abandonPrice);
}

void BattleRewards::Withdraw(CardType kind) {
    kinds.removeOne(kind);
    decisions.remove(kind);
}

bool BattleRewards::IsDecided() const {
    return std::none_of(kinds.begin(), kinds.end(),
                        [this](CardType kind) { return GetDecision(kind) == Decision::Open; });
}

BG_Role* BattleRewards::GetGainedMate() const {
    if (GetDecision(CardType::Mate) != Decision::Taken) return nullptr;
    const auto mates = Run::Player().f_Mates();
    const bool hasCome =
        std::any_of(mates.begin(), mates.end(), [this](BG_Mates* one) { return !matesBefore.contains(one); });
    return hasCome ? mate : nullptr;
}

BG_HolyRelic* BattleRewards::GetGainedRelic() const {
    return Run::Player().f_GainedHolyRelic().contains(takenRelic) ? takenRelic : nullptr;
}

void BattleRewards::GetForce(Camp camp, int amount) {
    BG_Stage& stage = Run::Stage();
    const bool isEngland = camp == Camp::England;
    const int force = std::clamp((isEngland ? stage.f_EnglandForce() : stage.f_FranceForce()) + amount, 0, AllForce);
    stage.f_EnglandForce(isEngland ? force : AllForce - force);
    stage.f_FranceForce(isEngland ? AllForce - force : force);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
