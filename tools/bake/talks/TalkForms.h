#pragma once
#include <functional>

#include "tools/bake/talks/TalkDesk.h"

namespace Tessaryn::Oathvane::Baking {

/// Makes conversations of what people write, and the rows on which they stand: stories, events by the road, talks in
/// the camp, cut-scenes. `content/README.md` tells how they are written.
class TalkForms {
public:
    TalkForms(Database& database, const RowBook& book, std::function<void(const Mistake&)> tell)
        : desk(database, book), tell(std::move(tell)) {}

    /// Takes speakers, stories, events, talks and cut-scenes out of the files and puts rows of the game's tables there.
    void WriteOut(std::vector<Written>& contents);

    const TalkBook& Talks() const { return desk.talks; }
    const std::vector<CutScene>& CutScenes() const { return desk.cutScenes; }
    /// Where a conversation was written; or where one goes on in it, if it isn't there.
    Place WhereIs(const QString& title) const { return desk.places.value(title, desk.askedFor.value(title)); }

private:
    void LookAhead(const std::vector<Written>& contents);

    TalkDesk desk;
    std::function<void(const Mistake&)> tell;
};

}  // namespace Tessaryn::Oathvane::Baking
