#include "battle/screens/rewards/StarAnimate.h"

#include "run/Run.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

void StarAnimate::SetColor(int level) {
    frame->SetTint(level == Run::BossQuest    ? QColor(255, 0, 0)
                   : level == Run::EliteQuest ? QColor(255, 66, 0)
                                              : QColor(255, 155, 7));
    frame->setOpacity(0);
    star->setOpacity(0);
}

void StarAnimate::Play(double after) {
    Node& flash = Node::Of(*frame);
    constexpr double lights = 0.1, waits = 0.1, opens = 1.0 / 12, fades = 1.0 / 6;
    const double flashes = after + lights + waits;
    tweens->Row()
        .At(after, tweens->Fade(Node::Of(*star), 1, lights))
        .At(flashes, tweens->Scale(flash, 4.0 / 3, opens))
        .At(flashes, tweens->Fade(flash, 1, opens))
        .At(flashes + opens, tweens->Scale(flash, 2, fades))
        .At(flashes + opens, tweens->Fade(flash, 0, fades));
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
