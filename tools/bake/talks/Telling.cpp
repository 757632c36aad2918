#include "tools/bake/talks/Telling.h"

#include <functional>

namespace Tessaryn::Oathvane::Baking {
namespace {

using Condition = QString;

Condition Both(const Condition& a, const Condition& b) {
    if (a.isEmpty()) return b;
    return b.isEmpty() ? a : QStringLiteral("(%1) and (%2)").arg(a, b);
}

Condition Not(const Condition& condition) {
    return QStringLiteral("not (%1)").arg(condition);
}

}  // namespace

Telling::Telling(TalkDesk& desk, Written& content, const QString& key, const Place& place, const QString& hero)
    : desk(desk),
      content(content),
      key(key),
      hero(hero),
      title(hero.isEmpty() ? key : desk.TitleOf(key, hero, place)),
      number(desk.talks.AddConversation(title).number) {
    desk.places[title] = place;
}

void Telling::Finish() {
    desk.talks.Get(number).entries = std::move(entries);
}

int Telling::ActorOf(const QString& name, const Place& place) {
    return desk.ActorOf(name == u"Hero" && !hero.isEmpty() ? hero : name, place);
}

QString Telling::Text(const Written& text) {
    return desk.AddText(content, "TalkLanguage", QStringLiteral("%1, %2").arg(key).arg(++texts), text);
}

// --- who speaks

void Telling::SetSpeaker(TalkEntry& entry, const Written::Field& line) {
    const QString name = line.name.section(u' ', 0, 0);
    const QString mood = line.name.section(u' ', 1);
    entry.speaker = ActorOf(name, line.place);
    if (!mood.isEmpty()) entry.portrait = TalkDesk::PortraitOf(desk.talks.Actor(entry.speaker)->name, mood);

    // Two are seen at a time: who speaks, and who spoke before.
    const bool isHero = desk.talks.Actor(entry.speaker)->isPlayer;
    if (lastSpeaker >= 0 && lastSpeaker != entry.speaker)
        entry.listener = lastSpeaker;
    else if (lastSpeaker < 0)
        entry.listener = firstOther;
    else if (!entries.empty())
        for (auto before = entries.rbegin() + 1; before != entries.rend() && entry.listener < 0; ++before)
            if (before->speaker == entry.speaker && before->listener >= 0) entry.listener = before->listener;
    if (entry.listener == entry.speaker) entry.listener = -1;
    lastSpeaker = entry.speaker;

    // The leader stands at the left and whoever talks with him at the right. Two others stay where they were, if they
    // can.
    const auto isPlayer = [&](int actor) { return actor >= 0 && desk.talks.Actor(actor)->isPlayer; };
    const int before = seats.value(entry.listener, -1);
    const int seat = isHero                     ? 0
                     : isPlayer(entry.listener) ? 1
                     : before >= 0              ? 1 - before
                                                : seats.value(entry.speaker, 1);
    seats[entry.speaker] = seat;
    entry.fields["PanelPosition"] = QString::number(seat);
    if (entry.listener < 0) return;
    seats[entry.listener] = 1 - seat;
    entry.fields["ConversationPostion"] = QString::number(1 - seat);
}

void Telling::LookAhead(const std::vector<Written>& steps) {
    int first = -1;
    const std::function<void(const std::vector<Written>&)> look = [&](const std::vector<Written>& list) {
        for (const Written& step : list)
            for (const auto& field : step.Fields()) {
                if (field.value.IsList()) look(field.value.Items());
                if (!IsText(field.value) || field.name == u"says") continue;
                const int actor = ActorOf(field.name.section(u' ', 0, 0), field.place);
                if (first < 0)
                    first = actor;
                else if (actor != first && firstOther < 0)
                    firstOther = actor;
            }
    };
    look(steps);
}

// --- what is said

TalkEntry& Telling::Add(const Ends& ends) {
    const int id = int(entries.size());
    for (const Loose& end : ends) At(end.entry).links.push_back({number, id, end.condition});
    TalkEntry& entry = entries.emplace_back();
    entry.id = id;
    // On each of them, since whoever runs ahead sees only where he arrives.
    if (!scene.isEmpty()) entry.fields["ConversationBG"] = scene;
    return entry;
}

Telling::Ends Telling::Tell(const std::vector<Written>& steps, Ends ends) {
    for (const Written& step : steps) {
        if (ends.empty()) throw Mistake{step.Where(), QStringLiteral("nobody gets here: the talk went on elsewhere")};
        ends = TellOne(step, std::move(ends));
    }
    return ends;
}

Telling::Ends Telling::TellOne(const Written& step, Ends ends) {
    if (!step.IsMap() || step.Fields().empty())
        throw Mistake{step.Where(), QStringLiteral("a step of a talk is written as \"Somebody mood: {cn: …, en: …}\"")};
    Written rest = step;
    const Written calls = rest.Take(u"calls"), animation = rest.Take(u"animation"), loops = rest.Take(u"loops");
    rest.Take(u"odds");
    if (const Written* behind = rest.Find(u"scene")) {
        scene = QStringLiteral("StoryBG.spriteatlas[%1]").arg(behind->Word());
        return ends;
    }
    if (rest.Find(u"if") && rest.Find(u"then")) return TellBranch(rest, ends);
    if (const Written* answers = rest.Find(u"answers")) return TellChoice(*answers, ends);
    if (const Written* drawn = rest.Find(u"one of")) return TellDrawn(*drawn, ends);
    if (const Written* story = rest.Find(u"go on in")) {
        GoOnIn(*story, ends);
        return {};
    }
    const auto line = std::find_if(rest.Fields().begin(), rest.Fields().end(),
                                   [](const Written::Field& field) { return IsText(field.value); });
    if (line == rest.Fields().end())
        throw Mistake{step.Where(), QStringLiteral("\"%1\" is no step of a talk").arg(rest.Fields()[0].name)};
    TalkEntry& entry = Add(ends);
    SetSpeaker(entry, *line);
    entry.text = Text(line->value);
    entry.script = ScriptOf(calls);
    if (animation.IsWord()) entry.fields["Animation"] = animation.Word();
    if (loops.IsWord()) entry.fields["AnimationIsLoop"] = loops.Word() == u"yes" ? "True" : "False";
    return {{entry.id, {}}};
}

Telling::Ends Telling::TellBranch(const Written& step, const Ends& ends) {
    const QString holds = step.Find(u"if")->Word(), sceneBefore = scene;
    const int speaker = lastSpeaker;
    Ends yes = ends, no = ends;
    for (Loose& end : yes) end.condition = Both(end.condition, holds);
    for (Loose& end : no) end.condition = Both(end.condition, Not(holds));
    yes = Tell(step.Find(u"then")->AsList(), yes);
    const QString sceneThen = std::exchange(scene, sceneBefore);
    lastSpeaker = speaker;
    if (const Written* otherwise = step.Find(u"else")) no = Tell(otherwise->AsList(), no);
    if (scene != sceneThen) scene.clear();
    yes.insert(yes.end(), no.begin(), no.end());
    return yes;
}

void Telling::GoOnIn(const Written& story, const Ends& ends) {
    const QString other = desk.TitleOf(story.Word(), hero, story.Where());
    desk.askedFor[other] = story.Where();
    const Conversation* known = desk.talks.Find(other);
    const int there = known ? known->number : desk.talks.AddConversation(other).number;
    for (const Loose& end : ends) At(end.entry).links.push_back({there, 0, end.condition});
}

Telling::Ends Telling::TellChoice(const Written& answers, const Ends& ends) {
    Ends all;
    const QString sceneBefore = scene;
    const int speaker = lastSpeaker;
    bool isSame = true;
    for (const Written& written : answers.AsList()) {
        const Written* says = written.Find(u"says");
        if (!says) throw Mistake{written.Where(), QStringLiteral("an answer says something")};
        scene = sceneBefore;
        lastSpeaker = speaker;
        Ends here = ends;
        if (const Written* condition = written.Find(u"if"))
            for (Loose& end : here) end.condition = Both(end.condition, condition->Word());
        TalkEntry& entry = Add(here);
        entry.speaker = ActorOf("Hero", written.Where());
        entry.fields["PanelPosition"] = "0";
        entry.isMenu = true;
        entry.answer = Text(*says);
        if (const Written* calls = written.Find(u"calls")) entry.script = ScriptOf(*calls);
        const Written* then = written.Find(u"then");
        const Ends left = Tell(then ? then->AsList() : std::vector<Written>(), {{entry.id, {}}});
        all.insert(all.end(), left.begin(), left.end());
        isSame = isSame && scene == sceneBefore;
    }
    if (!isSame) scene.clear();
    return all;
}

/// One call of GetRandom decides. Those that ask for something share a band of their own: only one of them can hold.
Telling::Ends Telling::TellDrawn(const Written& drawn, const Ends& ends) {
    for (const Loose& end : ends) {
        QString& script = At(end.entry).script;
        if (!script.contains(QLatin1String("GetRandom()")))
            script += script.isEmpty() ? "GetRandom()" : "; GetRandom()";
    }
    std::vector<const Written*> asking, others;
    for (const Written& choice : drawn.Items()) (choice.Find(u"if") ? asking : others).push_back(&choice);
    if (others.empty()) throw Mistake{drawn.Where(), QStringLiteral("one of them must be there for everybody")};
    Ends all;
    const int speaker = lastSpeaker;
    const auto add = [&](const Written& choice, const QString& condition) {
        lastSpeaker = speaker;
        Ends here = ends;
        for (Loose& end : here) end.condition = Both(end.condition, condition);
        Written step = choice;
        step.Take(u"if");
        const Ends left = TellOne(step, here);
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

QString Telling::ScriptOf(const Written& calls) const {
    static const QHash<QString, const char*> arguments = {
        {"AddVisitedNPC", "Role"}, {"RemoveVisitedNPC", "Role"}, {"RemoveStoryMate", "Role"}};
    QStringList lines;
    for (const Written& call : calls.AsList()) {
        const QString name = call.Word().section(u' ', 0, 0), argument = call.Word().section(u' ', 1);
        const auto add = [&](const QString& function, const char* table, const QString& row) {
            lines += QStringLiteral("%1(\"%2\")").arg(function, desk.IdOf(table, row));
        };
        if (name == u"award" && choices.contains(argument))
            add("AddOptionalAward", "OptionalAward", title + '/' + argument);
        else if (name == u"award")
            add("AddStoryAward", "StoryAward", title + '/' + argument);
        else if (const char* table = arguments.value(name))
            add(name, table, argument);
        else if (argument.isEmpty())
            lines += name + QStringLiteral("()");
        else
            throw Mistake{call.Where(), QStringLiteral("\"%1\" can't be called").arg(call.Word())};
    }
    return lines.join(QStringLiteral("; "));
}

}  // namespace Tessaryn::Oathvane::Baking
