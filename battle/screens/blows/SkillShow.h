#pragma once
#include "battle/screens/blows/AnimationService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

/// One released skill as it is seen. It is laid out on a clock of 60 ticks a second when the skill happens, and keeps
/// all that it will tell: by the time it is played, the roles are somewhere else.
///
/// Whatever is wrong with the skill's looks, the bars and numbers of everybody whom it met still follow.
class SkillShow : public std::enable_shared_from_this<SkillShow> {
public:
    SkillShow(AnimationService& service, const Events::RoleAnimationEvents& skill, const RoleUnits& units,
              QPointF playMid, QPointF enemyMid);

    /// It befell nobody.
    bool HasNothingToShow() const;
    /// `ended` is told once.
    void Begin(std::function<void()> ended);

private:
    using RoleUIUnit = Components::RoleUIUnit;
    /// Effects that are shown together, with the row that tells how.
    struct Step {
        const BG_HitInfo* looks = nullptr;
        SkillEffectType effect = SkillEffectType::Null;
        SkillTargetType aim = SkillTargetType::Null;
        int segment = -1;  ///< none: it befell nobody
    };

    // ---- laying out
    void LayOut();
    std::vector<Step> Steps(const BG_EffectLevelGroup& group) const;
    void AddPasses(const Step& step);
    void AddHits(const Step& step);
    void At(int tick, std::function<void()> action);
    void Lasts(int tick) { lastFrame = std::max(lastFrame, tick); }
    QPointF Anchor(const Step& step) const;
    /// Everybody whom it befalls, once each.
    std::vector<RoleUIUnit*> Targets(const Step& step) const;

    // ---- playing
    void RunUp(RoleUIUnit& attacker, const RoleUIUnit& target);
    void Play();
    void ShowHit(const Step& step, const std::vector<RoleUIUnit*>& targets, bool isAOE);
    /// All that a segment has done to that position.
    Vector2 ChangeOf(int segment, int at) const;
    static double Force(const RoleUIUnit& struck, Vector2 change);
    void StopShort(int segment, const std::vector<RoleUIUnit*>& targets);
    /// Once for each segment.
    void ShowNumbers(int segment);
    void MoveBars(int segment, bool withNumbers) const;
    /// Of every step that wasn't shown; afterwards each bar is where it belongs.
    void ShowMissingNumbers();
    /// The player has gone on already: what they do next follows on the heels of it.
    bool IsOvertaken() const { return position == 1 && service.waiting > 0; }
    void Finish();
    void End();

    RoleUIUnit* UnitAt(int position) const;
    bool IsEnemy() const { return position > 4; }
    void ChangeHp(int at, int hitPoints) const;
    void ShowChange(int at, Vector2 change) const;

    AnimationService& service;
    const Events::RoleAnimationEvents skill;
    const RoleUnits units;
    const QPointF playMid, enemyMid;
    const BG_Animation* bG_Animation = nullptr;  ///< none when its looks are wrong
    int position = 0;                            ///< of who acts
    int pos = 0;                                 ///< to whom it runs
    double speed = 1;                            ///< seconds for the way

    std::vector<std::pair<int, std::function<void()>>> moments;  // by tick
    int lastBlow = 0;
    int lastFrame = 0;
    std::vector<bool> told;  // segments whose numbers have been seen
    std::function<void()> ended;
    QPointer<ClipPlayer> clock;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
