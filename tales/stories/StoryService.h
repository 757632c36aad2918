#pragma once
#include <QColor>
#include <functional>
#include <map>

#include "engine/canvas/pictures/Picture.h"
#include "engine/motion/Tweens.h"
#include "run/days/StoryRules.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Knows which stories are due, and what is to happen once they are told.
class StoryService : public StoryRules {
public:
    explicit StoryService(Tweens& tweens) : tweens(tweens) {}

    /// Runs once when the stories of this moment are over, also when there are none. It takes the place of the one
    /// before. Register it before or right after `StartStory` is published.
    void AddStoryEndCallBack(std::function<void()> action);
    const std::function<void()>& GetSotryEndCallBack() const { return StoryEndCallBack; }
    /// The same for the lessons, which begin after the stories; run right after the end callback.
    void AddTeachingCallBack(std::function<void()> action) { teachingCallBack = std::move(action); }
    void InvokeTeaching();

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
    const QColor unfocusColor = QColor::fromHsvF(0, 0, 0.25f);

    Tweens& tweens;
    std::function<void()> StoryEndCallBack;
    std::function<void()> teachingCallBack;
    std::map<const Picture*, Sequence> panelAnimation;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
