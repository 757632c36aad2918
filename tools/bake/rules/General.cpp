#include <QFile>

#include <numeric>
#include "engine/database/FieldAccess.h"

#include "tables/BG_ActionTemplate.h"
#include "tables/BG_Animation.h"
#include "tables/BG_AnimationSpeed.h"
#include "tables/BG_Doctor.h"
#include "tables/BG_Elite.h"
#include "tables/BG_GameConfig.h"
#include "tables/BG_GameHelp.h"
#include "tables/BG_GameHelpSingleFlag.h"
#include "tables/BG_LoadingLocalization.h"
#include "tables/BG_OptionalAward.h"
#include "tables/BG_Pub.h"
#include "tables/BG_QuestGenerate.h"
#include "tables/BG_RealActionGroups.h"
#include "tables/BG_RoleGrow.h"
#include "tables/BG_Settings.h"
#include "tables/BG_SkillConfig.h"
#include "tables/BG_Statistics.h"
#include "tables/BG_Store.h"
#include "tables/BG_SystemData.h"
#include "tables/BG_TalkList.h"
#include "tables/BG_UltimateConfig.h"
#include "tables/NamedRows.h"
#include "tables/schema/NamedRowsFile.h"
#include "tools/bake/rules/Rules.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;

// C1. References are followed while rows are read; here is what no reading can see.
void RowsInsideOthersHaveAnOwner(Findings& wrong) {
    for (Table& table : GameDatabase().Tables())
        if (table.Info().kind == TableKind::Nested)
            for (const Row* row : table.Rows())
                if (!table.Owner(*row)) wrong(*row, "stands inside no other row");
}

// C3. The list grows by `bake --give-out`, with every build that players get. A row that is gone is marked there.
void RowsGivenOutAreStillThere(Findings& wrong) {
    QFile list(wrong.folder + "/given-out.txt");
    if (!list.open(QFile::ReadOnly)) return wrong("content/given-out.txt can't be read");
    for (int line = 1; !list.atEnd(); ++line) {
        const QStringList words = QString::fromUtf8(list.readLine()).trimmed().split('\t');
        if (words.size() < 3 || words[0].startsWith('#') || words.value(3) == u"withdrawn") continue;
        const Table* table = GameDatabase().Find(words[0]);
        const auto id = BGId::FromText(words[1]);
        if (!table || !id || !table->Find(*id))
            wrong.At({"given-out.txt", line},
                     QString("%1 %2 was given out and is gone: bring its key back, or mark the line \"withdrawn\"")
                         .arg(words[0], words[2]));
    }
}

// C4
void EnumerationsHoldMembers(Findings& wrong) {
    for (const auto& written : wrong.schema.tables) {
        const Table& table = *GameDatabase().Find(written.name);
        for (int i = 0; i < written.fields.size(); ++i) {
            const FieldInfo& field = table.Info().fields[i];
            if (field.kind != FieldKind::Enum || written.fields[i].note.startsWith("unread")) continue;
            for (const Row* row : table.Rows()) {
                const char* member = field.enumeration->NameOf(MemberIn(*row, field));
                if (!member || member == QLatin1String("Count")) wrong(*row, QString("%1 must be set").arg(field.name));
            }
        }
    }
}

// C5
void OnlyTheProfileShips(Findings& wrong) {
    for (const Table& table : GameDatabase().Tables()) {
        const QString name = QString::fromLatin1(table.Info().name);
        if (!table.Info().isSaved || name == u"GameHelpSingleFlag") continue;
        const bool ships = name == u"SystemData" || name == u"Statistics" || name == u"Settings";
        if (table.Count() != ships)
            wrong(QString("%1 must have %2 row, not %3").arg(name, ships ? "one" : "no").arg(table.Count()));
    }
    const BG_SystemData* profile = BG_SystemData::FindEntity();
    if (!profile) return;
    if (profile->f_DefaultDifficulty() != GameDifficulty::Easy) wrong(*profile, "must start on Easy");
    if (profile->f_MaxDifficulty() != GameDifficulty::Hard) wrong(*profile, "must be free to play up to Hard");
    if (profile->f_MainRolePool().isEmpty()) wrong(*profile, "needs a main role in MainRolePool");
    if (profile->f_IsLogin()) wrong(*profile, "must not be logged in");
    for (const BG_Settings* settings : profile->f_Settings())
        for (float volume : {settings->f_MusicVolume(), settings->f_SoundVolume()})
            if (volume <= 0 || volume > 1) wrong(*settings, "volumes must lie above 0 and at most at 1");
    for (const BG_GameHelpSingleFlag* prompt : profile->f_GameHelpSingleFlag())
        if (prompt->f_GameHelpOpenFlag()) wrong(*prompt, "must not have been shown yet");
}

// C6
void CodeFindsItsRows(Findings& wrong) {
    for (const RowName& name : ReadNamedRows(wrong.folder + "/named-rows.yaml"))
        if (!GameDatabase().Find(name.table)->Find(name.id))
            wrong.At({"named-rows.yaml", name.line}, QString("the content has no %1 \"%2\"").arg(name.table, name.key));

    const auto needsRow = [&](const Table& table) {
        if (table.Count() == 0) wrong(QString("%1 needs a first row").arg(table.Info().name));
    };
    for (const Table* table : {&BG_GameConfig::OwnTable(), &BG_Doctor::OwnTable(), &BG_Store::OwnTable(),
                               &BG_Pub::OwnTable(), &BG_GameHelp::OwnTable(), &BG_Animation::OwnTable(),
                               &BG_AnimationSpeed::OwnTable(), &BG_LoadingLocalization::OwnTable()})
        needsRow(*table);
    if (const BG_GameConfig* config = BG_GameConfig::FindEntity()) {
        if (config->f_SkillConfig().size() != 1) wrong(*config, "needs one SkillConfig");
        if (config->f_UltimateConfig().size() != 1) wrong(*config, "needs one UltimateConfig");
        const auto generate = config->f_QuestGenerate();
        if (generate.size() != 1 || generate[0]->f_Elite().size() != 1)
            wrong(*config, "needs one QuestGenerate with one Elite");
    }
    if (const BG_Doctor* doctor = BG_Doctor::FindEntity())
        if (doctor->f_CureCount() < 1) wrong(*doctor, "must cure at least once in a run (CureCount)");
    if (const BG_AnimationSpeed* speed = BG_AnimationSpeed::FindEntity())
        for (int distance = 1; distance <= 7; ++distance)
            if (!speed->f_moveTime() || !speed->f_moveTime()->Contains(distance))
                wrong(*speed, QString("moveTime lacks the key %1").arg(distance));

    if (const BG_Role* role = BG_Role::GetEntity(RoleRows::DefaultRole)) {
        if (role->f_name() != role->Id().Text()) wrong(*role, "must be called by its id");
        const auto grows = role->f_RoleGrow();
        bool isComplete = !grows.isEmpty() && grows[0]->f_ActionGroups2().size() == 3;
        for (const auto* group : isComplete ? grows[0]->f_ActionGroups2() : QList<BG_RealActionGroups*>())
            isComplete = isComplete && group->f_Actions() && !group->f_Actions()->f_Skills().isEmpty();
        if (!isComplete) wrong(*role, "needs three action groups with a skill each");
    }
    if (const BG_Role* mate = BG_Role::GetEntity(RoleRows::TutorialMate))
        if (mate->f_NpcQuality() != NpcQuality::Blue || mate->f_Price() <= 0)
            wrong(*mate, "is the first mate that is hired: it must be Blue, with a price");
    if (const BG_Skill* card = BG_Skill::GetEntity(SkillRows::TutorialSkill))
        if (card->f_Quality() < NpcQuality::White || card->f_Price() <= 0)
            wrong(*card, "is the first card that is bought: it needs a quality and a price");

    for (const char* title :
         {"Doctor_welcome", "Mercenary_welcome", "Mercenary_employfinished", "Mercenary_extensionfinished",
          "Businessman_welcome", "Businessman_buyfinished", "Drillmaster_welcome", "Drillmaster_drillfinished",
          "Drillmaster_forgetfinished", "Clerk_welcome", "Clerk_bye"}) {
        const auto talks = BG_TalkList::FindEntities([&](const BG_TalkList& talk) { return talk.f_Title() == title; });
        if (talks.size() != 1) wrong(QString("TalkList needs one row for the talk \"%1\"").arg(title));
    }
}

// C8
void WeightsCanBeDrawn(Findings& wrong) {
    for (Table& table : GameDatabase().Tables()) {
        const FieldInfo* weight = table.Info().Find(u"Weight");
        if (!weight || weight->kind != FieldKind::Int || table.Info().isSaved) continue;
        QHash<const Row*, std::int64_t> sums;
        for (const Row* row : table.Rows()) {
            if (ValueIn<int>(*row, *weight) < 0) wrong(*row, "a weight must be 0 or more");
            sums[table.Info().kind == TableKind::Nested ? table.Owner(*row) : nullptr] += ValueIn<int>(*row, *weight);
        }
        for (auto sum = sums.begin(); sum != sums.end(); ++sum)
            if (sum.key() && (*sum <= 0 || *sum >= std::int64_t{1} << 31))
                wrong(*sum.key(),
                      QString("nothing can be drawn: the weights of %1 add up to %2").arg(table.Info().name).arg(*sum));
    }
    for (const BG_OptionalAward* award : BG_OptionalAward::FindEntities()) {
        const int chances[] = {award->f_RoleProbability(), award->f_HolyRelicProbability(),
                               award->f_SkillProbability()};
        if (*std::min_element(std::begin(chances), std::end(chances)) < 0 ||
            std::accumulate(std::begin(chances), std::end(chances), std::int64_t{0}) <= 0)
            wrong(*award, "needs a kind of award with a weight above 0");
    }
}

// C9
void TablesWithoutUseAreEmpty(Findings& wrong) {
    for (const char* name :
         {"Dice", "DiceCreator", "EffectDesc", "DiceContrl", "PlayConfig", "HomeConfig", "Home", "HomeData",
          "HomePoints", "HomeBehaviour", "ActiveState", "AllEnemyGroup", "Actors", "WeightControl"})
        for (const Row* row : GameDatabase().Find(QString(name))->Rows())
            wrong(*row, QString("nothing reads %1: leave it out").arg(name));
}

}  // namespace

// C2 holds while rows are made (`RowBook`), C7 once all assets are there (`Assets`).
const std::vector<Rule> generalRules = {
    {1, RowsInsideOthersHaveAnOwner}, {3, RowsGivenOutAreStillThere}, {4, EnumerationsHoldMembers},
    {5, OnlyTheProfileShips},         {6, CodeFindsItsRows},          {8, WeightsCanBeDrawn},
    {9, TablesWithoutUseAreEmpty},
};

}  // namespace Tessaryn::Oathvane::Baking
