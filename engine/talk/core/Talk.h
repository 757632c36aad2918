#pragma once
#include <functional>
#include <vector>

#include "engine/kernel/FrameLoop.h"
#include "engine/kernel/Listeners.h"
#include "engine/talk/core/TalkBook.h"
#include "engine/talk/core/TalkScripts.h"

namespace Tessaryn {

/// What is about to be said. Whoever is told may change texts, portraits and the sequence; the next one sees the
/// change.
struct Line {
    struct Person {
        const TalkActor* Actor = nullptr;
        QString Name;      ///< as shown
        QString Portrait;  ///< address of a sprite
    };
    const Conversation* In = nullptr;
    const TalkEntry* Entry = nullptr;
    Person Speaker;
    Person Listener;
    QString Text;      ///< empty: on to the next one
    QString Sequence;  ///< commands that run beside the line; none: it waits for "go on"

    /// The start of a conversation says nothing.
    bool IsStart() const { return Entry->id == 0; }
    bool IsOfPlayer() const { return Speaker.Actor && Speaker.Actor->isPlayer; }
};

/// What the player may answer.
struct Answer {
    const TalkEntry* Entry = nullptr;
    QString Text;
    TalkLink Way;
};

/// Where a conversation is shown: on a dialogue panel, or nowhere in tests.
class TalkPanel {
public:
    virtual ~TalkPanel() = default;
    /// Shows the line and types it out; `Talk::Typed` is told when it is there.
    virtual void Show(const Line& line) = 0;
    virtual bool IsTyping() const = 0;
    virtual void Complete() = 0;
    /// Asks the player, who answers by `Talk::Choose`.
    virtual void Ask(const std::vector<Answer>& answers) = 0;
    virtual void CloseMenu() = 0;
    virtual void SetPaused(bool on) = 0;
};

/// A conversation that is running, or has just ended.
///
/// At each entry, in this order: its script runs, the conditions of its links are asked, the line is told, then shown.
/// Afterwards it goes on with the first open entry of somebody else; if there is none, the player answers; if there is
/// nothing to answer, it ends. A single answer is taken without asking, unless it is marked for the menu.
class Talk {
public:
    Talk(FrameLoop& loop, const TalkBook& book, TalkScripts& scripts, Listeners<Line&>& everyLine, TalkPanel* panel);
    Talk(const Talk&) = delete;
    Talk& operator=(const Talk&) = delete;

    /// True until the end is told, also while it is paused.
    bool IsActive() const { return active; }
    /// Ends it now: it is no longer active, and then its end is told. Stopping one that has ended does nothing.
    void Stop();
    /// Ends it without telling anybody: those who listen have gone.
    void Drop();
    /// Typing, times and presses stand still. Nothing is told again afterwards.
    void SetPaused(bool on);

    /// Told before each line is shown, on a later frame than the start.
    Subscription OnLine(std::function<void(Line&)> handler) { return lines.Add(std::move(handler)); }
    /// Told before the player is asked.
    Subscription OnAnswers(std::function<void(std::vector<Answer>&)> handler) {
        return answersTold.Add(std::move(handler));
    }
    Subscription OnEnd(std::function<void()> handler) { return ends.Add(std::move(handler)); }
    /// Runs first when the player has chosen an answer.
    std::function<void()> DreySelectedResposeCallback;

    // ---- what the panel tells

    /// The player wants to go on: a line that is being typed is there at once, else the next one comes.
    void GoOn();
    void Choose(const TalkLink& way);
    /// The line stands there.
    void Typed();

    // ---- for whoever runs ahead

    /// An entry that has been reached, and what may follow.
    struct State {
        const Conversation* in = nullptr;
        const TalkEntry* entry = nullptr;
        std::vector<TalkLink> others;
        std::vector<Answer> answers;

        /// The player is asked after it.
        bool Asks() const { return others.empty() && !answers.empty() && !TakesAnswer(); }
        /// There is one answer, and it is taken without asking.
        bool TakesAnswer() const { return others.empty() && answers.size() == 1 && !answers.front().Entry->isMenu; }
        bool IsLast() const { return others.empty() && answers.empty(); }
    };
    const State& Current() const { return current; }
    /// Reaches the entry behind that one: its script runs. Not where the player is asked, nor behind the last one.
    State After(const State& state);
    /// Goes on from there: its line is told, and stands there at once.
    void JumpTo(State state);
    /// Without looking whether a line is still being typed.
    void Continue();

    void Begin(const Conversation& conversation);

private:
    State Reach(const TalkLink& link);
    void Arrive(State state, bool atOnce = false);
    Line LineOf(const State& state);
    void Ask();
    void RunSequence(const QString& sequence);
    void SequenceEnded();
    void Wait(double seconds, std::function<void()> work);
    /// Nothing comes by itself any more.
    void StopWaiting();

    FrameLoop& loop;
    const TalkBook& book;
    TalkScripts& scripts;
    Listeners<Line&>& everyLine;
    TalkPanel* panel;

    bool active = false;
    bool paused = false;
    bool asking = false;
    State current;
    QString shown;  // the text of the line
    QHash<const TalkActor*, QString> moods;

    bool waitsForPress = true;
    struct Command {
        QString name;
        QString argument;
        QString message;
    };
    void Do(const Command& command);
    std::vector<Command> pending;

    Subscription timer;
    std::function<void()> next;
    double due = 0;

    Listeners<Line&> lines;
    Listeners<std::vector<Answer>&> answersTold;
    Listeners<> ends;
};

}  // namespace Tessaryn
