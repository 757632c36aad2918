#pragma once
#include "engine/canvas/pictures/Picture.h"
#include "engine/motion/Tweens.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// One star of a quest that was won: it lights up, and its frame flashes in the colour of the quest's level.
class StarAnimate : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Picture* frame MEMBER frame)
    Q_PROPERTY(Tessaryn::Picture* star MEMBER star)

public:
    using Behaviour::Behaviour;
    void Inject(Tweens& given) { tweens = &given; }

    /// Puts the star out.
    void SetColor(int level);
    void Play(double after = 0);

private:
    Picture* frame = nullptr;
    Picture* star = nullptr;
    Tweens* tweens = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
