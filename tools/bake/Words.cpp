#include "tools/bake/Words.h"

#include <QHash>

namespace Tessaryn::Oathvane::Baking {
namespace {

const TableWords allWords[] = {
    // Battle
    {.table = "Skill",
     .words = {{"name", "SkillName"},
               {"text", "SkillDesc"},
               {"icon", "SkillIcon"},
               {"scene", "Scene"},
               {"type", "SkillType"},
               {"cost", "costs"},
               {"quality", "Quality"},
               {"price", "Price"},
               {"aim", "SkillTargetType"},
               {"words", "CardType"},
               {"common", "IsCommon"},
               {"levels", "EffectLevelGroup"},
               {"tree", "TreeName"}},
     .usually = {{"Quality", "White"}},
     .canGrow = true},
    {.table = "EffectLevelGroup", .words = {{"does", "SkillEffectGroup"}}},
    {.table = "SkillEffectGroup",
     .words = {{"to", "TargetType"}, {"times", "Count"}, {"factor", "PercentValue"}},
     .usually = {{"Count", "1"}, {"BuffType", "Buff"}}},
    {.table = "Buff",
     .words = {{"name", "BuffName"},
               {"text", "BuffDesc"},
               {"kind", "BuffType"},
               {"looks", "BuffAnimation"},
               {"order", "Priority"}}},
    {.table = "Effect", .words = {{"to", "target"}}},
    {.table = "KeyWords", .words = {{"name", "Name"}, {"text", "Desc"}}},
    {.table = "UltimateSkill",
     .words = {{"name", "UltimateName"},
               {"text", "UltimateDesc"},
               {"icon", "UltimateImage"},
               {"type", "Type"},
               {"rage", "Rage"}}},
    {.table = "Role",
     .words = {{"name", "RoleName"},
               {"text", "RoleDesc"},
               {"rank", "NpcType"},
               {"looks", "BasicRole"},
               {"scene", "Scene"},
               {"quality", "NpcQuality"},
               {"leaning", "NPCInclination"},
               {"price", "Price"},
               {"grows", "RoleGrow"},
               {"deck", "TakeSkill"},
               {"unlocks", "CardDropInfo"},
               {"ultimate", "UltimateSkill"}}},
    {.table = "RoleGrow", .words = {{"hp", "HP"}, {"starts with", "InitBuffs"}}, .difficulty = "Difficulty"},
    {.table = "BasicRole", .words = {{"attacks", "AttackType"}}},
    {.table = "InitBuffs", .pairKey = "Buff", .pairValue = "Layer"},
    {.table = "CardDropInfo", .pairKey = "Level", .pairValue = "CardDrops"},
    {.table = "HolyRelic",
     .words = {{"name", "RelicName"},
               {"text", "RelicDes"},
               {"icon", "RelicIcon"},
               {"scene", "Scene"},
               {"quality", "Quality"},
               {"price", "RelicPriceGold"},
               {"uses", "LastCount"},
               {"days", "LastDay"},
               {"for", "ExclusiveRole"},
               {"on", "TargetType"},
               {"when", "TreeRunTimepoint"},
               {"tree", "TreeName"}},
     .usually = {{"LastCount", "-1"}, {"LastDay", "-1"}}},

    // Talents
    {.table = "Talent",
     .words = {{"name", "TalentName"},
               {"text", "TalentDesc"},
               {"icon", "ImageResource"},
               {"tree", "BelongedTree"},
               {"slot", "TreeNumber"},
               {"type", "Type"},
               {"role", "ConnectedRole"},
               {"after", "Condition"},
               {"known", "DefaultUnlock"},
               {"levels", "TalentGrow"}}},
    {.table = "TalentGrow",
     .words = {{"value", "EffectValue"},
               {"cost", "CostMoney"},
               {"card", "Skill"},
               {"mate", "TempMate"},
               {"buffs", "BuffPool"},
               {"relics", "GetHolyRelic"},
               {"replace", "SkillReplace"}}},
    {.table = "SkillReplace", .words = {{"card", "OrginSkill"}, {"by", "NewSkill"}, {"role", "Role"}}},

    // What a run costs and gives
    {.table = "Store",
     .words = {{"level", "Level"},
               {"offers", "AddCount"},
               {"refresh", "RefreshPrice"},
               {"next level", "LevelUpPrice"},
               {"kinds", "TypeWeight"},
               {"discounts", "DiscountWeight"},
               {"card quality", "SkillQualityWeight"},
               {"relic quality", "RelicQualityWeight"},
               {"cards", "AllSkill"},
               {"relics", "AllHolyRelic"}}},
    {.table = "TypeWeight", .pairKey = "Type", .pairValue = "Weight"},
    {.table = "DiscountWeight", .pairKey = "DiscountWeight", .pairValue = "Weight"},
    {.table = "SkillQualityWeight", .pairKey = "Quality", .pairValue = "Weight"},
    {.table = "RelicQualityWeight", .pairKey = "Quality", .pairValue = "Weight"},
    {.table = "AllSkill", .difficulty = "Difficulty"},
    {.table = "AllHolyRelic", .difficulty = "Difficulty"},
    {.table = "Pub",
     .words = {{"level", "PubLevel"},
               {"offers", "AddCount"},
               {"refresh", "RefreshCost"},
               {"next level", "LevelUPCost"},
               {"quality", "MateQuality"},
               {"mates", "AllMatePool"}}},
    {.table = "MateQuality", .pairKey = "Quality", .pairValue = "Weight"},
    {.table = "AllMatePool", .difficulty = "Difficulty"},
    {.table = "Experience", .difficulty = "Difficulty"},
    {.table = "Medal", .difficulty = "Difficulty"},
    {.table = "MainRoleLevel", .pairKey = "MainRole", .pairValue = "LevelExp"},

    // Campaign
    {.table = "EnemyGroup", .words = {{"enemies", "Enemy"}, {"partners", "Mate"}, {"awards", "QuestAwards"}}},
    {.table = "QuestAwards",
     .words = {{"money", "Money"},
               {"medals", "Medal"},
               {"for each left", "SwapMoney"},
               {"card chance", "CardDropProbability"},
               {"card quality", "CardQualityWeight"},
               {"cards", "AllCard"},
               {"relic quality", "HolyRelicQualityWeight"},
               {"relics", "AllHolyRelic"},
               {"mate chance", "MateDropProbability"},
               {"mate quality", "MateQualityWeight"},
               {"mates", "AllMate"}}},
    {.table = "CardQualityWeight", .pairKey = "Quality", .pairValue = "Weight"},
    {.table = "HolyRelicQualityWeight", .pairKey = "Quality", .pairValue = "Weight"},
    {.table = "MateQualityWeight", .pairKey = "Quality", .pairValue = "Weight"},
    {.table = "Map", .words = {{"name", "CityName"}, {"kind", "BuildingType"}, {"battles", "BattleFieldScene"}}},
    {.table = "Quest",
     .words = {{"name", "DefaultName"},
               {"text", "DefaultDesc"},
               {"level", "QuestLevel"},
               {"side", "Camp"},
               {"groups", "EnemyGroups"},
               {"at", "Map"},
               {"after", "PreQuest"},
               {"chosen", "ChooseQuestStory"},
               {"starts with", "StartBattleStory"},
               {"won", "EndBattleStory"}}},
    {.table = "StageConfig",
     .words = {{"day", "Dates"},
               {"quests", "QuestNumber"},
               {"levels", "Weights"},
               {"pool", "QuestGroup"},
               {"boss", "IsBoss"},
               {"ends chapter", "IsChapterEnd"}},
     .difficulty = "GameDifficulty"},
    {.table = "Weights", .pairKey = "Level", .pairValue = "Weight"},
    {.table = "EventCondition", .usually = {{"MoneyGreater", "-1"}, {"MoneyLesser", "-1"}}},

    // Help
    {.table = "GameHelp", .words = {{"title", "TitleName"}, {"pages", "NextTitle"}}},
    {.table = "NextTitle", .words = {{"title", "NextTitleName"}, {"text", "Description"}, {"picture", "ImageName"}}},
};

/// Where a field's pictures lie.
const QHash<QString, QString> atlases = {
    {"Skill.SkillIcon", "SkillIcon"},
    {"Skill.Scene", "CardScene"},
    {"Role.Scene", "CardScene"},
    {"HolyRelic.Scene", "CardScene"},
    {"UltimateSkill.UltimateImage", "RoleSkillIcon"},
    {"HolyRelic.RelicIcon", "RelicIcon"},
    {"Talent.ImageResource", "TalentIcon"},
};

}  // namespace

const TableWords& WordsOf(const QString& table) {
    static const QHash<QString, const TableWords*> byTable = [] {
        QHash<QString, const TableWords*> found;
        for (const TableWords& words : allWords) found[words.table] = &words;
        return found;
    }();
    static const TableWords none{.table = ""};
    return *byTable.value(table, &none);
}

QString AtlasOf(const QString& table, const QString& field) {
    return atlases.value(table + '.' + field);
}

}  // namespace Tessaryn::Oathvane::Baking
