#pragma once
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/motion/clips/ClipPlayer.h"
#include "tables/BG_ActiveState.h"
#include "tables/BG_BasicRole.h"

/// Parts of the camp that no screen uses yet.
namespace Tessaryn::Oathvane::Game::World::Components {

/// Somebody at the fire who now and then does something: he rests, acts once after the delay of his pose, and rests
/// again. A pose whose action is to rest has nothing else.
class CampAnimationHelper : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    void SetData(const BG_ActiveState& pose, const BG_BasicRole& role, AddressableAssetPool& pool);
    void Play();

private:
    ClipPlayer& Player() const { return Object().Get<ClipPlayer>({}); }

    const BG_ActiveState* pose = nullptr;
    ClipRef rest;
    ClipRef action;
    Subscription waiting;
    Subscription ending;
};

/// What something costs, with its sign, or how much of a number there is.
class Title : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Picture* icon MEMBER icon)
    Q_PROPERTY(QQuickText* number MEMBER number)

public:
    using Behaviour::Behaviour;
    void ShowCost(int cost) { icon->SetAddress(QStringLiteral("Imgs.spriteatlas[Skill_img_iconcost_%1]").arg(cost)); }
    void ShowCount(int count, int all) { number->setText(QStringLiteral("%1/%2").arg(count).arg(all)); }

private:
    Picture* icon = nullptr;
    QQuickText* number = nullptr;
};

/// Marks where skills stand.
struct Skills {};

/// Companions, by their roles.
struct MateInfoComponent {
    QList<BGId> mateList;
};

}  // namespace Tessaryn::Oathvane::Game::World::Components
