#include "battle/rules/components/Influence.h"
#include "battle/rules/skills/SegmentRule.h"
#include "tables/BG_ActionTemplate.h"
#include "tables/BG_AllSkill.h"
#include "tables/BG_Animation.h"
#include "tables/BG_Buff.h"
#include "tables/BG_Effect.h"
#include "tables/BG_EffectLevelGroup.h"
#include "tables/BG_HitInfo.h"
#include "tables/BG_SkillEffectGroup.h"
#include "tables/BG_SkillToAnimation.h"
#include "tools/bake/rules/Rules.h"
#include "tools/bake/rules/Who.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;
using Game::Battlefield::IsBlow;

template <class Action>
void ForEachLevel(Action&& action) {
    for (const BG_Skill* skill : BG_Skill::FindEntities())
        for (const BG_EffectLevelGroup* level : skill->f_EffectLevelGroup()) action(*skill, *level);
}
template <class Action>
void ForEachEntry(Action&& action) {
    ForEachLevel([&](const BG_Skill& skill, const BG_EffectLevelGroup& level) {
        for (const BG_SkillEffectGroup* entry : level.f_SkillEffectGroup())
            if (entry->f_Effect()) action(skill, *entry, entry->f_Effect()->f_effectType());
    });
}

// C32
void SkillsDoSomething(Findings& wrong) {
    for (const BG_Skill* skill : BG_Skill::FindEntities())
        if (skill->f_EffectLevelGroup().isEmpty()) wrong(*skill, "does nothing");
    ForEachLevel([&](const BG_Skill&, const BG_EffectLevelGroup& level) {
        if (level.f_SkillEffectGroup().isEmpty()) wrong(level, "does nothing");
        for (const BG_SkillEffectGroup* entry : level.f_SkillEffectGroup())
            if (!entry->f_Effect()) wrong(*entry, "needs an effect");
    });
}

// C33
void CardsHaveAllThatTheirFaceShows(Findings& wrong) {
    for (const BG_Skill* skill : BG_Skill::FindEntities()) {
        if (skill->f_Quality() < NpcQuality::White || skill->f_Quality() > NpcQuality::Gold)
            wrong(*skill, "needs a quality");
        if (skill->f_SkillType() == SkillType::All) wrong(*skill, "must have one type, not All");
        if (skill->f_costs() < 0) wrong(*skill, "must cost 0 or more");
        if (skill->f_SkillIcon().IsEmpty()) wrong(*skill, "needs an icon");
    }
    for (const BG_AllSkill* pool : BG_AllSkill::FindEntities())
        for (const BG_Skill* skill : pool->f_Skill())
            if (skill->f_Price() <= 0) wrong(*skill, "is for sale, so it needs a price");
}

// C34
void EffectsAreOnesThatHappen(Findings& wrong) {
    ForEachEntry([&](const BG_Skill&, const BG_SkillEffectGroup& entry, SkillEffectType type) {
        const int number = int(type);
        if (number == -1 || (number >= 4 && number <= 8) || (number >= 10 && number <= 12) ||
            (number >= 22 && number <= 25) || number == 40 || number == 41)
            wrong(entry, QString("%1 does nothing in a skill").arg(ToText(type)));
    });
}

// C35
void EffectsHaveWhatTheyNeed(Findings& wrong) {
    ForEachEntry([&](const BG_Skill&, const BG_SkillEffectGroup& entry, SkillEffectType type) {
        const auto needs = [&](bool isThere, const char* what) {
            if (!isThere) wrong(entry, QString("%1 needs %2").arg(ToText(type), what));
        };
        needs(entry.f_ValueMin() <= entry.f_ValueMax(), "its lower number first");
        if (IsBlow(type)) needs(entry.f_Count() >= 1, "at least one hit (times)");
        switch (type) {
            case SkillEffectType::Buff:
            case SkillEffectType::Debuff:
            case SkillEffectType::BuffLayerTimes:
                needs(!entry.f_Buffs().isEmpty(), "a buff");
                break;
            case SkillEffectType::BuffChange:
                needs(entry.f_OldBuff() && entry.f_NewBuff(), "the old buff and the new one");
                break;
            case SkillEffectType::BuffTypeLayerTimes:
                needs(InfoOf(BuffType()).NameOf(int(entry.f_BuffType())), "a kind of buff");
                break;
            case SkillEffectType::GetCardBySkill:
            case SkillEffectType::GetCardBySkillPoolRandom:
                needs(!entry.f_Skill().isEmpty(), "cards");
                break;
            case SkillEffectType::Ability:
                needs(!entry.f_AbilityTreeName().isEmpty() && entry.f_AbilityTreeTimePoint() != TimePoints::Null,
                      "a tree and the time at which it runs (when)");
                break;
            default:
                break;
        }
    });
}

// C36
void OneChosenTargetServesAll(Findings& wrong) {
    ForEachEntry([&](const BG_Skill& skill, const BG_SkillEffectGroup& entry, SkillEffectType) {
        const SkillTargetType target = entry.f_TargetType(), aim = skill.f_SkillTargetType();
        if (target == SkillTargetType::EnemySingle && aim != SkillTargetType::EnemySingle)
            wrong(entry, "aims at one enemy, so the whole skill must (aim: EnemySingle)");
        if ((target == SkillTargetType::OurSingle || target == SkillTargetType::OurMatesSingle) &&
            aim != SkillTargetType::OurSingle)
            wrong(entry, "aims at one friend, so the whole skill must (aim: OurSingle)");
    });
}

// C37
void NothingComesBeforeTheFirst(Findings& wrong) {
    ForEachLevel([&](const BG_Skill&, const BG_EffectLevelGroup& level) {
        const auto entries = level.f_SkillEffectGroup();
        if (!entries.isEmpty() && entries[0]->f_TargetType() == SkillTargetType::Asbefore)
            wrong(*entries[0], "is the first: there are no targets before it");
    });
}

// C38
void RelicsSeeWhichCardsGiveBuffs(Findings& wrong) {
    ForEachLevel([&](const BG_Skill&, const BG_EffectLevelGroup& level) {
        const auto entries = level.f_SkillEffectGroup();
        const auto kinds = level.f_Effects();
        const bool gives = std::any_of(entries.begin(), entries.end(), [](auto* e) { return !e->f_Buffs().isEmpty(); });
        if (gives && std::none_of(kinds.begin(), kinds.end(),
                                  [](auto* kind) { return kind->f_effectType() == SkillEffectType::Buff; }))
            wrong(level, "gives buffs, so Effects must list Buff");
    });
}

// C39
void BlowsComeBeforeWhatTheyLeave(Findings& wrong) {
    QSet<const BG_Skill*> done;
    for (const BG_ActionTemplate* actions : BG_ActionTemplate::FindEntities())
        for (const BG_Skill* skill : actions->f_Skills()) {
            if (done.contains(skill)) continue;
            done.insert(skill);
            for (const BG_EffectLevelGroup* level : skill->f_EffectLevelGroup()) {
                bool hasDebuff = false;
                for (const BG_SkillEffectGroup* entry : level->f_SkillEffectGroup()) {
                    if (!entry->f_Effect()) continue;
                    const SkillEffectType type = entry->f_Effect()->f_effectType();
                    if (hasDebuff && IsBlow(type)) wrong(*entry, "must stand before the debuffs: its number is shown");
                    hasDebuff = hasDebuff || type == SkillEffectType::Debuff;
                }
            }
        }
}

// C41
void AnimationsHaveEnoughHits(Findings& wrong) {
    ForEachLevel([&](const BG_Skill&, const BG_EffectLevelGroup& level) {
        Game::Battlefield::SegmentRule rule;
        int segments = 0;
        for (const BG_SkillEffectGroup* entry : level.f_SkillEffectGroup())
            if (entry->f_Effect() && !rule.Joins(entry->f_Effect()->f_effectType(), entry->f_TargetType())) ++segments;

        QList<const BG_Animation*> animations;
        const BG_SkillToAnimation* choice = level.f_SkillAnimation2();
        if (choice && choice->f_AnimationType())
            for (const auto& [kind, number] : *choice->f_AnimationType())
                animations.append(BG_Animation::FindEntity([&](BG_Animation& one) { return one.f_ID() == number; }));
        else
            animations.append(BG_Animation::FindEntity());
        for (const BG_Animation* animation : animations)
            if (animation && animation->f_HitInfo().size() < segments)
                wrong(level, QString("shows %1 things, its animation %2 has %3")
                                 .arg(segments)
                                 .arg(animation->f_name())
                                 .arg(animation->f_HitInfo().size()));
    });
}

// C42
void AnimationsAreFoundByTheirNumbers(Findings& wrong) {
    QSet<int> numbers;
    for (const BG_Animation* animation : BG_Animation::FindEntities()) {
        if (numbers.contains(animation->f_ID())) wrong(*animation, "needs a number of its own");
        numbers.insert(animation->f_ID());
    }
    for (const BG_SkillToAnimation* choice : BG_SkillToAnimation::FindEntities())
        if (choice->f_AnimationType())
            for (const auto& [kind, number] : *choice->f_AnimationType())
                if (!numbers.contains(number)) wrong(*choice, QString("there is no Animation %1").arg(number));
}

// C43
void EveryWayToStrikeHasItsAnimation(Findings& wrong) {
    for (const BG_SkillToAnimation* choice : BG_SkillToAnimation::FindEntities()) {
        const auto has = [&](AnimationType kind) {
            return choice->f_AnimationType() && choice->f_AnimationType()->Contains(kind);
        };
        const bool isComplete = choice->f_SkillType() == SkillFireType::Sing
                                    ? has(AnimationType::Sing)
                                    : has(AnimationType::SAttack) && has(AnimationType::LAttack);
        if (!isComplete) wrong(*choice, "needs SAttack and LAttack for an Attack, Sing for a Sing");
    }
}

// C44
void HitsHaveAMoment(Findings& wrong) {
    for (const BG_HitInfo* hit : BG_HitInfo::FindEntities()) {
        if (!hit->f_Hits() || hit->f_Hits()->isEmpty()) wrong(*hit, "needs a frame in Hits");
        if (!hit->f_PasAnimation().isEmpty() &&
            (!hit->f_DelayTimes() || hit->f_PasAnimationTarget() == PasAnimationTarget::Null))
            wrong(*hit, "its PasAnimation needs DelayTimes and a PasAnimationTarget");
    }
}

// C45. The clip that is the clock of it all runs for five minutes.
void SkillsAreShownInTime(Findings& wrong) {
    constexpr int longest = 3600;  // frames: a minute
    const auto check = [&](const Row& row, int frame) {
        if (frame < 0 || frame > longest) wrong(row, QString("no skill is shown at frame %1").arg(frame));
    };
    for (const BG_Animation* animation : BG_Animation::FindEntities()) check(*animation, animation->f_ActDelayTime());
    for (const BG_HitInfo* hit : BG_HitInfo::FindEntities())
        for (const auto& frames : {hit->f_Hits(), hit->f_DelayTimes()})
            for (int frame : frames ? *frames : IntList()) check(*hit, frame);
}

// C46
void NoTreeIsNoEmptyText(Findings& wrong) {
    for (const BG_Skill* skill : BG_Skill::FindEntities())
        if (!skill->f_TreeName().isNull() && skill->f_TreeName().isEmpty())
            wrong(*skill, "leave TreeName out when there is no tree");
}

}  // namespace

const std::vector<Rule> skillRules = {
    {32, SkillsDoSomething},
    {33, CardsHaveAllThatTheirFaceShows},
    {34, EffectsAreOnesThatHappen},
    {35, EffectsHaveWhatTheyNeed},
    {36, OneChosenTargetServesAll},
    {37, NothingComesBeforeTheFirst},
    {38, RelicsSeeWhichCardsGiveBuffs},
    {39, BlowsComeBeforeWhatTheyLeave},
    {41, AnimationsHaveEnoughHits},
    {42, AnimationsAreFoundByTheirNumbers},
    {43, EveryWayToStrikeHasItsAnimation},
    {44, HitsHaveAMoment},
    {45, SkillsAreShownInTime},
    {46, NoTreeIsNoEmptyText},
};

}  // namespace Tessaryn::Oathvane::Baking
