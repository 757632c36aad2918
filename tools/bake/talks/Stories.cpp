#include "tools/bake/talks/Telling.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

/// When and where it is told.
void SetMoment(Written& row, Written& story) {
    if (const Written day = story.Take(u"day"); day.IsWord()) row.Set("TriggerDay", day);
    if (const Written in = story.Take(u"in"); in.IsWord()) {
        if (in.Word() != u"map" && in.Word() != u"camp")
            throw Mistake{in.Where(),
                          QStringLiteral("a story plays in the map or in the camp; those of quests say nothing")};
        row.Set("TriggerPoint", in.Says(in.Word() == u"map" ? "InMap" : "InCamp"));
    }
    if (const Written index = story.Take(u"index"); index.IsWord()) row.Set("StoryIndex", index);
    if (const Written teaching = story.Take(u"teaching"); teaching.IsWord()) row.Set("IsTeaching", teaching);
}

/// Somebody else's story can't have been told to this hero.
void SetStoriesBefore(Written& row, Written& story, const TalkDesk& desk, const QString& hero) {
    std::vector<Written> preludes;
    const auto add = [&](const Written& before) {
        std::vector<Written> stories;
        for (const Written& one : before.AsList())
            stories.push_back(one.Says(desk.TitleOf(one.Word(), hero, one.Where())));
        if (stories.empty()) throw Mistake{before.Where(), QStringLiteral("which stories come before it?"), 80};
        preludes.push_back(MapOf(story.Where(), {{"PreStory", Written::List(stories, before.Where())}}));
    };
    if (const Written after = story.Take(u"after"); !after.IsNothing()) add(after);
    for (const Written& list : story.Take(u"after one of").AsList()) add(list);
    if (!preludes.empty()) row.Set("PreStoryList", Written::List(preludes, story.Where()));
}

void SetJourney(Written& row, Written& story) {
    const Written city = story.Take(u"goes to");
    if (!city.IsWord()) return;
    row.Set("MoveToCity", city);
    if (const Written said = story.Take(u"on arrival"); !said.IsNothing()) row.Set("MoveOverAlert", OnlyText(said));
}

void SetMovies(Written& row, Written& story) {
    std::vector<Written> movies;
    for (const auto& [word, moment] : {std::pair(u"opens with", "Start"), {u"ends with", "End"}})
        if (const Written movie = story.Take(word); movie.IsWord())
            movies.push_back(
                MapOf(story.Where(), {{"TimeLineName", movie.Says(movie.Word() + QStringLiteral(".playable"))},
                                      {"MovieTimePoint", movie.Says(QString::fromLatin1(moment))}}));
    if (!movies.empty()) row.Set("StoryMovie", Written::List(movies, story.Where()));
}

Written GiftOf(Written& award, const Place& place) {
    Written force = award.Take(u"force");
    const Written heron = force.Take(u"heron"), thorn = force.Take(u"thorn");
    return MapOf(place, {{"MoneyAdd", award.Take(u"money")},
                         {"HpAdd", award.Take(u"hp")},
                         {"HolyRelic", award.Take(u"relic")},
                         {"Mate", award.Take(u"mate")},
                         {"Skills", award.Take(u"cards")},
                         {"CampForceAdd", heron.IsNothing() ? thorn : heron},
                         {"Camp", heron.IsWord()   ? heron.Says("England")
                                  : thorn.IsWord() ? thorn.Says("France")
                                                   : Written()}});
}

Written ChoiceOf(Written& award, const Written& count, const Place& place) {
    const Written mates = award.Take(u"mates"), relics = award.Take(u"relics"), cards = award.Take(u"cards");
    const auto odds = [&](const Written& pool) { return pool.IsNothing() ? pool : count.Says("1"); };
    return MapOf(place, {{"AwardNum", count},
                         {"RolePool", mates},
                         {"RoleProbability", odds(mates)},
                         {"HolyRelicPool", relics},
                         {"HolyRelicProbability", odds(relics)},
                         {"SkillPool", cards},
                         {"SkillProbability", odds(cards)}});
}

/// Returns the names of those of which the player chooses.
QSet<QString> SetAwards(Written& row, Written& story) {
    Written gifts = Written::Map(story.Where()), choices = gifts;
    QSet<QString> chosen;
    const Written awards = story.Take(u"awards");
    for (const auto& [name, value, place] : awards.Fields()) {
        Written award = value;
        if (const Written count = award.Take(u"choose"); count.IsWord()) {
            choices.Set(name, ChoiceOf(award, count, place));
            chosen += name;
        } else
            gifts.Set(name, GiftOf(award, place));
        RefuseOthers(award, "an award");
    }
    if (!gifts.Fields().empty()) row.Set("StoryAward", gifts);
    if (!choices.Fields().empty()) row.Set("OptionalAward", choices);
    return chosen;
}

void WriteFor(const QString& hero, TalkDesk& desk, Written& content, const QString& key, Written story) {
    const Place place = story.Where();
    const QString title = desk.TitleOf(key, hero, place);
    Written row =
        MapOf(place, {{"in", {key, place}}, {"Conversation", {title, place}}, {"TriggerMainRole", {hero, place}}});
    SetMoment(row, story);
    SetStoriesBefore(row, story, desk, hero);
    SetJourney(row, story);
    SetMovies(row, story);
    const QSet<QString> choices = SetAwards(row, story);
    const Written talk = story.Take(u"talk");
    if (!talk.IsList() || talk.Items().empty())
        throw Mistake{place, QStringLiteral("a story is told: it has a talk"), 86};
    RefuseOthers(story, "a story");
    TableIn(content, "Story").Set(title, row);

    Telling telling(desk, content, key, place, hero);
    telling.SetChoices(choices);
    telling.LookAhead(talk.Items());
    telling.Tell(talk.Items());
    telling.Finish();
}

}  // namespace

void WriteStory(TalkDesk& desk, Written& content, const QString& key, Written story) {
    if (!story.IsMap()) throw Mistake{story.Where(), QStringLiteral("a story is written as fields with their values")};
    const Written hero = story.Take(u"hero");
    const bool isForAll = !hero.IsWord() || hero.Word() == u"all";
    for (const QString& one : isForAll ? desk.heroes : QStringList(hero.Word()))
        WriteFor(one, desk, content, key, story);
}

}  // namespace Tessaryn::Oathvane::Baking
