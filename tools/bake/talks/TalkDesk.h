#pragma once
#include <QSet>
#include <vector>

#include "engine/talk/core/TalkBook.h"
#include "tools/bake/RowBook.h"

namespace Tessaryn::Oathvane::Baking {

/// A text file that a cut-scene is played from.
struct CutScene {
    QString name;
    QByteArray text;
};

/// What all conversations share while they are written: who speaks, and what has been told.
class TalkDesk {
public:
    struct Speaker {
        Written name;
        QString mood;  ///< unless a line says another one
    };

    TalkDesk(Database& database, const RowBook& book) : database(database), book(book) {}

    /// Throws a Mistake when nobody is called so.
    const Speaker& SpeakerOf(const QString& name, const Place& place);
    int ActorOf(const QString& name, const Place& place);
    static QString PortraitOf(const QString& name, const QString& mood);

    /// A story for all has a conversation for each hero.
    QString TitleOf(const QString& story, const QString& hero, const Place& place) const;
    /// Puts a text into a table of the game, and gives its id as conversations name it.
    QString AddText(Written& content, const char* table, const QString& key, const Written& text) const;
    QString IdOf(const char* table, const QString& key) const;

    QStringList heroes;
    QHash<QString, Speaker> speakers;
    QSet<QString> toldToAll;  ///< stories that every hero hears
    QStringList openings;     ///< stories without lessons, of which one is told before the first event
    QHash<QString, Place> places;
    QHash<QString, Place> askedFor;
    TalkBook talks;
    std::vector<CutScene> cutScenes;

private:
    bool IsHero(const QString& name) const { return name == u"Hero" || heroes.contains(name); }

    Database& database;
    const RowBook& book;
};

// Each takes what people write under that name, and puts rows into the content.
void WriteSpeaker(TalkDesk& desk, Written& content, const QString& key, Written speaker);
void WriteStory(TalkDesk& desk, Written& content, const QString& key, Written story);
void WriteEvent(TalkDesk& desk, Written& content, const QString& key, Written event);
void WriteTalk(TalkDesk& desk, Written& content, const QString& key, Written talk);
void WriteCutScene(TalkDesk& desk, Written& content, const QString& key, Written scene);

bool IsText(const Written& value);
/// The text without what else is said of it. Throws a Mistake when it isn't there in both languages.
Written OnlyText(const Written& value);
/// Leaves out what is nothing.
Written MapOf(const Place& place, std::initializer_list<std::pair<const char*, Written>> fields);
Written& TableIn(Written& content, const char* name);
/// Throws a Mistake when a field is left: "an event has no "colour"".
void RefuseOthers(const Written& left, const char* what);

}  // namespace Tessaryn::Oathvane::Baking
