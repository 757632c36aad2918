#include "run/days/GameDataService.h"

#include "run/Run.h"
#include "run/chance/Choices.h"
#include "run/days/Chapters.h"
#include "tables/BG_QuestLocalzation.h"
#include "tables/BG_Weights.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

using Battlefield::Services::RandomService;
using World::Components::StageInfoComponent;
namespace Run = Battlefield::Run;

StageInfoComponent* GameDataService::GetQuestInfo() {
    if (Run::Stage().f_MapRefreshCompleted() && questsInfo) {
        questsInfo->EventInfo.clear();
        return &*questsInfo;
    }
    if (!questsInfo) questsInfo.emplace();

    QList<MapInfo> maps = GetMaps();
    GetActiveQuest();
    if (maps.isEmpty() || quests.isEmpty()) {
        LogError(QStringLiteral("没有配置地图或关卡"));
        return nullptr;
    }
    QuestGenerate(maps);
    for (const auto& quest : questsInfo->QuestInfo) LogInfo(QStringLiteral("MapID：%1").arg(quest.Map->f_ID()));
    questsInfo->EventInfo = randomEventService.GetEvents(maps);
    LogInfo(QStringLiteral("生成了%1个事件").arg(questsInfo->EventInfo.size()));
    LogInfo(QStringLiteral("生成了%1个关卡").arg(questsInfo->QuestInfo.size()));
    return &*questsInfo;
}

QList<MapInfo> GameDataService::GetMaps() {
    QList<MapInfo> maps;
    for (BG_Map* map : BG_Map::FindEntities())
        if (map->f_BuildingType() != BuildingType::Camp) maps.append(MapInfo(map));
    return maps;
}

/// The quests of the day whose conditions hold, and which are of the run's side.
QList<BG_Quest*> GameDataService::GetOpenQuests(const BG_StageConfig& day) const {
    const BG_Stage& stage = Run::Stage();
    const QList<BG_Quest*> completed = stage.f_CompletedQuest();
    const QList<BG_Story*> stories = Run::Player().f_PlayerSucceedStory();
    Camp side = stage.f_ChooseCamp();
    if (day.f_IsBoss())
        side = stage.f_EnglandForce() > stage.f_FranceForce()   ? Camp::England
               : stage.f_EnglandForce() < stage.f_FranceForce() ? Camp::France
                                                                : Camp::Null;
    QList<BG_Quest*> group = day.f_QuestGroup();
    erase_if(group, [&](const BG_Quest* quest) {
        return quest->f_Camp() != side || !ContainsItem(completed, quest->f_PreQuest(), true) ||
               !ContainsItem(stories, quest->f_PreStory(), true) ||
               !ContainsItem(completed, quest->f_PreQuest2(), false);
    });
    return group;
}

void GameDataService::GetActiveQuest() {
    quests.clear();
    const int date = Run::BasicData().f_Date();
    const QString difficulty = ToText(Run::System().f_DefaultDifficulty());
    const BG_StageConfig* day = Run::DayAt(date);
    if (!day) return LogError(QStringLiteral("干得漂亮！！第%1天%2难度关卡未配置！").arg(date).arg(difficulty));

    QList<BG_Quest*> group = GetOpenQuests(*day);
    while (!group.isEmpty() && quests.size() < day->f_QuestNumber() && !day->f_Weights().isEmpty()) {
        BG_Quest* quest = ChooseQuest(*day, group);
        if (!quest)
            return LogError(QStringLiteral("第%1天%2难度任务配置有问题！自己检查一下，我也不知道具体哪儿有问题！")
                                .arg(date)
                                .arg(difficulty));
        quests += quest;
        group.removeOne(quest);
    }
    if (quests.size() < day->f_QuestNumber())
        LogError(QStringLiteral("啊哦！第%1天%2难度任务配置数量好像不够哦！").arg(date).arg(difficulty));
}

/// Draws a level for one place of the day, again while nothing of that level is left.
BG_Quest* GameDataService::ChooseQuest(const BG_StageConfig& day, const QList<BG_Quest*>& group) const {
    QList<LevelWeightInfo> levels;
    for (const BG_Weights* weight : day.f_Weights()) levels.append({weight->f_Level(), weight->f_Weight()});
    while (!levels.isEmpty()) {
        const int level = GetLevel(levels);
        if (level == 0) break;
        QList<BG_Quest*> candidates = group;
        erase_if(candidates, [&](const BG_Quest* quest) { return quest->f_QuestLevel() != level; });
        if (candidates.isEmpty()) continue;
        Shuffle(RandomType::Task, candidates, 1);
        return candidates.first();
    }
    return nullptr;
}

/// Takes the drawn level out of the list. 0: none of what is left can be drawn.
int GameDataService::GetLevel(QList<LevelWeightInfo>& infos) {
    const int drawn = DrawByWeight(RandomType::Task, infos, [](const LevelWeightInfo& info) { return info.Weight; });
    return drawn < 0 ? 0 : infos.takeAt(drawn).Level;
}

void GameDataService::QuestGenerate(QList<MapInfo>& maps) {
    questsInfo->QuestInfo.clear();
    for (BG_Quest* quest : quests) {
        const QList<BG_EnemyGroup*> groups = quest->f_EnemyGroups();
        BG_EnemyGroup* enemies = nullptr;
        if (groups.isEmpty())
            LogError(QStringLiteral("任务没有配置敌人"));
        else
            enemies = RandomService::OneOf(RandomType::Task, groups);

        QList<MapInfo> candidates = PlacesForContent(maps);
        const QList<BG_Map*> allowed = quest->f_Map();
        if (allowed.isEmpty())
            LogInfo((quest->f_Name() ? quest->f_Name()->Name() : quest->Name()) + QStringLiteral("没有配置地图"));
        else
            erase_if(candidates, [&](const MapInfo& place) { return !allowed.contains(place.map); });
        if (candidates.isEmpty()) {
            LogError(QStringLiteral("配置出现严重问题,整个地图没有一个满足条件的点,取地图中第一个点"));
            if (maps.isEmpty()) continue;
        }
        const MapInfo place = candidates.isEmpty() ? maps.first() : RandomService::OneOf(RandomType::Task, candidates);
        maps.removeOne(place);
        questsInfo->QuestInfo.append({quest, place.map, enemies});
    }
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
