#pragma once
#include <QColor>
#include <deque>
#include <functional>
#include <map>
#include <variant>

#include "engine/canvas/Picture.h"
#include "engine/motion/Tweens.h"
#include "tables/BG_HolyRelic.h"
#include "tables/BG_OptionalAward.h"
#include "tables/BG_Role.h"
#include "tables/BG_Skill.h"
#include "tables/BG_Story.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// One of the things from which the player may choose at a story's end.
struct OptionalAward {
    std::variant<BG_Role*, BG_Skill*, BG_HolyRelic*> data;

    template <class Row>
    Row* As() const {
        const auto* row = std::get_if<Row*>(&data);
        return row ? *row : nullptr;
    }
};

/// Knows which stories are due at a moment of the run, in which order, and what is to happen once they are told.
class StoryService {
public:
    explicit StoryService(Tweens& tweens) : tweens(tweens) {}

    /// The stories to play now, by their index. Those of the map and the camp belong to a day and are told once in a
    /// run; those of a battle belong to its quest, and come again if they ask for stories before them.
    std::deque<BG_Story*> GetStory(StoryTriggerPoint triggerPoint) const;
    /// It has been told.
    void Over(BG_Story* story);

    /// Runs once when the stories of this moment are over, also when there are none. It takes the place of the one
    /// before. Register it before or right after `StartStory` is published.
    void AddStoryEndCallBack(std::function<void()> action);
    const std::function<void()>& GetSotryEndCallBack() const { return StoryEndCallBack; }
    /// The same for the lessons, which begin after the stories; run right after the end callback.
    void AddTeachingCallBack(std::function<void()> action) { teachingCallBack = std::move(action); }
    void InvokeTeaching();

    /// Draws what a choice offers. Fewer things than it asks for when there is nothing left to draw from.
    QList<OptionalAward> GetOptionalResult(const BG_OptionalAward& choice) const;
    /// The relics and mates that the run lacks and that aren't among those drawn so far.
    bool CanAddHolyRelic(const BG_OptionalAward& choice, const QList<OptionalAward>& drawn,
                         QList<BG_HolyRelic*>& left) const;
    bool CanAddMate(const BG_OptionalAward& choice, const QList<OptionalAward>& drawn, QList<BG_Role*>& left) const;

    /// The portrait of who speaks is bright, that of who listens dim. Without a sprite it is hidden.
    void Focus(Picture& portrait, const SpriteRef& sprite) { Show(portrait, sprite, focusColor); }
    void Unfocus(Picture& portrait, const SpriteRef& sprite) { Show(portrait, sprite, unfocusColor); }
    void Hide(Picture& portrait) { Node::Of(portrait).SetActive(false); }

private:
    void Show(Picture& portrait, const SpriteRef& sprite, const QColor& light);
    /// A fresh one; what the portrait was doing jumps to its end.
    Sequence& GetSequenc(Picture& portrait);

    static constexpr double lightSeconds = 0.5;
    const QColor focusColor = QColor::fromHsvF(0, 0, 1);
    const QColor unfocusColor = QColor(0x9a, 0x8f, 0x9c);  // as whoever stands back in the dusk

    Tweens& tweens;
    std::function<void()> StoryEndCallBack;
    std::function<void()> teachingCallBack;
    std::map<const Picture*, Sequence> panelAnimation;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
