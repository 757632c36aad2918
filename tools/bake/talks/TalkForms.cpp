#include "tools/bake/talks/TalkForms.h"

#include "tools/bake/rules/Who.h"

namespace Tessaryn::Oathvane::Baking {

void TalkForms::WriteOut(std::vector<Written>& contents) {
    LookAhead(contents);
    using Form = void (*)(TalkDesk & desk, Written & content, const QString& key, Written written);
    static constexpr std::pair<const char*, Form> forms[] = {{"Speaker", WriteSpeaker},
                                                             {"Story", WriteStory},
                                                             {"Event", WriteEvent},
                                                             {"Talk", WriteTalk},
                                                             {"CutScene", WriteCutScene}};
    for (const auto& [table, write] : forms)
        for (Written& content : contents) {
            const Written rows = content.Take(QString::fromLatin1(table));
            for (const auto& [key, value, place] : rows.Fields()) {
                try {
                    if (desk.places.contains(key) && write != WriteSpeaker)
                        throw Mistake{
                            place, QStringLiteral("%1 is told already, at %2").arg(key, desk.places[key].Text()), 85};
                    write(desk, content, key, value);
                } catch (const Mistake& mistake) {
                    // What is missing stands nowhere itself.
                    tell({mistake.place.file.isEmpty() ? place : mistake.place,
                          QStringLiteral("%1 %2: %3").arg(QLatin1String(table), key, mistake.what), mistake.rule});
                }
            }
        }
}

/// Stories lead into each other, so all titles are known before the first is told.
void TalkForms::LookAhead(const std::vector<Written>& contents) {
    for (const BG_Role* hero : MainRoles()) desk.heroes += hero->f_name();
    for (const Written& content : contents) {
        if (const Written* roles = content.Find(u"Role"))
            for (const auto& role : roles->Fields())
                if (const Written* rank = role.value.Find(u"rank"); rank && rank->Word() == u"MainRole")
                    desk.heroes += role.name;
        const Written* stories = content.Find(u"Story");
        if (!stories) continue;
        for (const auto& [key, story, place] : stories->Fields()) {
            const auto says = [&story = story](QAnyStringView field) {
                const Written* written = story.Find(field);
                return written ? written->Word() : QString();
            };
            if (!story.Find(u"hero") || says(u"hero") == u"all") desk.toldToAll += key;
            const bool isTeaching = story.Find(u"teaching") && says(u"teaching") != u"no";
            if (!isTeaching && says(u"in") == u"map" && (says(u"day") == u"1" || says(u"day") == u"5"))
                desk.openings += key;
        }
    }
}

}  // namespace Tessaryn::Oathvane::Baking
