#pragma once
#include "tools/bake/talks/TalkDesk.h"

namespace Tessaryn::Oathvane::Baking {

/// One conversation while it is written: each line, menu and branch becomes entries that lead to the next ones.
class Telling {
public:
    /// Entries whose next one isn't known yet, each with the condition under which it leads there.
    struct Loose {
        int entry;
        QString condition;
    };
    using Ends = std::vector<Loose>;

    /// `key` is that of the story or talk. `hero` leads; empty: whoever.
    Telling(TalkDesk& desk, Written& content, const QString& key, const Place& place, const QString& hero = {});
    /// The calls "award …" of a story may mean these: awards of which the player takes some.
    void SetChoices(QSet<QString> awards) { choices = std::move(awards); }

    /// Tells all steps from the given ends on; returns those at which they stop.
    Ends Tell(const std::vector<Written>& steps, Ends ends = {{0, {}}});
    /// Lets somebody listen to the first line: whoever speaks next in all these steps.
    void LookAhead(const std::vector<Written>& steps);
    /// Puts the conversation into the book.
    void Finish();

    /// Adds an entry and leads all loose ends to it.
    TalkEntry& Add(const Ends& ends);
    TalkEntry& At(int entry) { return entries[std::size_t(entry)]; }
    int ActorOf(const QString& name, const Place& place);
    /// The row of that text, as conversations name it.
    QString Text(const Written& text);

private:
    Ends TellOne(const Written& step, Ends ends);
    Ends TellBranch(const Written& step, const Ends& ends);
    Ends TellChoice(const Written& answers, const Ends& ends);
    Ends TellDrawn(const Written& drawn, const Ends& ends);
    void GoOnIn(const Written& story, const Ends& ends);
    void SetSpeaker(TalkEntry& entry, const Written::Field& line);
    QString ScriptOf(const Written& calls) const;

    TalkDesk& desk;
    Written& content;
    QString key;  ///< texts are called after it
    QString hero;
    QString title;
    int number;
    QSet<QString> choices;
    std::vector<TalkEntry> entries{1};
    QString scene;
    int texts = 0;
    int lastSpeaker = -1;
    QHash<int, int> seats;  ///< where each speaker stood last
    int firstOther = -1;    ///< who listens to the first line
};

}  // namespace Tessaryn::Oathvane::Baking
