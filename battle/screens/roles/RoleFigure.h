#pragma once
#include <functional>

#include "battle/rules/components/RoleComponents.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/Camera.h"
#include "engine/motion/Tweens.h"
#include "engine/motion/clips/ClipPlayer.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// How high a role stands in battle, in canvas units at 16:9: heroes, elite enemies and bosses stand out.
double StatureOf(const Entity& role);

/// A role's figure in the landscape: how it stands, strikes, is struck and falls. Whoever has begun to fall does
/// nothing else any more. Places are world units; a figure's place is where its feet stand.
class RoleFigure {
public:
    explicit RoleFigure(Tweens& tweens) : tweens(tweens) {}
    ~RoleFigure();
    RoleFigure(const RoleFigure&) = delete;

    /// Takes a figure under `parent` and gives it the looks of the role. In place of the one before, if there was one.
    void LoadInit(const Entity& role, Node& parent, QPointF home, AddressableAssetPool& pool);

    Node* AnimateCreater() const { return figure; }
    ClipPlayer* AnimatorHandle() const { return player; }
    QPointF originPos;  ///< its home in the line

    /// How high it is in canvas units at 16:9, and how high it reaches as a part of that.
    double Stature() const { return stature; }
    double Reach() const { return reach; }

    // ---- what it does

    void Act(ActionType action);
    void BackWaitNoMove();
    void BackWait();
    void BackAnimation();
    void HitAnimate();
    /// Nothing moves for so many steps: the short stop of a blow.
    void Hold(int steps);
    /// Runs there in a low leap. `arrived` is told once, however it goes.
    void LeapTo(QPointF place, double seconds, std::function<void()> arrived);
    void LeapHome(double seconds, std::function<void()> arrived) { LeapTo(originPos, seconds, std::move(arrived)); }
    /// Comes to its home from behind its own side.
    void StepIn();
    int FrameCount(ActionType action) const { return player ? player->FrameCount(int(action)) : 0; }
    /// `isAOE`: as one of several who are struck.
    void HitShake(bool isAOE);
    /// Falls, and is gone at the end. `hidden` is told once, however it goes.
    void Fall(std::function<void()> hidden);

    // ---- how it is lit

    /// 1 as it is, less in the dusk.
    void SetBrightness(double brightness);
    void ShowHalo(bool on);
    /// Who acts stands in front of the others.
    void BringForward(bool on);

private:
    void EndWays();
    void TakeClips(const BG_BasicRole& looks, AddressableAssetPool& pool);

    Tweens& tweens;
    QPointer<Node> figure;
    QPointer<ClipPlayer> player;
    QPointer<Node> halo;
    Tween way;   // back into its place
    Tween leap;  // somebody waits for its end
    double stature = 0;
    double reach = 1;
    bool ofFoe = false;
    bool falling = false;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
