#include <QRegularExpression>

#include "tools/bake/talks/Telling.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

constexpr int teachingDays = 4;

/// "all TheGate": the rows of a story for every hero. Nothing for none.
Written AllOf(const Written& stories) {
    std::vector<Written> all;
    for (const Written& story : stories.AsList()) all.push_back(story.Says(QStringLiteral("all ") + story.Word()));
    return all.empty() ? Written() : Written::List(all, stories.Where());
}

/// What must be so before it can be met. Those that may come before day 5 wait for the first story that is told without
/// lessons: the lesson about events must be the first that a player sees of them.
Written ConditionOf(const Written& days, Written needs, const QStringList& openings) {
    static const QRegularExpression form(QStringLiteral("^([0-9]+)-([0-9]+)$"));
    const auto range = form.match(days.IsWord() ? days.Word() : QString());
    if (!range.hasMatch()) throw Mistake{days.Where(), QStringLiteral("an event says its days: 2-6"), 76};
    Written stories = needs.Take(u"story");
    if (stories.IsNothing() && range.captured(1).toInt() <= teachingDays) {
        stories = Written::List({}, days.Where());
        for (const QString& opening : openings) stories.Items().push_back(days.Says(opening));
    }
    const Written condition = MapOf(days.Where(), {{"Day", days},
                                                   {"Roles", needs.Take(u"mates")},
                                                   {"HolyRelics", needs.Take(u"relics")},
                                                   {"PreEvents", needs.Take(u"event")},
                                                   {"MoneyLesser", needs.Take(u"money at least")},
                                                   {"MoneyGreater", needs.Take(u"money at most")},
                                                   {"PreStory2", AllOf(stories)}});
    RefuseOthers(needs, "what an event needs");
    return condition;
}

/// What an answer asks for: one thing.
Written PriceOf(Written asks, const Place& place) {
    if (asks.Fields().size() != 1)
        throw Mistake{asks.Where(), QStringLiteral("an answer asks for one thing at most"), 78};
    const Written money = asks.Take(u"money"), mates = asks.Take(u"mates");
    Written price =
        MapOf(place, {{"NeedMoney", money}, {"NeedRoles", asks.Take(u"mate")}, {"NeedSkills", asks.Take(u"card")}});
    if (mates.IsList()) price.Set("NeedRoles", mates);
    // It counts those that must be there besides one.
    if (mates.IsWord()) price.Set("NeedRolesNumber", mates.Says(QString::number(mates.Word().toInt() - 1)));
    if (money.IsNothing()) price.Set("NeedPreview", asks.Says("yes"));
    RefuseOthers(asks, "what an answer asks for");
    return price;
}

Written EffectOf(Written does) {
    const Written whom = does.Take(u"for");
    const Written effect = MapOf(does.Where(), {{"MoneyValue", does.Take(u"money")},
                                                {"MoneyPercentage", does.Take(u"money%")},
                                                {"HealthyAdd", does.Take(u"hp")},
                                                {"HealthyPercentage", does.Take(u"hp%")},
                                                {"HealthyLimitAdd", does.Take(u"max hp")},
                                                {"HolyRelicPool", does.Take(u"relic")},
                                                {"SkillPool", does.Take(u"card")},
                                                {"MatePool", does.Take(u"mate")},
                                                {"BattleStage", does.Take(u"fight")},
                                                {"EffectTarget", whom.IsWord() ? whom : does.Says("MainRoleOnly")}});
    RefuseOthers(does, "what an answer does");
    return effect;
}

/// The row of an answer.
Written OptionOf(Written answer) {
    const Place place = answer.Where();
    const Written tells = answer.Take(u"tells"), asks = answer.Take(u"needs"), does = answer.Take(u"does");
    Written option = MapOf(place, {{"ConditionDesc", OnlyText(answer.Take(u"says"))}});
    if (!tells.IsNothing()) option.Set("EffectDesc", OnlyText(tells));
    if (!asks.IsNothing()) option.Set("Condition", Written::List({PriceOf(asks, place)}, place));
    if (!does.IsNothing()) option.Set("EventEffect", Written::List({EffectOf(does)}, place));
    RefuseOthers(answer, "an answer");
    return option;
}

}  // namespace

void WriteEvent(TalkDesk& desk, Written& content, const QString& key, Written event) {
    const Place place = event.Where();
    const Written who = event.Take(u"who"), answers = event.Take(u"answers"), needs = event.Take(u"needs");
    TableIn(content, "Events")
        .Set(key, MapOf(place, {{"Conversation", Written(key, place)},
                                {"Priority", event.Take(u"priority")},
                                {"Weight", event.Take(u"weight")},
                                {"Maps", event.Take(u"at")},
                                {"EventCondition",
                                 Written::List({ConditionOf(event.Take(u"days"), needs, desk.openings)}, place)}}));

    if (!who.IsWord()) throw Mistake{place, QStringLiteral("who waits there?")};
    const QString name = who.Word().section(u' ', 0, 0);
    const QString portrait = TalkDesk::PortraitOf(name, who.Word().section(u' ', 1));
    const Written called = desk.SpeakerOf(name, who.Where()).name;
    int lines = 0;
    Telling telling(desk, content, key, place);
    const auto say = [&](const Written& text, const Telling::Ends& ends) {
        const QString own = QStringLiteral("%1, %2").arg(key).arg(++lines);
        TableIn(content, "RandomEventStory")
            .Set(own, MapOf(text.Where(), {{"RandomEventIMG", who.Says(portrait)},
                                           {"RandomEventName", called.IsMap() ? OnlyText(called) : Written()},
                                           {"RandomEventDesc", OnlyText(text)}}));
        TalkEntry& entry = telling.Add(ends);
        entry.speaker = telling.ActorOf(name, who.Where());
        entry.portrait = portrait;
        entry.text = desk.IdOf("RandomEventStory", own);
        return Telling::Ends{{entry.id, {}}};
    };
    const Telling::Ends asked = say(event.Take(u"says"), {{0, {}}});
    RefuseOthers(event, "an event");
    if (!answers.IsList()) throw Mistake{place, QStringLiteral("an event needs answers")};
    int number = 0;
    for (Written answer : answers.Items()) {
        const QString own = QStringLiteral("%1, %2").arg(key).arg(++number);
        const Written ends = answer.Take(u"ends");
        TableIn(content, "RandomEvent").Set(own, OptionOf(answer));
        TalkEntry& entry = telling.Add(asked);
        entry.speaker = telling.ActorOf("Hero", answer.Where());
        entry.isMenu = true;
        entry.answer = desk.IdOf("RandomEvent", own);
        if (!ends.IsNothing()) say(ends, {{entry.id, {}}});
    }
    telling.Finish();
}

}  // namespace Tessaryn::Oathvane::Baking
