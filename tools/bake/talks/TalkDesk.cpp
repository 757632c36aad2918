#include "tools/bake/talks/TalkDesk.h"

#include "tables/BG_RoleLocalzation.h"

namespace Tessaryn::Oathvane::Baking {

using Project::Database::BG_RoleLocalzation;

// --- what is written

bool IsText(const Written& value) {
    return value.IsMap() && value.Find(u"cn") && value.Find(u"en");
}

Written OnlyText(const Written& value) {
    if (!IsText(value))
        throw Mistake{value.Where(), QStringLiteral("a text must stand here in both languages: {cn: …, en: …}"), 10};
    Written text = Written::Map(value.Where());
    for (const char* language : {"cn", "en"}) text.Set(language, *value.Find(QLatin1String(language)));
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

void RefuseOthers(const Written& left, const char* what) {
    for (const auto& field : left.Fields())
        throw Mistake{field.place, QStringLiteral("%1 has no \"%2\"").arg(QLatin1String(what), field.name)};
}

// --- who speaks

namespace {

QString NameKeyOf(const QString& speaker) {
    return QStringLiteral("Speaker ") + speaker;
}

}  // namespace

void WriteSpeaker(TalkDesk& desk, Written& content, const QString& key, Written speaker) {
    const Written mood = speaker.Take(u"usually");
    desk.speakers[key] = {speaker, mood.IsWord() ? mood.Word() : QString()};
    // A hero is called as his card is.
    if (IsText(speaker)) desk.AddText(content, "RoleLocalzation", NameKeyOf(key), speaker);
}

const TalkDesk::Speaker& TalkDesk::SpeakerOf(const QString& name, const Place& place) {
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

int TalkDesk::ActorOf(const QString& name, const Place& place) {
    const Speaker& known = SpeakerOf(name, place);
    TalkActor actor{name, IsHero(name), PortraitOf(name, known.mood), {}};
    actor.fields["Description"] =
        IdOf("RoleLocalzation", IsText(known.name) ? NameKeyOf(name) : QStringLiteral("Role/%1/RoleName").arg(name));
    return talks.AddActor(actor);
}

QString TalkDesk::PortraitOf(const QString& name, const QString& mood) {
    return mood.isEmpty() ? QString() : QStringLiteral("Speaker.spriteatlas[%1_%2]").arg(name, mood);
}

// --- what has been told

QString TalkDesk::TitleOf(const QString& story, const QString& hero, const Place& place) const {
    if (!toldToAll.contains(story)) return story;
    if (!heroes.contains(hero)) throw Mistake{place, QStringLiteral("%1 isn't told to %2").arg(story, hero)};
    return QStringLiteral("%1 (%2)").arg(story, hero);
}

QString TalkDesk::AddText(Written& content, const char* table, const QString& key, const Written& text) const {
    Written& rows = TableIn(content, table);
    // What is told for several heroes is written once.
    if (!rows.Find(key)) rows.Set(key, OnlyText(text));
    return IdOf(table, key);
}

QString TalkDesk::IdOf(const char* table, const QString& key) const {
    return book.IdOf(*database.Find(QString::fromLatin1(table)), key).Text();
}

}  // namespace Tessaryn::Oathvane::Baking
