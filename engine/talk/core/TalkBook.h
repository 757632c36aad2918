#pragma once
#include <QHash>
#include <QString>
#include <unordered_map>
#include <vector>

namespace Tessaryn {

/// Somebody who speaks in conversations.
struct TalkActor {
    QString name;  ///< in the data; what players read is made of the field "Description"
    bool isPlayer = false;
    QString portrait;  ///< address of a sprite
    QHash<QString, QString> fields;
};

/// A way from one entry to another, also into other conversations. It is open while its condition holds.
struct TalkLink {
    int conversation = 0;
    int entry = 0;
    QString condition;  ///< an expression; empty: always
};

/// Something that is said. The entry 0 of a conversation is its start: it says nothing.
struct TalkEntry {
    int id = 0;
    int speaker = -1;  ///< place in `TalkBook::actors`
    int listener = -1;
    QString text;         ///< what is said aloud; empty: on to the next one
    QString answer;       ///< what stands on the button, when the player may choose it
    QString portrait;     ///< of the speaker, in the mood of this line; empty: that of the actor
    QString sequence;     ///< commands that run beside the line
    QString script;       ///< runs when the entry is reached
    bool isMenu = false;  ///< it stands in a menu even when there is no other answer
    std::vector<TalkLink> links;
    QHash<QString, QString> fields;

    QString Field(const QString& name, const QString& otherwise = {}) const { return fields.value(name, otherwise); }
};

struct Conversation {
    int number = 0;  ///< its place in the book
    QString title;
    std::vector<TalkEntry> entries;
};

/// All conversations and everybody who speaks in them, as the content was baked.
class TalkBook {
public:
    /// None when there is no conversation of that title.
    const Conversation* Find(const QString& title) const;
    /// None when the link leads nowhere.
    const TalkEntry* Find(const TalkLink& link) const;
    const Conversation& Get(int number) const { return conversations[number]; }
    Conversation& Get(int number) { return conversations[number]; }
    const std::vector<Conversation>& Conversations() const { return conversations; }
    const TalkActor* Actor(int place) const { return place < 0 ? nullptr : &actors[place]; }
    const TalkActor* Actor(const QString& name) const;
    const std::vector<TalkActor>& Actors() const { return actors; }

    /// The place of that actor, who is added if nobody is called so.
    int AddActor(const TalkActor& actor);
    /// In place of one of the same title, if there is one.
    Conversation& AddConversation(const QString& title);

    QByteArray Write() const;
    /// Throws a Fault for anything but what `Write` made.
    static TalkBook Read(const QByteArray& bytes);
    /// Adds another book to this one.
    void Add(const TalkBook& other);

private:
    std::vector<TalkActor> actors;
    std::vector<Conversation> conversations;
    QHash<QString, int> byTitle;
};

}  // namespace Tessaryn
