#pragma once
#include <map>

#include "battle/rules/cards/HandCardService.h"
#include "battle/rules/events/BattleEvents.h"
#include "battle/rules/events/TimePointEvents.h"
#include "battle/rules/rounds/AnimationMessageSystem.h"
#include "battle/rules/stage/StageService.h"
#include "battle/screens/roles/RoleUIUnit.h"
#include "shell/UIManager.h"
#include "tables/BG_Animation.h"
#include "tables/BG_EffectLevelGroup.h"
#include "tables/BG_SkillToAnimation.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using RoleUnits = std::map<int, Components::RoleUIUnit*>;  ///< by position

/// Shows what skills and buffs do in the landscape: who runs to whom, the blow, the effects, the numbers. A skill is
/// laid out when it happens and played when the queue comes to it.
class AnimationService : private Systems::AnimationBase {
public:
    AnimationService(EventBus& eventSystem, StageService& stageService, HandCardService& handCardService,
                     AddressableAssetPool& addressableAssetPool, UIManager& uiManager, Tweens& tweens, FrameLoop& loop,
                     Scene& scene);

    // ---- skills

    /// Queues the skill as a presentation. The middles are those of the two sides, in world units.
    void playAnimation(const Events::RoleAnimationEvents& skill, const RoleUnits& AllRoleUnit, QPointF playMid,
                       QPointF enemyMid);

    /// How a skill of that level looks when such a role releases it. A fault when its number leads nowhere.
    static const BG_Animation& GetAnimation(const BG_EffectLevelGroup& group, const BG_BasicRole& role);
    /// The position to which the role runs: its own when it stays, 0 when its way to attack isn't known.
    static int GetIsMove(const Entity& role, int targetPosition, const BG_SkillToAnimation& row);

    // ---- single effects

    /// A player of effects at a place of the world. Whoever takes it gives it back.
    ClipPlayer* CreateAnimater(QPointF place, bool isShow = true);
    void CloseAnimater(ClipPlayer& unit);
    ClipRef GetAnimationResource(const QString& fileName);
    /// Plays a clip at a place, with its sound. `frameCallback` runs when it comes to that frame; -1: never. `mirrored`
    /// effects fly to the left, `scale` is for figures larger than others.
    ClipPlayer* PlayBaseAnimation(const QString& fileName, const QString& audio, QPointF place, bool isLoop = false,
                                  int frame = -1, std::function<void()> frameCallback = nullptr, bool mirrored = false,
                                  double scale = 1);
    /// What flies off somebody who is struck: sparks from a shield, else what the figure is made of. `force` is 1 for a
    /// common blow.
    void Shed(const Components::RoleUIUnit& struck, bool isOnShield, double force, bool toTheLeft);
    /// Where a part of a figure is now, in the world.
    QPointF PlaceOf(const Components::RoleUIUnit& unit, const QString& bone) const;
    /// Silence when there is none.
    static void PlaySound(const QString& audio);

private:
    friend class SkillShow;
    void Preload(const Events::RoleActionEvents& moment);
    Task<> ReadClips(QStringList addresses);
    void AddClipsOf(const BG_Skill& skill, const BG_BasicRole* role, QStringList& addresses) const;

    StageService& stageService;
    HandCardService& handCardService;
    AddressableAssetPool& addressableAssetPool;
    UIManager& uiManager;
    Tweens& tweens;
    FrameLoop& loop;
    Scene& scene;
    int waiting = 0;  // skills that haven't been played yet
    Subscriptions disposables;
    Tasks tasks;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
