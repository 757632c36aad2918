#pragma once
#include <QSet>
#include <functional>
#include <vector>

#include "engine/talk/core/TalkBook.h"
#include "tools/bake/RowBook.h"

namespace Tessaryn::Oathvane::Baking {

/// Makes conversations of what people write, and the rows on which they stand: stories, events by the road, talks in
/// the camp, cut-scenes. `content/README.md` tells how they are written.
class TalkForms {
public:
    /// A text file that a cut-scene is played from.
    struct CutScene {
        QString name;
        QByteArray text;
    };

    TalkForms(Database& database, const RowBook& book, std::function<void(const Mistake&)> tell)
        : database(database), book(book), tell(std::move(tell)) {}

    /// Takes speakers, stories, events, talks and cut-scenes out of the files and puts rows of the game's tables there.
    void WriteOut(std::vector<Written>& contents);

    const TalkBook& Talks() const { return talks; }
    const std::vector<CutScene>& CutScenes() const { return cutScenes; }
    /// Where a conversation was written; or where one goes on in it, if it isn't there.
    Place WhereIs(const QString& title) const { return places.value(title, askedFor.value(title)); }

private:
    /// Entries whose next one isn't known yet, each with the condition under which it leads there.
    struct Loose {
        int entry;
        QString condition;
    };
    using Ends = std::vector<Loose>;
    /// The conversation that is being written.
    struct Telling {
        int number;
        QString key;   ///< of the story or talk: texts are called after it
        QString hero;  ///< who leads; empty: whoever
        Written* into;
        std::vector<TalkEntry> entries = {};
        QString scene = {};
        int texts = 0;
        int lastSpeaker = -1;
        QHash<int, int> seats = {};  ///< where each speaker stood last
        int firstOther = -1;         ///< who listens to the first line
    };
    struct Speaker {
        Written name;
        QString mood;  ///< unless a line says another one
    };

    void WriteStory(Written& content, const QString& key, Written story);
    void WriteStoryOf(Written& content, const QString& key, const Written& story, const QString& hero, bool isForAll);
    void WriteEvent(Written& content, const QString& key, Written event);
    void WriteTalk(Written& content, const QString& key, const Written& talk);
    void WriteCutScene(Written& content, const QString& key, Written scene);
    Written Needs(const Written& days, Written needs);

    Telling Begin(Written& content, const QString& title, const QString& key, const QString& hero, const Place& place);
    void Finish(Telling& telling);
    Ends Tell(Telling& telling, const std::vector<Written>& steps, Ends ends);
    Ends TellOne(Telling& telling, const Written& step, Ends ends);
    Ends TellChoice(Telling& telling, const Written& answers, const Ends& ends);
    Ends TellDrawn(Telling& telling, const Written& choices, const Ends& ends);
    /// Adds an entry and leads all loose ends to it.
    TalkEntry& Add(Telling& telling, const Ends& ends);
    void SetSpeaker(Telling& telling, TalkEntry& entry, const Written::Field& line);
    void LookAhead(Telling& telling, const std::vector<Written>& steps);

    /// Throws a Mistake when nobody is called so.
    const Speaker& SpeakerOf(const QString& name, const Place& place);
    int ActorOf(const Telling& telling, const QString& name, const Place& place);
    QString PortraitOf(const QString& name, const QString& mood) const;
    bool IsHero(const QString& name) const { return name == u"Hero" || heroes.contains(name); }
    /// The row of that text, as conversations name it.
    QString Text(Telling& telling, const Written& text);
    QString AddText(Written& content, const char* table, const QString& key, const Written& text);
    QString ScriptOf(const Telling& telling, const Written& calls) const;
    QString IdOf(const char* table, const QString& key) const;
    QString TitleFor(const QString& story, const QString& hero, const Place& place) const;

    Database& database;
    const RowBook& book;
    std::function<void(const Mistake&)> tell;
    QStringList heroes;
    QHash<QString, Speaker> speakers;
    QHash<QString, QSet<QString>> ledBy;  ///< the heroes of each story that is told to all
    QStringList openings;                 ///< stories without lessons, of which one is told before the first event
    QSet<QString> optional;               ///< awards that are a choice
    QHash<QString, Place> places;
    QHash<QString, Place> askedFor;
    TalkBook talks;
    std::vector<CutScene> cutScenes;
};

}  // namespace Tessaryn::Oathvane::Baking
