#include "engine/talk/core/TalkBook.h"

#include <QDataStream>

#include "engine/kernel/Log.h"

namespace Tessaryn {

static constexpr quint32 Mark = 0x7a1c0001;

// Not in a namespace of their own, where templates would not find them.
template <class Item>
static QDataStream& operator<<(QDataStream& out, const std::vector<Item>& items) {
    out << quint32(items.size());
    for (const Item& item : items) out << item;
    return out;
}
template <class Item>
static QDataStream& operator>>(QDataStream& in, std::vector<Item>& items) {
    quint32 count = 0;
    in >> count;
    items.clear();
    while (count-- > 0 && in.status() == QDataStream::Ok) in >> items.emplace_back();
    return in;
}

static QDataStream& operator<<(QDataStream& out, const TalkActor& actor) {
    return out << actor.name << actor.isPlayer << actor.portrait << actor.fields;
}
static QDataStream& operator>>(QDataStream& in, TalkActor& actor) {
    return in >> actor.name >> actor.isPlayer >> actor.portrait >> actor.fields;
}
static QDataStream& operator<<(QDataStream& out, const TalkLink& link) {
    return out << qint32(link.conversation) << qint32(link.entry) << link.condition;
}
static QDataStream& operator>>(QDataStream& in, TalkLink& link) {
    return in >> link.conversation >> link.entry >> link.condition;
}
static QDataStream& operator<<(QDataStream& out, const TalkEntry& entry) {
    out << qint32(entry.id) << qint32(entry.speaker) << qint32(entry.listener) << entry.text << entry.answer
        << entry.portrait << entry.sequence << entry.script << entry.isMenu;
    return out << entry.links << entry.fields;
}
static QDataStream& operator>>(QDataStream& in, TalkEntry& entry) {
    in >> entry.id >> entry.speaker >> entry.listener >> entry.text >> entry.answer >> entry.portrait >>
        entry.sequence >> entry.script >> entry.isMenu;
    return in >> entry.links >> entry.fields;
}
static QDataStream& operator<<(QDataStream& out, const Conversation& conversation) {
    return out << conversation.title << conversation.entries;
}
static QDataStream& operator>>(QDataStream& in, Conversation& conversation) {
    return in >> conversation.title >> conversation.entries;
}

const Conversation* TalkBook::Find(const QString& title) const {
    const auto found = byTitle.find(title);
    return found == byTitle.end() ? nullptr : &conversations[*found];
}

const TalkEntry* TalkBook::Find(const TalkLink& link) const {
    if (link.conversation < 0 || link.conversation >= int(conversations.size())) return nullptr;
    const auto& entries = conversations[link.conversation].entries;
    return link.entry < 0 || link.entry >= int(entries.size()) ? nullptr : &entries[link.entry];
}

const TalkActor* TalkBook::Actor(const QString& name) const {
    for (const TalkActor& actor : actors)
        if (actor.name == name) return &actor;
    return nullptr;
}

int TalkBook::AddActor(const TalkActor& actor) {
    for (std::size_t place = 0; place < actors.size(); ++place)
        if (actors[place].name == actor.name) return int(place);
    actors.push_back(actor);
    return int(actors.size()) - 1;
}

Conversation& TalkBook::AddConversation(const QString& title) {
    const auto known = byTitle.find(title);
    const int number = known == byTitle.end() ? int(conversations.size()) : *known;
    if (known == byTitle.end()) conversations.emplace_back();
    conversations[number] = {number, title, {}};
    byTitle[title] = number;
    return conversations[number];
}

void TalkBook::Add(const TalkBook& other) {
    std::vector<int> actorPlaces, numbers;
    for (const TalkActor& actor : other.actors) actorPlaces.push_back(AddActor(actor));
    for (const Conversation& conversation : other.conversations)
        numbers.push_back(AddConversation(conversation.title).number);
    const auto moved = [&](int place) { return place < 0 ? place : actorPlaces[place]; };
    for (const Conversation& conversation : other.conversations) {
        auto& entries = conversations[numbers[conversation.number]].entries;
        entries = conversation.entries;
        for (TalkEntry& entry : entries) {
            entry.speaker = moved(entry.speaker);
            entry.listener = moved(entry.listener);
            for (TalkLink& link : entry.links) link.conversation = numbers[link.conversation];
        }
    }
}

QByteArray TalkBook::Write() const {
    QByteArray bytes;
    QDataStream out(&bytes, QDataStream::WriteOnly);
    out.setVersion(QDataStream::Qt_6_0);
    out << Mark << actors << conversations;
    return bytes;
}

TalkBook TalkBook::Read(const QByteArray& bytes) {
    QDataStream in(bytes);
    in.setVersion(QDataStream::Qt_6_0);
    quint32 mark = 0;
    TalkBook book;
    in >> mark >> book.actors >> book.conversations;
    if (mark != Mark || in.status() != QDataStream::Ok) throw Fault(QStringLiteral("this is no book of talks"));
    for (std::size_t number = 0; number < book.conversations.size(); ++number) {
        book.conversations[number].number = int(number);
        book.byTitle[book.conversations[number].title] = int(number);
    }
    return book;
}

}  // namespace Tessaryn
