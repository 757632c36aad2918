#include "tales/stories/StoryService.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

void StoryService::AddStoryEndCallBack(std::function<void()> action) {
    StoryEndCallBack = [action = std::move(action)]() mutable {
        if (const auto once = std::exchange(action, nullptr)) once();
    };
}

void StoryService::InvokeTeaching() {
    if (const auto once = std::exchange(teachingCallBack, nullptr)) once();
}

void StoryService::Show(Picture& portrait, const SpriteRef& sprite, const QColor& light) {
    Node::Of(portrait).SetActive(sprite != nullptr);
    if (!sprite) return;
    portrait.Show(sprite);
    GetSequenc(portrait).Then(tweens.Colour(portrait, "tint", light, lightSeconds));
}

Sequence& StoryService::GetSequenc(Picture& portrait) {
    Sequence& sequence = panelAnimation[&portrait];
    sequence.KillAtEnd();
    return sequence = tweens.Row();
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
