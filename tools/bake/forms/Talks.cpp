#include "tools/bake/forms/Talks.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QRegularExpression>

#include "tables/BG_Role.h"
#include "tables/BG_RoleLocalzation.h"
#include "tools/bake/rules/Who.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using Project::Database::BG_RoleLocalzation;
using Condition = QString;

Condition Both(const Condition& a, const Condition& b) {
    if (a.isEmpty()) return b;
    return b.isEmpty() ? a : QStringLiteral("(%1) and (%2)").arg(a, b);
}

Condition Not(const Condition& condition) {
    return QStringLiteral("not (%1)").arg(condition);
}

bool IsText(const Written& value) {
    return value.IsMap() && value.Find(u"cn") && value.Find(u"en");
}

Written OnlyText(const Written& value) {
    if (!IsText(value))
        throw Mistake{value.Where(), QStringLiteral("a text stands here in both languages: {cn: …, en: …}"), 10};
    Written text = Written::Map(value.Where());
    text.Set("cn", *value.Find(u"cn"));
    text.Set("en", *value.Find(u"en"));
    return text;
}

Written MapOf(const Place& place, std::initializer_list<std::pair<const char*, Written>> fields) {
    Written map = Written::Map(place);
    for (const auto& [name, value] : fields)
        if (!value.IsNothing()) map.Set(QString::fromLatin1(name), value);
    return map;
}

Written& TableIn(Written& content, const char* name) {
    const QString table = QString::fromLatin1(name);
    if (!content.Find(table)) content.Set(table, Written::Map(content.Where()));
    return *content.Find(table);
}

/// "all TheGate": the rows of a story for every hero.
Written AllOf(const Written& stories) {
    std::vector<Written> all;
    for (const Written& story : stories.AsList()) all.push_back(story.Says(QStringLiteral("all ") + story.Word()));
    return Written::List(all, stories.Where());
}

void RefuseOthers(const Written& left, const char* what) {
    for (const auto& field : left.Fields())
        throw Mistake{field.place, QStringLiteral("%1 has no \"%2\"").arg(QLatin1String(what), field.name)};
}

constexpr const char* heroActor = "Hero";

QString NameKeyOf(const QString& speaker) {
    return QStringLiteral("Speaker ") + speaker;
}

constexpr int teachingDays = 4;

}  // namespace

QString TalkForms::IdOf(const char* table, const QString& key) const {
    return book.IdOf(*database.Find(QString::fromLatin1(table)), key).Text();
}

QString TalkForms::AddText(Written& content, const char* table, const QString& key, const Written& text) {
    Written& rows = TableIn(content, table);
    // What is told for several heroes is written once.
    if (!rows.Find(key)) rows.Set(key, OnlyText(text));
    return IdOf(table, key);
}

QString TalkForms::Text(Telling& telling, const Written& text) {
    return AddText(*telling.into, "TalkLanguage", QStringLiteral("%1, %2").arg(telling.key).arg(++telling.texts), text);
}

void TalkForms::WriteOut(std::vector<Written>& contents) {
    const auto each = [&](const char* table, auto&& work) {
        for (Written& content : contents) {
            const Written rows = content.Take(QString::fromLatin1(table));
            for (const auto& [key, value, place] : rows.Fields()) {
                try {
                    if (places.contains(key) && QLatin1String(table) != QLatin1String("Speaker"))
                        throw Mistake{place, QStringLiteral("%1 is told already, at %2").arg(key, places[key].Text()),
                                      85};
                    work(content, key, value);
                } catch (const Mistake& mistake) {
                    tell({mistake.place, QStringLiteral("%1 %2: %3").arg(QLatin1String(table), key, mistake.what),
                          mistake.rule});
                }
            }
        }
    };
    for (const BG_Role* hero : MainRoles()) heroes += hero->f_name();
    for (const Written& content : contents)
        if (const Written* roles = content.Find(u"Role"))
            for (const auto& role : roles->Fields())
                if (const Written* rank = role.value.Find(u"rank"); rank && rank->Word() == u"MainRole")
                    heroes += role.name;
    // Stories lead into each other, so all titles are known before the first is told.
    for (const Written& content : contents)
        if (const Written* stories = content.Find(u"Story"))
            for (const auto& [key, story, place] : stories->Fields()) {
                const Written* hero = story.Find(u"hero");
                const bool isForAll = !hero || hero->Word() == u"all";
                if (isForAll) ledBy[key] = QSet<QString>(heroes.begin(), heroes.end());
                const Written* teaching = story.Find(u"teaching");
                const Written* day = story.Find(u"day");
                if ((!teaching || teaching->Word() == u"no") && day && story.Find(u"in") &&
                    story.Find(u"in")->Word() == u"map" && (day->Word() == u"1" || day->Word() == u"5"))
                    openings += key;
            }
    each("Speaker", [&](Written& content, const QString& key, Written speaker) {
        const Written mood = speaker.Take(u"usually");
        speakers[key] = {speaker, mood.IsWord() ? mood.Word() : QString()};
        // A hero is called as his card is.
        if (IsText(speaker)) AddText(content, "RoleLocalzation", NameKeyOf(key), speaker);
    });
    each("Story", [&](Written& content, const QString& key, const Written& story) { WriteStory(content, key, story); });
    each("Event", [&](Written& content, const QString& key, const Written& event) { WriteEvent(content, key, event); });
    each("Talk", [&](Written& content, const QString& key, const Written& talk) { WriteTalk(content, key, talk); });
    each("CutScene",
         [&](Written& content, const QString& key, const Written& scene) { WriteCutScene(content, key, scene); });
}

// ---- who speaks

const TalkForms::Speaker& TalkForms::SpeakerOf(const QString& name, const Place& place) {
    if (const auto known = speakers.find(name); known != speakers.end()) return *known;
    // Further content may let those speak whom the game knows already.
    const Table& names = BG_RoleLocalzation::OwnTable();
    if (const Row* row = book.Find(names, NameKeyOf(name))) {
        const auto& text = static_cast<const BG_RoleLocalzation&>(*row);
        return *speakers.insert(
            name, {MapOf(place, {{"cn", Written(text.f_CN(), place)}, {"en", Written(text.f_EN(), place)}}), {}});
    }
    if (IsHero(name)) return *speakers.insert(name, {});
    throw Mistake{place, QStringLiteral("there is no speaker \"%1\"%2").arg(name, DidYouMean(name, speakers.keys()))};
}

int TalkForms::ActorOf(const Telling& telling, const QString& name, const Place& place) {
    const QString who = name == QLatin1String(heroActor) && !telling.hero.isEmpty() ? telling.hero : name;
    const Speaker& known = SpeakerOf(who, place);
    TalkActor actor{who, IsHero(who), PortraitOf(who, known.mood), {}};
    actor.fields["Description"] =
        IdOf("RoleLocalzation", IsText(known.name) ? NameKeyOf(who) : QStringLiteral("Role/%1/RoleName").arg(who));
    return talks.AddActor(actor);
}

QString TalkForms::PortraitOf(const QString& name, const QString& mood) const {
    return mood.isEmpty() ? QString() : QStringLiteral("Speaker.spriteatlas[%1_%2]").arg(name, mood);
}

void TalkForms::SetSpeaker(Telling& telling, TalkEntry& entry, const Written::Field& line) {
    const QString name = line.name.section(u' ', 0, 0);
    const QString mood = line.name.section(u' ', 1);
    entry.speaker = ActorOf(telling, name, line.place);
    if (!mood.isEmpty()) entry.portrait = PortraitOf(talks.Actor(entry.speaker)->name, mood);

    // Two are seen at a time: who speaks, and who spoke before.
    const bool isHero = talks.Actor(entry.speaker)->isPlayer;
    if (telling.lastSpeaker >= 0 && telling.lastSpeaker != entry.speaker)
        entry.listener = telling.lastSpeaker;
    else if (telling.lastSpeaker < 0)
        entry.listener = telling.firstOther;
    else if (!telling.entries.empty())
        for (auto before = telling.entries.rbegin() + 1; before != telling.entries.rend() && entry.listener < 0;
             ++before)
            if (before->speaker == entry.speaker && before->listener >= 0) entry.listener = before->listener;
    if (entry.listener == entry.speaker) entry.listener = -1;
    telling.lastSpeaker = entry.speaker;

    // The leader stands at the left and whoever talks with him at the right. Two others stay where they were, if they
    // can.
    const auto isPlayer = [&](int actor) { return actor >= 0 && talks.Actor(actor)->isPlayer; };
    const int before = telling.seats.value(entry.listener, -1);
    const int seat = isHero                     ? 0
                     : isPlayer(entry.listener) ? 1
                     : before >= 0              ? 1 - before
                                                : telling.seats.value(entry.speaker, 1);
    telling.seats[entry.speaker] = seat;
    entry.fields["PanelPosition"] = QString::number(seat);
    if (entry.listener < 0) return;
    telling.seats[entry.listener] = 1 - seat;
    entry.fields["ConversationPostion"] = QString::number(1 - seat);
}

void TalkForms::LookAhead(Telling& telling, const std::vector<Written>& steps) {
    int first = -1;
    const std::function<void(const std::vector<Written>&)> look = [&](const std::vector<Written>& list) {
        for (const Written& step : list)
            for (const auto& field : step.Fields()) {
                if (field.value.IsList()) look(field.value.Items());
                if (!IsText(field.value) || field.name == u"says") continue;
                const int actor = ActorOf(telling, field.name.section(u' ', 0, 0), field.place);
                if (first < 0)
                    first = actor;
                else if (actor != first && telling.firstOther < 0)
                    telling.firstOther = actor;
            }
    };
    look(steps);
}

// ---- what is said

TalkForms::Telling TalkForms::Begin(Written& content, const QString& title, const QString& key, const QString& hero,
                                    const Place& place) {
    places[title] = place;
    Telling telling{talks.AddConversation(title).number, key, hero, &content};
    telling.entries.emplace_back();
    return telling;
}

void TalkForms::Finish(Telling& telling) {
    talks.Get(telling.number).entries = std::move(telling.entries);
}

TalkEntry& TalkForms::Add(Telling& telling, const Ends& ends) {
    const int id = int(telling.entries.size());
    for (const Loose& end : ends) telling.entries[end.entry].links.push_back({telling.number, id, end.condition});
    TalkEntry& entry = telling.entries.emplace_back();
    entry.id = id;
    // On each of them, since whoever runs ahead sees only where he arrives.
    if (!telling.scene.isEmpty()) entry.fields["ConversationBG"] = telling.scene;
    return entry;
}

TalkForms::Ends TalkForms::Tell(Telling& telling, const std::vector<Written>& steps, Ends ends) {
    for (const Written& step : steps) {
        if (ends.empty()) throw Mistake{step.Where(), QStringLiteral("nobody gets here: the talk went on elsewhere")};
        ends = TellOne(telling, step, std::move(ends));
    }
    return ends;
}

TalkForms::Ends TalkForms::TellOne(Telling& telling, const Written& step, Ends ends) {
    if (!step.IsMap() || step.Fields().empty())
        throw Mistake{step.Where(), QStringLiteral("a step of a talk is written as \"Somebody mood: {cn: …, en: …}\"")};
    Written rest = step;
    const Written calls = rest.Take(u"calls"), animation = rest.Take(u"animation"), loops = rest.Take(u"loops");
    rest.Take(u"odds");
    if (const Written* scene = rest.Find(u"scene")) {
        telling.scene = QStringLiteral("StoryBG.spriteatlas[%1]").arg(scene->Word());
        return ends;
    }
    if (const Written* condition = rest.Find(u"if"); condition && rest.Find(u"then")) {
        const QString holds = condition->Word(), scene = telling.scene;
        Ends yes = ends, no = ends;
        for (Loose& end : yes) end.condition = Both(end.condition, holds);
        for (Loose& end : no) end.condition = Both(end.condition, Not(holds));
        const int speaker = telling.lastSpeaker;
        yes = Tell(telling, rest.Find(u"then")->AsList(), yes);
        const QString sceneThen = std::exchange(telling.scene, scene);
        telling.lastSpeaker = speaker;
        if (const Written* otherwise = rest.Find(u"else")) no = Tell(telling, otherwise->AsList(), no);
        if (telling.scene != sceneThen) telling.scene.clear();
        yes.insert(yes.end(), no.begin(), no.end());
        return yes;
    }
    if (const Written* answers = rest.Find(u"answers")) return TellChoice(telling, *answers, ends);
    if (const Written* drawn = rest.Find(u"one of")) return TellDrawn(telling, *drawn, ends);
    if (const Written* other = rest.Find(u"go on in")) {
        const QString title = TitleFor(other->Word(), telling.hero, other->Where());
        askedFor[title] = other->Where();
        const int number = talks.Find(title) ? talks.Find(title)->number : talks.AddConversation(title).number;
        for (const Loose& end : ends) telling.entries[end.entry].links.push_back({number, 0, end.condition});
        return {};
    }
    const auto line = std::find_if(rest.Fields().begin(), rest.Fields().end(),
                                   [](const Written::Field& field) { return IsText(field.value); });
    if (line == rest.Fields().end())
        throw Mistake{step.Where(), QStringLiteral("\"%1\" is no step of a talk").arg(rest.Fields()[0].name)};
    TalkEntry& entry = Add(telling, ends);
    SetSpeaker(telling, entry, *line);
    entry.text = Text(telling, line->value);
    entry.script = ScriptOf(telling, calls);
    if (animation.IsWord()) entry.fields["Animation"] = animation.Word();
    if (loops.IsWord()) entry.fields["AnimationIsLoop"] = loops.Word() == u"yes" ? "True" : "False";
    return {{entry.id, {}}};
}

TalkForms::Ends TalkForms::TellChoice(Telling& telling, const Written& answers, const Ends& ends) {
    Ends all;
    const QString scene = telling.scene;
    const int speaker = telling.lastSpeaker;
    bool isSame = true;
    for (const Written& written : answers.AsList()) {
        const Written* says = written.Find(u"says");
        if (!says) throw Mistake{written.Where(), QStringLiteral("an answer says something")};
        telling.scene = scene;
        telling.lastSpeaker = speaker;
        Ends here = ends;
        if (const Written* condition = written.Find(u"if"))
            for (Loose& end : here) end.condition = Both(end.condition, condition->Word());
        TalkEntry& entry = Add(telling, here);
        entry.speaker = ActorOf(telling, QString::fromLatin1(heroActor), written.Where());
        entry.fields["PanelPosition"] = "0";
        entry.isMenu = true;
        entry.answer = Text(telling, *says);
        if (const Written* calls = written.Find(u"calls")) entry.script = ScriptOf(telling, *calls);
        const Written* then = written.Find(u"then");
        const Ends left = Tell(telling, then ? then->AsList() : std::vector<Written>(), {{entry.id, {}}});
        all.insert(all.end(), left.begin(), left.end());
        isSame = isSame && telling.scene == scene;
    }
    if (!isSame) telling.scene.clear();
    return all;
}

/// One call of GetRandom decides. Those that ask for something share a band of their own: only one of them can hold.
TalkForms::Ends TalkForms::TellDrawn(Telling& telling, const Written& choices, const Ends& ends) {
    for (const Loose& end : ends) {
        QString& script = telling.entries[end.entry].script;
        if (!script.contains(QLatin1String("GetRandom()")))
            script += script.isEmpty() ? "GetRandom()" : "; GetRandom()";
    }
    std::vector<const Written*> asking, others;
    for (const Written& choice : choices.Items()) (choice.Find(u"if") ? asking : others).push_back(&choice);
    if (others.empty()) throw Mistake{choices.Where(), QStringLiteral("one of them must be there for everybody")};
    Ends all;
    const int speaker = telling.lastSpeaker;
    const auto add = [&](const Written& choice, const QString& condition) {
        telling.lastSpeaker = speaker;
        Ends here = ends;
        for (Loose& end : here) end.condition = Both(end.condition, condition);
        Written step = choice;
        step.Take(u"if");
        const Ends left = TellOne(telling, step, here);
        all.insert(all.end(), left.begin(), left.end());
    };
    for (const Written* choice : asking) {
        const Written* odds = choice->Find(u"odds");
        add(*choice, QStringLiteral("%1 and Variable.Random < %2")
                         .arg(choice->Find(u"if")->Word(), odds ? odds->Word() : QStringLiteral("15")));
    }
    for (std::size_t i = 0; i < others.size(); ++i)
        add(*others[i], i + 1 == others.size()
                            ? QString()
                            : QStringLiteral("Variable.Random % %1 == %2").arg(others.size()).arg(i));
    return all;
}

QString TalkForms::ScriptOf(const Telling& telling, const Written& calls) const {
    static const QHash<QString, const char*> arguments = {
        {"AddVisitedNPC", "Role"}, {"RemoveVisitedNPC", "Role"}, {"RemoveStoryMate", "Role"}};
    QStringList lines;
    for (const Written& call : calls.AsList()) {
        const QString name = call.Word().section(u' ', 0, 0), argument = call.Word().section(u' ', 1);
        if (name == u"award") {
            const QString story = telling.hero.isEmpty() || !ledBy.contains(telling.key)
                                      ? telling.key
                                      : QStringLiteral("%1 (%2)").arg(telling.key, telling.hero);
            const bool isChoice = optional.contains(argument);
            lines += QStringLiteral("%1(\"%2\")")
                         .arg(isChoice ? QStringLiteral("AddOptionalAward") : QStringLiteral("AddStoryAward"),
                              IdOf(isChoice ? "OptionalAward" : "StoryAward", story + u'/' + argument));
        } else if (const char* table = arguments.value(name))
            lines += QStringLiteral("%1(\"%2\")").arg(name, IdOf(table, argument));
        else if (argument.isEmpty())
            lines += name + QStringLiteral("()");
        else
            throw Mistake{call.Where(), QStringLiteral("\"%1\" can't be called").arg(call.Word())};
    }
    return lines.join(QStringLiteral("; "));
}

// ---- stories

QString TalkForms::TitleFor(const QString& story, const QString& hero, const Place& place) const {
    const auto leaders = ledBy.find(story);
    if (leaders == ledBy.end()) return story;
    if (!leaders->contains(hero)) throw Mistake{place, QStringLiteral("%1 isn't told to %2").arg(story, hero)};
    return QStringLiteral("%1 (%2)").arg(story, hero);
}

void TalkForms::WriteStory(Written& content, const QString& key, Written story) {
    if (!story.IsMap()) throw Mistake{story.Where(), QStringLiteral("a story is written as fields with their values")};
    const Written hero = story.Take(u"hero");
    if (!hero.IsWord() || hero.Word() == u"all")
        for (const QString& one : heroes) WriteStoryOf(content, key, story, one, true);
    else
        WriteStoryOf(content, key, story, hero.Word(), false);
}

void TalkForms::WriteStoryOf(Written& content, const QString& key, const Written& source, const QString& hero,
                             bool isForAll) {
    Written story = source;
    const Place& place = source.Where();
    const QString own = isForAll ? TitleFor(key, hero, place) : key;
    Written row = Written::Map(place);
    row.Set("in", {key, place});
    row.Set("Conversation", {own, place});
    row.Set("TriggerMainRole", {hero, place});
    if (const Written day = story.Take(u"day"); day.IsWord()) row.Set("TriggerDay", day);
    if (const Written in = story.Take(u"in"); in.IsWord()) {
        if (in.Word() != u"map" && in.Word() != u"camp")
            throw Mistake{in.Where(),
                          QStringLiteral("a story plays in the map or in the camp; those of quests say nothing")};
        row.Set("TriggerPoint", in.Says(in.Word() == u"map" ? "InMap" : "InCamp"));
    }
    if (const Written index = story.Take(u"index"); index.IsWord()) row.Set("StoryIndex", index);
    if (const Written teaching = story.Take(u"teaching"); teaching.IsWord()) row.Set("IsTeaching", teaching);

    // Somebody else's story can't have been told to this hero.
    const auto toldTo = [&](const Written& before) {
        std::vector<Written> stories;
        for (const Written& one : before.AsList()) stories.push_back(one.Says(TitleFor(one.Word(), hero, one.Where())));
        if (stories.empty()) throw Mistake{before.Where(), QStringLiteral("which stories come before it?"), 80};
        return MapOf(place, {{"PreStory", Written::List(stories, before.Where())}});
    };
    std::vector<Written> preludes;
    if (const Written after = story.Take(u"after"); !after.IsNothing()) preludes.push_back(toldTo(after));
    if (const Written after = story.Take(u"after one of"); !after.IsNothing())
        for (const Written& list : after.AsList()) preludes.push_back(toldTo(list));
    if (!preludes.empty()) row.Set("PreStoryList", Written::List(preludes, place));

    if (const Written city = story.Take(u"goes to"); city.IsWord()) {
        row.Set("MoveToCity", city);
        row.Set("MoveOverAlert", OnlyText(story.Take(u"on arrival")));
    }
    std::vector<Written> movies;
    for (const auto& [word, moment] : {std::pair(u"opens with", "Start"), {u"ends with", "End"}})
        if (const Written movie = story.Take(word); movie.IsWord())
            movies.push_back(MapOf(place, {{"TimeLineName", movie.Says(movie.Word() + QStringLiteral(".playable"))},
                                           {"MovieTimePoint", movie.Says(QString::fromLatin1(moment))}}));
    if (!movies.empty()) row.Set("StoryMovie", Written::List(movies, place));

    Written awards = Written::Map(place), choices = Written::Map(place);
    const Written given = story.Take(u"awards");
    for (const auto& [name, value, awardPlace] : given.Fields()) {
        Written award = value;
        const Written cards = award.Take(u"cards"), count = award.Take(u"choose");
        if (count.IsWord()) {
            const Written mates = award.Take(u"mates"), relics = award.Take(u"relics");
            const auto odds = [&](const Written& pool) { return pool.IsNothing() ? pool : count.Says("1"); };
            choices.Set(name, MapOf(awardPlace, {{"AwardNum", count},
                                                 {"RolePool", mates},
                                                 {"RoleProbability", odds(mates)},
                                                 {"HolyRelicPool", relics},
                                                 {"HolyRelicProbability", odds(relics)},
                                                 {"SkillPool", cards},
                                                 {"SkillProbability", odds(cards)}}));
            optional.insert(name);
        } else {
            Written force = award.Take(u"force");
            const Written heron = force.Take(u"heron"), thorn = force.Take(u"thorn");
            awards.Set(name, MapOf(awardPlace, {{"MoneyAdd", award.Take(u"money")},
                                                {"HpAdd", award.Take(u"hp")},
                                                {"HolyRelic", award.Take(u"relic")},
                                                {"Mate", award.Take(u"mate")},
                                                {"Skills", cards},
                                                {"CampForceAdd", heron.IsNothing() ? thorn : heron},
                                                {"Camp", heron.IsWord()   ? heron.Says("England")
                                                         : thorn.IsWord() ? thorn.Says("France")
                                                                          : Written()}}));
        }
        RefuseOthers(award, "an award");
    }
    if (!awards.Fields().empty()) row.Set("StoryAward", awards);
    if (!choices.Fields().empty()) row.Set("OptionalAward", choices);

    const Written talk = story.Take(u"talk");
    if (!talk.IsList() || talk.Items().empty())
        throw Mistake{place, QStringLiteral("a story is told: it has a talk"), 86};
    RefuseOthers(story, "a story");
    TableIn(content, "Story").Set(own, row);

    Telling telling = Begin(content, own, key, hero, place);
    LookAhead(telling, talk.Items());
    Tell(telling, talk.Items(), {{0, {}}});
    Finish(telling);
}

// ---- events by the road

/// What must be so before it can be met. Those that may come before day 5 wait for the first story that is told without
/// lessons: the lesson about events must be the first that a player sees of them.
Written TalkForms::Needs(const Written& days, Written needs) {
    static const QRegularExpression form(QStringLiteral("^([0-9]+)-([0-9]+)$"));
    const auto range = form.match(days.IsWord() ? days.Word() : QString());
    if (!range.hasMatch()) throw Mistake{days.Where(), QStringLiteral("an event says its days: 2-6"), 76};
    Written condition = MapOf(days.Where(), {{"Day", days}});
    const Written mates = needs.Take(u"mates"), relics = needs.Take(u"relics"), events = needs.Take(u"event"),
                  money = needs.Take(u"money at least"), poor = needs.Take(u"money at most");
    if (!mates.IsNothing()) condition.Set("Roles", mates);
    if (!relics.IsNothing()) condition.Set("HolyRelics", relics);
    if (!events.IsNothing()) condition.Set("PreEvents", events);
    if (!money.IsNothing()) condition.Set("MoneyLesser", money);
    if (!poor.IsNothing()) condition.Set("MoneyGreater", poor);
    if (const Written story = needs.Take(u"story"); !story.IsNothing())
        condition.Set("PreStory2", AllOf(story));
    else if (range.captured(1).toInt() <= teachingDays && !openings.isEmpty()) {
        std::vector<Written> first;
        for (const QString& opening : openings) first.push_back(days.Says(QStringLiteral("all ") + opening));
        condition.Set("PreStory2", Written::List(first, days.Where()));
    }
    RefuseOthers(needs, "what an event needs");
    return condition;
}

void TalkForms::WriteEvent(Written& content, const QString& key, Written event) {
    const Place place = event.Where();
    const Written who = event.Take(u"who"), answers = event.Take(u"answers"), needs = event.Take(u"needs");
    Written row = MapOf(place, {{"Conversation", Written(key, place)},
                                {"Priority", event.Take(u"priority")},
                                {"Weight", event.Take(u"weight")},
                                {"Maps", event.Take(u"at")}});
    row.Set("EventCondition", Written::List({Needs(event.Take(u"days"), needs)}, place));
    TableIn(content, "Events").Set(key, row);

    if (!who.IsWord()) throw Mistake{place, QStringLiteral("who waits there?")};
    const QString name = who.Word().section(u' ', 0, 0);
    const Speaker speaker = SpeakerOf(name, who.Where());
    int lines = 0;
    Telling telling = Begin(content, key, key, {}, place);
    const auto say = [&](const Written& text, const Ends& ends) {
        const QString own = QStringLiteral("%1, %2").arg(key).arg(++lines);
        const QString portrait = PortraitOf(name, who.Word().section(u' ', 1));
        TableIn(content, "RandomEventStory")
            .Set(own,
                 MapOf(text.Where(), {{"RandomEventIMG", who.Says(portrait)},
                                      {"RandomEventName", speaker.name.IsMap() ? OnlyText(speaker.name) : Written()},
                                      {"RandomEventDesc", OnlyText(text)}}));
        TalkEntry& entry = Add(telling, ends);
        entry.speaker = ActorOf(telling, name, who.Where());
        entry.portrait = portrait;
        entry.text = IdOf("RandomEventStory", own);
        return Ends{{entry.id, {}}};
    };
    const Ends asked = say(event.Take(u"says"), {{0, {}}});
    RefuseOthers(event, "an event");
    if (!answers.IsList()) throw Mistake{place, QStringLiteral("an event needs answers")};
    int number = 0;
    for (Written answer : answers.Items()) {
        const QString own = QStringLiteral("%1, %2").arg(key).arg(++number);
        const Written says = answer.Take(u"says"), tells = answer.Take(u"tells"), ends = answer.Take(u"ends");
        Written option = MapOf(answer.Where(), {{"ConditionDesc", OnlyText(says)}});
        if (!tells.IsNothing()) option.Set("EffectDesc", OnlyText(tells));
        if (Written asks = answer.Take(u"needs"); !asks.IsNothing()) {
            if (asks.Fields().size() != 1)
                throw Mistake{asks.Where(), QStringLiteral("an answer asks for one thing at most"), 78};
            const Written money = asks.Take(u"money"), mate = asks.Take(u"mate"), mates = asks.Take(u"mates"),
                          card = asks.Take(u"card");
            Written condition =
                MapOf(answer.Where(), {{"NeedMoney", money}, {"NeedRoles", mate}, {"NeedSkills", card}});
            if (mates.IsList()) condition.Set("NeedRoles", mates);
            // It counts those that must be there besides one.
            if (mates.IsWord()) condition.Set("NeedRolesNumber", mates.Says(QString::number(mates.Word().toInt() - 1)));
            if (money.IsNothing()) condition.Set("NeedPreview", asks.Says("yes"));
            RefuseOthers(asks, "what an answer asks for");
            option.Set("Condition", Written::List({condition}, answer.Where()));
        }
        if (Written does = answer.Take(u"does"); !does.IsNothing()) {
            const Written whom = does.Take(u"for");
            Written effect = MapOf(does.Where(), {{"MoneyValue", does.Take(u"money")},
                                                  {"MoneyPercentage", does.Take(u"money%")},
                                                  {"HealthyAdd", does.Take(u"hp")},
                                                  {"HealthyPercentage", does.Take(u"hp%")},
                                                  {"HealthyLimitAdd", does.Take(u"max hp")},
                                                  {"HolyRelicPool", does.Take(u"relic")},
                                                  {"SkillPool", does.Take(u"card")},
                                                  {"MatePool", does.Take(u"mate")},
                                                  {"BattleStage", does.Take(u"fight")}});
            effect.Set("EffectTarget", whom.IsWord() ? whom : does.Says("MainRoleOnly"));
            RefuseOthers(does, "what an answer does");
            option.Set("EventEffect", Written::List({effect}, answer.Where()));
        }
        RefuseOthers(answer, "an answer");
        TableIn(content, "RandomEvent").Set(own, option);

        TalkEntry& entry = Add(telling, asked);
        entry.speaker = ActorOf(telling, QString::fromLatin1(heroActor), answer.Where());
        entry.isMenu = true;
        entry.answer = IdOf("RandomEvent", own);
        if (!ends.IsNothing()) say(ends, {{entry.id, {}}});
    }
    Finish(telling);
}

// ---- talks in the camp, and cut-scenes

void TalkForms::WriteTalk(Written& content, const QString& key, const Written& talk) {
    Telling telling = Begin(content, key, key, {}, talk.Where());
    const Ends ends = Tell(telling, talk.AsList(), {{0, {}}});
    // The camp acts at a talk's closing line.
    telling.entries.front().script.prepend(telling.entries.front().script.isEmpty()
                                               ? QStringLiteral("Variable.IsLastResponse = false")
                                               : QStringLiteral("Variable.IsLastResponse = false; "));
    for (const Loose& end : ends) {
        QString& script = telling.entries[end.entry].script;
        script += script.isEmpty() ? "Variable.IsLastResponse = true" : "; Variable.IsLastResponse = true";
    }
    Finish(telling);
}

void TalkForms::WriteCutScene(Written& content, const QString& key, Written scene) {
    constexpr double shortest = 2, lettersASecond = 16;
    const Written stills = scene.Take(u"stills"), music = scene.Take(u"music");
    RefuseOthers(scene, "a cut-scene");
    if (!stills.IsList() || stills.Items().empty())
        throw Mistake{scene.Where(), QStringLiteral("a cut-scene shows stills")};
    const QString title = QStringLiteral("CutScene ") + key;
    Telling telling = Begin(content, title, title, {}, scene.Where());
    Ends ends{{0, {}}};
    QJsonArray pictures, clips;
    double at = 0;
    int number = 0;
    for (const Written& still : stills.Items()) {
        const double seconds = shortest + OnlyText(still).Find(u"en")->Word().size() / lettersASecond;
        const Written* moves = still.Find(u"moves");
        pictures.append(QJsonObject{{"at", at},
                                    {"seconds", seconds},
                                    {"sprite", QStringLiteral("Still.spriteatlas[%1%2]").arg(key).arg(++number)},
                                    {"moves", moves ? moves->Word() : QStringLiteral("still")}});
        TalkEntry& entry = Add(telling, ends);
        entry.text = Text(telling, OnlyText(still));
        ends = {{entry.id, {}}};
        clips.append(number == 1 ? QJsonObject{{"at", at}, {"IsOpen", true}, {"ConversationTitle", title}}
                                 : QJsonObject{{"at", at}});
        at += seconds;
    }
    clips.append(QJsonObject{{"at", at - 0.5}, {"IsPause", true}});
    Finish(telling);
    const QJsonObject whole{
        {"length", at}, {"music", music.IsWord() ? music.Word() : QString()}, {"stills", pictures}, {"clips", clips}};
    cutScenes.push_back({key, QJsonDocument(whole).toJson()});
}

}  // namespace Tessaryn::Oathvane::Baking
