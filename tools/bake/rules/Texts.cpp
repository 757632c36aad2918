#include <QRegularExpression>
#include <QSet>

#include "engine/database/FieldAccess.h"
#include "tables/BG_Buff.h"
#include "tables/BG_BuffLocalization.h"
#include "tables/BG_EventEffect.h"
#include "tables/BG_GameHelp.h"
#include "tables/BG_GameHelpDescription.h"
#include "tables/BG_GameHelpTitleName.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_KeyWords.h"
#include "tables/BG_Locale.h"
#include "tables/BG_Localization.h"
#include "tables/BG_NextTitle.h"
#include "tables/BG_RandomEvent.h"
#include "tables/BG_RandomEventLocalization.h"
#include "tables/BG_RandomEventStory.h"
#include "tables/BG_RelicLocalization.h"
#include "tables/BG_SkillLocalization.h"
#include "tables/BG_Talent.h"
#include "tables/BG_TalentGrow.h"
#include "tables/BG_TalentLocalzation.h"
#include "tables/BG_UltimateSkill.h"
#include "tables/NamedRows.h"
#include "tools/bake/rules/Rules.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;

/// All localization tables are alike: a Chinese and an English text.
QString TextIn(const Table& table, const Row& text, const char* language) {
    return ValueIn<QString>(text, *table.Info().Find(QString(language)));
}

template <class Action>
void ForEachText(Action&& action) {
    for (const Table& table : GameDatabase().Tables())
        if (table.Info().kind == TableKind::Localization)
            for (const Row* text : table.Rows())
                for (const char* language : {"CN", "EN"})
                    action(table, *text, language, TextIn(table, *text, language));
}

// C10
void TextsAreThereInBothLanguages(Findings& wrong) {
    ForEachText([&](const Table&, const Row& row, const char* language, const QString& text) {
        if (text.trimmed().isEmpty()) wrong(row, QString("lacks its %1 text").arg(language));
    });
}

// C11
void ThereAreTwoLanguages(Findings& wrong) {
    const BG_Localization* settings = BG_Localization::FindEntity();
    if (BG_Localization::CountEntities() != 1) return wrong("Localization needs one row");
    QStringList names;
    for (const BG_Locale* locale : settings->f_Locale()) names += locale->f_name();
    names.sort();
    if (names != QStringList{"CN", "EN"}) wrong(*settings, "must have the languages CN and EN");
    if (!settings->f_current()) wrong(*settings, "needs a current language");
}

/// The numbers of "{0}" and "{1}"; nothing when a brace stands alone.
std::optional<QSet<int>> ItemsOf(QString text) {
    static const QRegularExpression item("\\{([0-9])\\}");
    text.remove("{{").remove("}}");
    QSet<int> items;
    for (const auto& found : item.globalMatch(text)) items.insert(found.captured(1).toInt());
    text.remove(item);
    if (text.contains('{') || text.contains('}')) return {};
    return items;
}

void CheckFormat(Findings& wrong, const Table& table, const Row& text, int count) {
    const auto chinese = ItemsOf(TextIn(table, text, "CN")), english = ItemsOf(TextIn(table, text, "EN"));
    if (!chinese || !english)
        wrong(text, "a brace stands alone: write {{ or }} for one that is shown");
    else if (*chinese != *english)
        wrong(text, "both languages need the same values");
    else
        for (int item : *chinese)
            if (item >= count) wrong(text, QString("nothing fills {%1}").arg(item));
}

// C12
void FormatsTakeWhatTheyAreGiven(Findings& wrong) {
    using namespace LanguageRows;
    const std::pair<NamedRow<BG_Language>, int> formats[] = {
        {LanguageRows::Damage, 1},
        {DamageTimes, 2},
        {DamageDebuff, 1},
        {DamageDebuffTimes, 2},
        {LanguageRows::Shield, 1},
        {Healing, 1},
        {LoadingProgress, 1},
        {MateJoined, 1},
        {MateLeft, 1},
        {NpcMateFallen, 1},
        {MainRoleLevel, 1},
        {UsesLeft, 1},
        {DaysLeft, 1},
        {HitPoints, 2},
        {ExComboCount, 2},
        {ExComboNeed, 1},
        {Chapter, 1},
        {LevelAdded, 1},
        {Favour, 1},
        {CureOffer, 1},

        {ExperienceMissing, 1},
        {RewardFactors, 2},
        {TalentNameMissing, 1},
        {TalentTextMissing, 1},
    };
    QSet<const Row*> withValues;
    for (const auto& [name, count] : formats)
        if (const BG_Language* text = BG_Language::GetEntity(name.id)) {
            withValues.insert(text);
            CheckFormat(wrong, BG_Language::OwnTable(), *text, count);
        }
    for (const BG_Language* text : BG_Language::FindEntities())
        if (!withValues.contains(text)) CheckFormat(wrong, BG_Language::OwnTable(), *text, 0);
    for (const BG_Role* role : BG_Role::FindEntities())
        if (role->f_ComboDes()) CheckFormat(wrong, BG_SkillLocalization::OwnTable(), *role->f_ComboDes(), 2);
    for (const BG_Talent* talent : BG_Talent::FindEntities())
        if (talent->f_TalentDesc()) CheckFormat(wrong, BG_TalentLocalzation::OwnTable(), *talent->f_TalentDesc(), 1);
    for (const BG_RandomEvent* option : BG_RandomEvent::FindEntities())
        if (option->f_EffectDesc())
            CheckFormat(wrong, BG_RandomEventLocalization::OwnTable(), *option->f_EffectDesc(), 1);
}

// C13
void TalentsWithoutValueShowNone(Findings& wrong) {
    for (const BG_Talent* talent : BG_Talent::FindEntities()) {
        const auto levels = talent->f_TalentGrow();
        const BG_TalentLocalzation* text = talent->f_TalentDesc();
        if (!levels.isEmpty() && levels[0]->f_EffectValue() == 0 && text &&
            (text->f_CN() + text->f_EN()).contains(QRegularExpression("[{}]")))
            wrong(*talent, "its first level has the value 0, so its text can't show one");
        for (const BG_TalentGrow* level : levels)
            if (level->f_EffectValue() == -9999) wrong(*level, "-9999 is no value");
    }
}

// C14
void OptionsShowAnAmountThatTheyHave(Findings& wrong) {
    for (const BG_RandomEvent* option : BG_RandomEvent::FindEntities()) {
        const BG_RandomEventLocalization* text = option->f_EffectDesc();
        if (!text || !text->f_CN().contains("{0}")) continue;
        const auto effects = option->f_EventEffect();
        if (effects.isEmpty() ||
            !(effects[0]->f_HealthyLimitAdd() || effects[0]->f_HealthyAdd() || effects[0]->f_MoneyValue()))
            wrong(*option, "its first outcome changes neither money nor hit points, so {0} has no amount");
    }
}

// C15
void LineBreaksAreWrittenAsTheirReadersExpect(Findings& wrong) {
    QSet<const Row*> eventLines;
    for (const BG_RandomEventStory* story : BG_RandomEventStory::FindEntities())
        eventLines.insert(story->f_RandomEventDesc());
    ForEachText([&](const Table& table, const Row& row, const char*, const QString& text) {
        const QString name = table.Info().name;
        if (text.contains("</br>") && !eventLines.contains(&row)) wrong(row, "</br> breaks lines of events only");
        if (text.contains("\\n") && name != u"LoadingLocalization" && name != u"TalkLanguage")
            wrong(row, "\\n breaks lines of loading tips and conversations only");
    });
}

// C16
void LinksStandInTheAgreement(Findings& wrong) {
    const BG_Language* agreement = BG_Language::GetEntity(LanguageRows::Agreement.id);
    if (!agreement) return;
    for (const auto& name : {LanguageRows::PrivacyPolicyLink, LanguageRows::UserAgreementLink})
        if (const BG_Language* link = BG_Language::GetEntity(name.id))
            for (const char* language : {"CN", "EN"}) {
                const QString label = '[' + TextIn(BG_Language::OwnTable(), *link, language) + ']';
                if (!TextIn(BG_Language::OwnTable(), *agreement, language).contains(label))
                    wrong(*agreement, QString("lacks the link %1 in its %2 text").arg(label, language));
            }
}

// C17
void ShownTextsAreSet(Findings& wrong) {
    const auto needs = [&](const Row& row, const Row* text, const char* what) {
        if (!text) wrong(row, QString("needs a %1").arg(what));
    };
    for (const auto* skill : BG_Skill::FindEntities()) {
        needs(*skill, skill->f_SkillName(), "name");
        needs(*skill, skill->f_SkillDesc(), "text");
    }
    for (const auto* role : BG_Role::FindEntities()) {
        if (role->Id() != RoleRows::DefaultRole.id) needs(*role, role->f_RoleName(), "name");
        if (role->f_NpcType() == NpcTypes::MainRole) needs(*role, role->f_RoleDesc(), "text");
    }
    for (const auto* ultimate : BG_UltimateSkill::FindEntities()) {
        needs(*ultimate, ultimate->f_UltimateName(), "name");
        needs(*ultimate, ultimate->f_UltimateDesc(), "text");
    }
    for (const auto* relic : BG_HolyRelic::FindEntities()) {
        needs(*relic, relic->f_RelicName(), "name");
        needs(*relic, relic->f_RelicDes(), "text");
    }
    for (const auto* talent : BG_Talent::FindEntities()) {
        needs(*talent, talent->f_TalentName(), "name");
        needs(*talent, talent->f_TalentDesc(), "text");
    }
    for (const auto* keyword : BG_KeyWords::FindEntities()) {
        needs(*keyword, keyword->f_Name(), "name");
        needs(*keyword, keyword->f_Desc(), "text");
    }
    for (const auto* buff : BG_Buff::FindEntities()) needs(*buff, buff->f_BuffDesc(), "text");
    for (const auto* option : BG_RandomEvent::FindEntities()) needs(*option, option->f_ConditionDesc(), "label");
    for (const auto* line : BG_RandomEventStory::FindEntities()) {
        needs(*line, line->f_RandomEventName(), "speaker");
        needs(*line, line->f_RandomEventDesc(), "text");
    }
    for (const auto* page : BG_GameHelp::FindEntities()) needs(*page, page->f_TitleName(), "title");
    for (const auto* page : BG_NextTitle::FindEntities()) {
        needs(*page, page->f_NextTitleName(), "title");
        needs(*page, page->f_Description(), "text");
    }
}

// C109. The game's typeface draws the single sign for dots as Chinese has it, halfway up the line.
void EnglishDotsLieOnTheLine(Findings& wrong) {
    ForEachText([&](const Table&, const Row& row, const char* language, const QString& text) {
        if (language == std::string_view("EN") && text.contains(QStringLiteral("…")))
            wrong(row, "must write three dots, ..., in English");
    });
}

}  // namespace

const std::vector<Rule> textRules = {
    {10, TextsAreThereInBothLanguages},    {11, ThereAreTwoLanguages},
    {12, FormatsTakeWhatTheyAreGiven},     {13, TalentsWithoutValueShowNone},
    {14, OptionsShowAnAmountThatTheyHave}, {15, LineBreaksAreWrittenAsTheirReadersExpect},
    {16, LinksStandInTheAgreement},        {17, ShownTextsAreSet},
    {109, EnglishDotsLieOnTheLine},
};

}  // namespace Tessaryn::Oathvane::Baking
