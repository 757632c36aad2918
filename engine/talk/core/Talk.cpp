#include "engine/talk/core/Talk.h"

#include <QRegularExpression>

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace {

/// How long a line stays that goes on by itself, once it is typed. Chinese says more with a letter.
double SecondsToRead(const QString& text) {
    constexpr double least = 1.2, forALetter = 0.022;
    double letters = 0;
    for (const QChar letter : text) letters += letter.unicode() >= 0x2e80 ? 3 : 1;
    return least + letters * forALetter;
}

}  // namespace

Talk::Talk(FrameLoop& loop, const TalkBook& book, TalkScripts& scripts, Listeners<Line&>& everyLine, TalkPanel* panel)
    : loop(loop), book(book), scripts(scripts), everyLine(everyLine), panel(panel) {}

void Talk::Begin(const Conversation& conversation) {
    active = true;
    Arrive(Reach({conversation.number, 0, {}}));
}

void Talk::Stop() {
    if (!active) return;
    Drop();
    ends();
}

void Talk::Drop() {
    active = false;
    StopWaiting();
    if (asking && panel) panel->CloseMenu();
    asking = false;
}

Talk::State Talk::Reach(const TalkLink& link) {
    State state{&book.Get(link.conversation), book.Find(link), {}, {}};
    const QString where = QStringLiteral("conversation %1, entry %2").arg(state.in->title).arg(link.entry);
    scripts.Run(state.entry->script, where);
    const auto open = [&](const TalkLink& way, const TalkEntry& entry) {
        const TalkActor* speaker = book.Actor(entry.speaker);
        if (speaker && speaker->isPlayer)
            state.answers.push_back({&entry, entry.answer, way});
        else
            state.others.push_back(way);
    };
    bool hasFailed = false;
    for (const TalkLink& way : state.entry->links)
        if (const TalkEntry* entry = book.Find(way); entry && scripts.Holds(way.condition, where, &hasFailed))
            open(way, *entry);
    // What nobody can tell must not end the talk: it goes on as if nothing special were so.
    if (hasFailed && state.IsLast())
        if (const TalkEntry* entry = book.Find(state.entry->links.back())) open(state.entry->links.back(), *entry);
    return state;
}

Talk::State Talk::After(const State& state) {
    return Reach(state.others.empty() ? state.answers.front().Way : state.others.front());
}

Line Talk::LineOf(const State& state) {
    const TalkEntry& entry = *state.entry;
    const auto person = [&](int place) {
        const TalkActor* actor = book.Actor(place);
        return actor ? Line::Person{actor, actor->name, moods.value(actor, actor->portrait)} : Line::Person{};
    };
    // Who listens keeps the face that he made last.
    if (const TalkActor* speaker = book.Actor(entry.speaker); speaker && !entry.portrait.isEmpty())
        moods[speaker] = entry.portrait;
    return {state.in, &entry, person(entry.speaker), person(entry.listener), entry.text, entry.sequence};
}

void Talk::Arrive(State state, bool atOnce) {
    current = std::move(state);
    Line line = LineOf(current);
    everyLine(line);
    lines(line);
    if (!active) return;
    shown = line.Text;
    // Not in this call: a long row of such entries would pile up, and listeners come after the start.
    if (line.Text.isEmpty()) return Wait(0, [this] { Continue(); });

    if (panel) panel->Show(line);
    if (!active) return;
    if (atOnce) {
        if (panel) panel->Complete();
        if (active) Continue();
        return;
    }
    RunSequence(line.Sequence);
}

void Talk::JumpTo(State state) {
    StopWaiting();
    Arrive(std::move(state), true);
}

void Talk::Continue() {
    if (!active || asking) return;
    StopWaiting();
    if (current.IsLast()) return Stop();
    if (current.Asks()) return Ask();
    Arrive(After(current));
}

void Talk::GoOn() {
    if (!active || paused || asking) return;
    if (panel && panel->IsTyping()) return panel->Complete();
    Continue();
}

void Talk::Ask() {
    asking = true;
    std::vector<Answer> menu = current.answers;
    answersTold(menu);
    if (active && panel) panel->Ask(menu);
}

void Talk::Choose(const TalkLink& way) {
    if (!active || paused || !asking) return;
    if (DreySelectedResposeCallback) DreySelectedResposeCallback();
    if (!active) return;
    asking = false;
    if (panel) panel->CloseMenu();
    Arrive(Reach(way));
}

void Talk::SetPaused(bool on) {
    if (on == paused) return;
    paused = on;
    if (panel) panel->SetPaused(on);
    if (!next) return;
    if (on) {
        due -= loop.Now();
        timer.End();
    } else
        Wait(std::max(0.0, due), std::move(next));
}

void Talk::Wait(double seconds, std::function<void()> work) {
    next = std::move(work);
    due = seconds;
    if (paused) return;
    due += loop.Now();
    timer = loop.After(seconds, [this] {
        const auto work = std::exchange(next, nullptr);
        work();
    });
}

void Talk::StopWaiting() {
    timer.End();
    next = nullptr;
    pending.clear();
}

// ---- commands beside a line

void Talk::RunSequence(const QString& sequence) {
    waitsForPress = true;
    pending.clear();
    if (sequence.trimmed().isEmpty()) return;
    static const QRegularExpression form(QStringLiteral(R"(^(\w+)\(([^)]*)\)(?:@Message\((\w+)\))?$)"));
    std::vector<Command> now;
    for (const QString& part : sequence.split(u';')) {
        if (part.trimmed().isEmpty()) continue;
        const auto found = form.match(part.trimmed());
        if (!found.hasMatch()) {
            LogError(QStringLiteral("a talk has no command \"%1\"").arg(part.trimmed()));
            continue;
        }
        Command command{found.captured(1), found.captured(2).trimmed(), found.captured(3)};
        (command.message.isEmpty() ? now : pending).push_back(std::move(command));
    }
    for (const Command& command : now) Do(command);
    // A line may stand there before its commands wait for it.
    if (panel && !panel->IsTyping()) return Typed();
    if (pending.empty()) SequenceEnded();
}

void Talk::Do(const Command& command) {
    if (command.name == u"SetContinueMode")
        waitsForPress = command.argument == u"true";
    else if (command.name == u"Continue")
        Wait(0, [this] { Continue(); });
    else
        LogError(QStringLiteral("a talk has no command \"%1\"").arg(command.name));
}

void Talk::Typed() {
    if (!active || asking) return;
    const auto waiting = std::exchange(pending, {});
    if (waiting.empty() && waitsForPress) return;
    for (const Command& command : waiting)
        if (command.message == u"Typed")
            Do(command);
        else
            pending.push_back(command);
    if (pending.empty()) SequenceEnded();
}

void Talk::SequenceEnded() {
    if (waitsForPress || next) return;
    Wait(current.Asks() ? 0 : SecondsToRead(shown), [this] { Continue(); });
}

}  // namespace Tessaryn
