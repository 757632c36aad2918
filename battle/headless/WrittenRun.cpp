#include "battle/headless/WrittenRun.h"

#include "run/NewRunService.h"
#include "run/Run.h"
#include "run/chance/RandomService.h"
#include "run/days/RandomEventService.h"
#include "run/events/RelicEvents.h"
#include "tables/BG_CampVisitInfo.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_Role.h"
#include "tables/BG_Skill.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using namespace Project::Services;

namespace {

template <class Class>
QList<Class*> RowsOfKeys(const QStringList& keys) {
    QList<Class*> rows;
    for (const QString& key : keys) rows += &RowOfKey<Class>(key);
    return rows;
}

BG_Role& AnyMainRole() {
    BG_Role* role = BG_Role::FindEntity([](const BG_Role& role) { return role.f_NpcType() == NpcTypes::MainRole; });
    if (!role) throw Fault(QStringLiteral("there is no main role"));
    return *role;
}

void Invite(int day, const QStringList& names) {
    QList<CampType> visitors;
    for (const QString& name : names) {
        const EnumMember* visitor = InfoOf(CampType()).Find(name);
        if (!visitor) throw Fault(name + QStringLiteral(" never visits the camp"));
        visitors += CampType(visitor->value);
    }
    for (BG_CampVisitInfo* planned : Run::Player().f_CampVisitInfo())
        if (planned->f_Date() == day) planned->Delete();
    BG_CampVisitInfo& today = BG_CampVisitInfo::NewEntity(Run::Player());
    today.f_Date(day);
    today.f_WhoVisit(visitors);
}

}  // namespace

WrittenRun::WrittenRun(const QStringList& words)
    : parts(PartsOf(words, {"hero", "day", "money", "rage", "deck", "cards", "mates", "relics", "talents", "lessons",
                            "visitors"})),
      own(parts[QString()]) {}

std::map<QString, QStringList> WrittenRun::PartsOf(const QStringList& words, const QStringList& names) {
    std::map<QString, QStringList> parts;
    QStringList* part = &parts[QString()];
    for (const QString& word : words)
        if (names.contains(word))
            part = &parts[word];
        else
            *part += word;
    return parts;
}

QStringList WrittenRun::Part(const char* name) const {
    const auto found = parts.find(QLatin1String(name));
    return found == parts.end() ? QStringList() : found->second;
}

int WrittenRun::Number(const char* name, int otherwise) const {
    const QStringList said = Part(name);
    if (said.isEmpty()) return otherwise;
    bool isNumber = false;
    const int number = said.first().toInt(&isNumber);
    if (!isNumber || said.size() > 1) throw Fault(QStringLiteral("%1 wants one number").arg(QLatin1String(name)));
    return number;
}

void WrittenRun::Begin(Scope& app) const {
    for (BG_Talent* talent : RowsOfKeys<BG_Talent>(Part("talents"))) app.Get<CultivateService>().UnlockTalent(*talent);
    const QStringList hero = Part("hero");
    app.Get<NewRunService>().FirstStageSetUp(hero.isEmpty() ? AnyMainRole() : RowOfKey<BG_Role>(hero.first()));
    Run::System().f_TeachingEnable(parts.count("lessons") > 0);

    BG_BasicData& basic = Run::BasicData();
    basic.f_Money(Number("money", basic.f_Money()));
    basic.f_Rage(Number("rage", basic.f_Rage()));
    if (parts.count("deck")) basic.f_Skill(RowsOfKeys<BG_Skill>(Part("deck")));
    for (BG_Skill* card : RowsOfKeys<BG_Skill>(Part("cards"))) basic.f_Skill_Add(card);
    for (BG_Role* mate : RowsOfKeys<BG_Role>(Part("mates"))) app.Get<ItemService>().GetMateItem(*mate);
    for (BG_HolyRelic* relic : RowsOfKeys<BG_HolyRelic>(Part("relics")))
        app.Get<EventBus>().Publish(Project::Events::GetHolyRelicEvent{relic});
    const int day = Number("day", 1);
    if (day != 1) {
        basic.f_Date(day);
        Services::RandomService::UpdataDaySeeds(day);
        app.Get<RandomEventService>().RollEventNumber();  // as the first of ten days does
    }
    if (parts.count("visitors")) Invite(day, Part("visitors"));
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
