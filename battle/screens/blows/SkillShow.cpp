#include "battle/screens/blows/SkillShow.h"

#include "battle/rules/skills/SegmentRule.h"
#include "battle/screens/events/ScreenEvents.h"
#include "tables/BG_AnimationSpeed.h"
#include "tables/BG_Effect.h"
#include "tables/BG_HitInfo.h"
#include "tables/BG_SkillEffectGroup.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using namespace Components;
using namespace Events;

namespace {

constexpr int TicksOfAFrame = 3;    // of any other clip
constexpr double ArmsLength = 0.4;  // how far one stands from whom one strikes, as a part of both their heights
constexpr double CommonStature = 236;
constexpr int Breath = 10;  // ticks from a blow to whatever follows on its heels

void PlayOfBlow(const QString& audio) {
    if (!audio.isEmpty()) LogInfo(QStringLiteral("播放"));
    AnimationService::PlaySound(audio);
}

}  // namespace

SkillShow::SkillShow(AnimationService& service, const RoleAnimationEvents& released, const RoleUnits& units,
                     QPointF playMid, QPointF enemyMid)
    : service(service),
      skill(released),
      units(units),
      playMid(playMid),
      enemyMid(enemyMid),
      position(released.Role->Get<AttrComponent>().Position),
      pos(position) {
    int segments = 0;
    for (const int segment : skill.EffectSegments) segments = std::max(segments, segment + 1);
    told.resize(std::min(std::size_t(segments), skill.Results.size()));
    if (HasNothingToShow()) return;
    try {
        LayOut();
    } catch (const std::exception& error) {
        bG_Animation = nullptr;
        LogEscaped("how a skill looks", &error);
    }
}

bool SkillShow::HasNothingToShow() const {
    const auto first = skill.TargetRolePos.begin();
    return std::all_of(first, first + std::ptrdiff_t(told.size()), [](const auto& meant) { return meant.empty(); });
}

// ---------------------------------------------------------------- laying out

void SkillShow::LayOut() {
    const auto& attr = skill.Role->Get<AttrComponent>();
    if (!attr.basicRoleData) throw Fault(QStringLiteral("%1 looks like nobody").arg(ToText(RoleText(skill.Role))));
    const BG_EffectLevelGroup& group = *skill.BG_Skill->f_EffectLevelGroup().at(skill.TotalLevel);
    bG_Animation = &AnimationService::GetAnimation(group, *attr.basicRoleData);

    At(0, [this] {
        if (RoleUIUnit* attacker = UnitAt(position)) attacker->Figure().Act(bG_Animation->f_Action());
    });
    if (!bG_Animation->f_ActAnimation().isEmpty())
        At(bG_Animation->f_ActDelayTime(), [this] {
            if (const RoleUIUnit* attacker = UnitAt(position))
                service.PlayBaseAnimation(bG_Animation->f_ActAnimation(), bG_Animation->f_ActAudio(),
                                          service.PlaceOf(*attacker, "body"), false, -1, nullptr, IsEnemy());
        });
    for (const Step& step : Steps(group)) {
        AddPasses(step);
        AddHits(step);
    }

    if (const BG_SkillToAnimation* row = group.f_SkillAnimation2()) {
        const auto met = std::find_if(skill.TargetRolePos.begin(), skill.TargetRolePos.end(),
                                      [](const auto& positions) { return !positions.empty(); });
        pos = AnimationService::GetIsMove(*skill.Role, met->front(), *row);
    }
    if (pos != position && BG_AnimationSpeed::CountEntities() > 0)
        if (const auto& times = BG_AnimationSpeed::GetEntity(0).f_moveTime())
            speed = times->ValueOr(position + pos - 5, 1.0F);
}

std::vector<SkillShow::Step> SkillShow::Steps(const BG_EffectLevelGroup& group) const {
    const auto rows = bG_Animation->f_HitInfo();
    const auto effects = group.f_SkillEffectGroup();
    std::vector<Step> steps;
    SegmentRule rule;
    for (qsizetype i = 0; i < effects.size(); ++i) {
        const SkillEffectType type =
            effects[i]->f_Effect() ? effects[i]->f_Effect()->f_effectType() : SkillEffectType::Null;
        const int segment = std::size_t(i) < skill.EffectSegments.size() ? skill.EffectSegments[std::size_t(i)] : -1;
        if (!rule.Joins(type, effects[i]->f_TargetType())) {
            if (qsizetype(steps.size()) == rows.size()) {
                LogError(skill.BG_Skill->Name() + QStringLiteral("技能的效果和动画数量不匹配"));
                break;
            }
            steps.push_back({rows[qsizetype(steps.size())], type, effects[i]->f_TargetType(), segment});
        } else if (steps.back().segment < 0) {
            steps.back().segment = segment;
        }
    }
    std::erase_if(steps, [](const Step& step) { return step.segment < 0; });
    return steps;
}

void SkillShow::AddPasses(const Step& step) {
    const QString& flies = step.looks->f_PasAnimation();
    if (flies.isEmpty()) return;
    if (!step.looks->f_DelayTimes())
        throw Fault(QStringLiteral("%1：技能的动画（%2）的f_DelayTimes配置有问题")
                        .arg(skill.BG_Skill->Name(), bG_Animation->Name()));
    const ClipRef clip = service.GetAnimationResource(flies);
    if (!clip) LogError(skill.BG_Skill->Name() + QStringLiteral("：技能的动画hitinfo配置资源有问题"));
    for (const int tick : *step.looks->f_DelayTimes()) {
        At(tick, [this, step] {
            service.PlayBaseAnimation(step.looks->f_PasAnimation(), {}, Anchor(step), false, -1, nullptr, IsEnemy());
            PlayOfBlow(step.looks->f_PasAudio());
        });
        if (clip) Lasts(tick + TicksOfAFrame * clip->FrameCount());
    }
}

void SkillShow::AddHits(const Step& step) {
    if (!step.looks->f_Hits())
        return LogError(QStringLiteral("Animation%1 的 hits 没有填！").arg(bG_Animation->Name()));
    const IntList& hits = *step.looks->f_Hits();
    const std::vector<RoleUIUnit*> targets = Targets(step);
    const bool isAOE = targets.size() * std::size_t(hits.size()) > 1;
    const ClipRef effect = service.GetAnimationResource(step.looks->f_HitsAnimation());
    int frames = effect ? effect->FrameCount() : 0;
    const bool wounds = step.looks->f_IsHit() && IsBlow(step.effect);
    for (const RoleUIUnit* target : targets)
        if (wounds) frames = std::max(frames, target->Figure().FrameCount(ActionType::HitRes));
    for (const int tick : hits) {
        At(tick, [this, step, targets, isAOE] { ShowHit(step, targets, isAOE); });
        if (wounds) At(tick + TicksOfAFrame, [this, targets, segment = step.segment] { StopShort(segment, targets); });
        lastBlow = std::max(lastBlow, tick);
        Lasts(tick + TicksOfAFrame * frames);
    }
}

void SkillShow::At(int tick, std::function<void()> action) {
    moments.emplace_back(tick, std::move(action));
    Lasts(tick);
}

QPointF SkillShow::Anchor(const Step& step) const {
    switch (step.looks->f_PasAnimationTarget()) {
        case PasAnimationTarget::EnemyCenter:
            return IsEnemy() ? playMid : enemyMid;
        case PasAnimationTarget::OurCenter:
            return IsEnemy() ? enemyMid : playMid;
        case PasAnimationTarget::Null:
            return {};
        case PasAnimationTarget::Single:
            break;
    }
    const auto targets = Targets(step);
    const bool isOnSide = step.aim == SkillTargetType::OurAll || step.aim == SkillTargetType::EnemyAll;
    if (targets.size() == 1 && !isOnSide) return service.PlaceOf(*targets.front(), "body");
    return !targets.empty() && targets.front()->Position() > 4 ? enemyMid : playMid;
}

std::vector<RoleUIUnit*> SkillShow::Targets(const Step& step) const {
    std::vector<RoleUIUnit*> targets;
    for (const int at : skill.TargetRolePos[std::size_t(step.segment)])
        if (RoleUIUnit* unit = UnitAt(at); unit && std::find(targets.begin(), targets.end(), unit) == targets.end())
            targets.push_back(unit);
    return targets;
}

RoleUIUnit* SkillShow::UnitAt(int at) const {
    const auto unit = units.find(at);
    return unit == units.end() ? nullptr : unit->second;
}

// ---------------------------------------------------------------- playing

void SkillShow::Begin(std::function<void()> whenEnded) {
    ended = std::move(whenEnded);
    if (!bG_Animation) {
        ShowMissingNumbers();
        return End();
    }
    RoleUIUnit* attacker = UnitAt(position);
    const RoleUIUnit* target = UnitAt(pos);
    if (!attacker || !target) LogError(QStringLiteral("动画位置出错"));
    if (attacker) attacker->Figure().BringForward(true);
    if (!attacker || !target || attacker == target) return Play();
    RunUp(*attacker, *target);
}

void SkillShow::RunUp(RoleUIUnit& attacker, const RoleUIUnit& target) {
    const double apart =
        (attacker.Figure().Stature() + target.Figure().Stature()) * ArmsLength / World::UnitsPerWorldUnit;
    const QPointF before = target.Figure().originPos + QPointF(IsEnemy() ? apart : -apart, 0);
    attacker.Figure().LeapTo(before, speed, [show = shared_from_this()] { show->Play(); });
}

void SkillShow::Play() {
    const ClipRef time = service.GetAnimationResource(QStringLiteral("SpaceAni.asset"));
    clock = service.CreateAnimater({});
    if (!clock || !time) {
        ShowMissingNumbers();
        return Finish();
    }
    const auto show = shared_from_this();
    for (const auto& [tick, action] : moments) clock->AtFrame(time, tick, [show, action = action] { action(); });
    if (lastBlow + Breath < lastFrame)
        clock->AtFrame(time, lastBlow + Breath, [show] {
            if (show->IsOvertaken()) show->Finish();
        });
    clock->AtFrame(time, lastFrame, [show] { show->Finish(); });
    clock->Play(time);
}

void SkillShow::ShowHit(const Step& step, const std::vector<RoleUIUnit*>& targets, bool isAOE) {
    PlayOfBlow(step.looks->f_HitAudio());
    for (const RoleUIUnit* target : targets)
        service.PlayBaseAnimation(step.looks->f_HitsAnimation(), {}, service.PlaceOf(*target, "body"), false, -1,
                                  nullptr, IsEnemy(), target->Figure().Stature() / CommonStature);
    if (step.looks->f_IsHit() && IsBlow(step.effect)) {
        service.uiManager.ShakeCamera();
        for (RoleUIUnit* target : targets) {
            target->Figure().HitAnimate();
            target->Figure().HitShake(isAOE);
            const Vector2 change = ChangeOf(step.segment, target->Position());
            service.Shed(*target, change.x == 0 && change.y < 0, Force(*target, change), IsEnemy());
        }
    }
    ShowNumbers(step.segment);
}

Vector2 SkillShow::ChangeOf(int segment, int at) const {
    Vector2 sum;
    for (std::size_t row = 0; row < skill.Results[std::size_t(segment)].size(); ++row) {
        if (skill.TargetRolePos[std::size_t(segment)][row] != at) continue;
        sum.x += skill.Results[std::size_t(segment)][row].x;
        sum.y += skill.Results[std::size_t(segment)][row].y;
    }
    return sum;
}

/// 1 for a blow that takes an eighth of a life.
double SkillShow::Force(const RoleUIUnit& struck, Vector2 change) {
    const double share = -double(change.x + change.y) / std::max(1, struck.self->Get<AttrComponent>().MaxHp);
    return std::clamp(0.5 + 4 * share, 0.5, 2.5);
}

/// For a moment nothing moves, the longer the harder the blow: so it has weight.
void SkillShow::StopShort(int segment, const std::vector<RoleUIUnit*>& targets) {
    double force = 0;
    for (const RoleUIUnit* target : targets)
        force = std::max(force, Force(*target, ChangeOf(segment, target->Position())));
    const int steps = 2 + int(2 * force);
    if (clock) clock->Hold(steps);
    if (const RoleUIUnit* attacker = UnitAt(position)) attacker->Figure().Hold(steps);
    for (const RoleUIUnit* target : targets) target->Figure().Hold(steps);
}

void SkillShow::ShowNumbers(int segment) {
    if (std::size_t(segment) >= told.size() || told[std::size_t(segment)]) return;
    told[std::size_t(segment)] = true;
    MoveBars(segment, true);
}

void SkillShow::MoveBars(int segment, bool withNumbers) const {
    const auto at = std::size_t(segment);
    const auto belongs = [&](const auto& one, std::size_t row) {
        return one.Segment == segment && one.Row == int(row);
    };
    for (std::size_t row = 0; row < skill.Results[at].size(); ++row) {
        const int whom = skill.TargetRolePos[at][row];
        ChangeHp(whom, skill.LastHp[at][row]);
        for (const Redirection& other : skill.Redirected) {
            if (!belongs(other, row)) continue;
            ChangeHp(other.Position, other.LastHp);
            if (withNumbers) ShowChange(other.Position, other.Change);
        }
        if (withNumbers) ShowChange(whom, skill.Results[at][row]);
        for (const auto& heal : skill.LifeStolen)
            if (belongs(heal, row)) service.events.Publish(RoleSuckBlood{withNumbers ? heal.Healed : 0, heal.LastHp});
    }
}

void SkillShow::ShowMissingNumbers() {
    if (std::find(told.begin(), told.end(), false) == told.end()) return;
    for (int segment = 0; segment < int(told.size()); ++segment) ShowNumbers(segment);
    for (int segment = 0; segment < int(told.size()); ++segment) MoveBars(segment, false);
}

void SkillShow::ChangeHp(int at, int hitPoints) const {
    if (UnitAt(at)) service.events.Publish(Systems::ChangeHp{at, hitPoints});
}

void SkillShow::ShowChange(int at, Vector2 change) const {
    if (UnitAt(at)) service.events.Publish(RoleHitEvents{at, int(change.x), int(change.y)});
}

void SkillShow::Finish() {
    ShowMissingNumbers();
    if (clock) service.CloseAnimater(*clock);
    service.events.Publish(RoleAnimationEndEvents{});
    RoleUIUnit* attacker = UnitAt(position);
    if (!attacker) return End();
    if (!IsOvertaken()) return attacker->Figure().LeapHome(speed, [show = shared_from_this()] { show->End(); });
    attacker->Figure().LeapHome(speed, [] {});
    End();
}

void SkillShow::End() {
    if (RoleUIUnit* attacker = UnitAt(position)) attacker->Figure().BringForward(false);
    if (const auto told = std::exchange(ended, nullptr)) told();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
