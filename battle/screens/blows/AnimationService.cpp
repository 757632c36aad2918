#include "battle/screens/blows/AnimationService.h"

#include "battle/screens/blows/SkillShow.h"
#include "engine/motion/effects/Particles.h"
#include "shell/audio/AudioManager.h"
#include "tables/BG_ActionTemplate.h"
#include "tables/BG_HitInfo.h"
#include "tables/BG_RealActionGroups.h"
#include "tables/BG_RoleGrow.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

using namespace Components;
using namespace Events;
using Project::Components::AudioConst;
using Project::Components::AudioManager;

namespace {
constexpr int NextCards = 5;  // of the draw pile
}

AnimationService::AnimationService(EventBus& eventSystem, StageService& stageService, HandCardService& handCardService,
                                   AddressableAssetPool& addressableAssetPool, UIManager& uiManager, Tweens& tweens,
                                   FrameLoop& loop, Scene& scene)
    : AnimationBase(eventSystem),
      stageService(stageService),
      handCardService(handCardService),
      addressableAssetPool(addressableAssetPool),
      uiManager(uiManager),
      tweens(tweens),
      loop(loop),
      scene(scene) {
    disposables += eventSystem.Subscribe<RoleActionEvents>([this](const RoleActionEvents& moment) { Preload(moment); });
}

void AnimationService::playAnimation(const RoleAnimationEvents& skill, const RoleUnits& AllRoleUnit, QPointF playMid,
                                     QPointF enemyMid) {
    const auto show = std::make_shared<SkillShow>(*this, skill, AllRoleUnit, playMid, enemyMid);
    if (show->HasNothingToShow()) return;
    ++waiting;
    const auto play = [this, show] {
        --waiting;
        show->Begin([this, show] { EndAnimation(); });
    };
    AddAnimation(play, "a skill");
}

// ---------------------------------------------------------------- how a skill looks

const BG_Animation& AnimationService::GetAnimation(const BG_EffectLevelGroup& group, const BG_BasicRole& role) {
    const BG_SkillToAnimation* row = group.f_SkillAnimation2();
    if (!row) return BG_Animation::GetEntity(0);
    AnimationType type = AnimationType::LAttack;
    if (row->f_SkillType() == SkillFireType::Sing) type = AnimationType::Sing;
    if (row->f_SkillType() == SkillFireType::Attack && role.f_AttackType() == AttackType::SAttack)
        type = AnimationType::SAttack;
    const int* number = row->f_AnimationType() ? row->f_AnimationType()->Find(type) : nullptr;
    if (!number) LogError(role.Name() + QStringLiteral("的攻击类型配置有问题"));
    const BG_Animation* found =
        number ? BG_Animation::FindEntity([&](const BG_Animation& one) { return one.f_ID() == *number; }) : nullptr;
    if (!found) throw Fault(QStringLiteral("bG_SkillToAnimation ID对应的动画没找到"));
    return *found;
}

int AnimationService::GetIsMove(const Entity& role, int targetPosition, const BG_SkillToAnimation& row) {
    const auto& attr = role.Get<AttrComponent>();
    if (row.f_SkillType() == SkillFireType::Sing) return attr.Position;
    if (row.f_SkillType() != SkillFireType::Attack || !attr.basicRoleData) return 0;
    switch (attr.basicRoleData->f_AttackType()) {
        case AttackType::LAttack:
            return attr.Position;
        case AttackType::SAttack:
            return targetPosition;
        default:
            return 0;
    }
}

// ---------------------------------------------------------------- effects

ClipPlayer* AnimationService::CreateAnimater(QPointF place, bool isShow) {
    Node* object = addressableAssetPool.TakeNow(QStringLiteral("BattleAnimation.prefab"), scene.Find("MatesSprite"));
    if (!object) return nullptr;
    object->Item().setZ(2);  // in front of all figures
    World::SetPlace(object->Item(), place);
    object->SetActive(isShow);
    return &object->Get<ClipPlayer>({});
}

void AnimationService::CloseAnimater(ClipPlayer& unit) {
    unit.Renew();
    unit.Object().SetScale(1);
    AddressableAssetPool::Return(unit.Object());
}

ClipRef AnimationService::GetAnimationResource(const QString& fileName) {
    return addressableAssetPool.TakeAsset<Clip>(fileName);
}

ClipPlayer* AnimationService::PlayBaseAnimation(const QString& fileName, const QString& audio, QPointF place,
                                                bool isLoop, int frame, std::function<void()> frameCallback,
                                                bool mirrored, double scale) {
    if (!audio.isEmpty()) PlaySound(audio);
    const ClipRef clip = GetAnimationResource(fileName);
    ClipPlayer* player = clip ? CreateAnimater(place) : nullptr;
    if (!player) return nullptr;
    player->SetMirrored(mirrored);
    player->Object().SetScale(scale);
    if (frame != -1 && frameCallback) player->AtFrame(clip, frame, std::move(frameCallback));
    if (!isLoop) player->AtEnd(clip, [this, player] { CloseAnimater(*player); });
    player->Play(clip, isLoop ? ClipPlayer::Repeating : ClipPlayer::Once);
    return player;
}

void AnimationService::Shed(const RoleUIUnit& struck, bool isOnShield, double force, bool toTheLeft) {
    const ClipPlayer* figure = struck.Figure().AnimatorHandle();
    const QString matter = isOnShield                    ? QStringLiteral("sparks")
                           : figure && figure->Current() ? figure->Current()->Sheds()
                                                         : QString();
    static const QHash<QString, QString> effects{
        {"sparks", "HitSparks.prefab"}, {"splinters", "HitSplinters.prefab"}, {"feathers", "HitFeathers.prefab"}};
    Node* debris = addressableAssetPool.TakeNow(effects.value(matter, QStringLiteral("HitDust.prefab")),
                                                scene.Find(QStringLiteral("MatesSprite")));
    if (!debris) return;
    debris->Item().setZ(2);
    debris->Item().setProperty("force", force);
    debris->Item().setProperty("toTheLeft", toTheLeft);
    World::SetPlace(debris->Item(), PlaceOf(struck, QStringLiteral("body")));
    for (Particles* part : debris->All<Particles>()) part->Play();
}

QPointF AnimationService::PlaceOf(const RoleUIUnit& unit, const QString& bone) const {
    const ClipPlayer* player = unit.Figure().AnimatorHandle();
    return player ? uiManager.UIToWorldPosition(player->Place(bone)).toPointF() : unit.Figure().originPos;
}

void AnimationService::PlaySound(const QString& audio) {
    if (AudioManager::IsThere())
        AudioManager::Instance().PlaySound(audio.isEmpty() ? QString(AudioConst::SoundConst::Silence) : audio);
}

// ---------------------------------------------------------------- preloading

/// Whatever may come next is read before it comes: the hand, the cards above it, and what mates and enemies can do.
void AnimationService::Preload(const RoleActionEvents& moment) {
    const bool isDue =
        moment.TimePoint == TimePoints::CampRoundStart || moment.TimePoint == TimePoints::ReShuffle ||
        (moment.TimePoint == TimePoints::RoundEnd && moment.Role && moment.Role == stageService.GetPlayer());
    if (!isDue) return;
    QStringList addresses{QStringLiteral("SpaceAni.asset")};
    if (const Entity* player = stageService.GetPlayer()) {
        const BG_BasicRole* looks = player->Get<AttrComponent>().basicRoleData;
        for (const RuntimeCard* card : handCardService.GetHandCards()) AddClipsOf(*card->OriginSkill, looks, addresses);
        const auto& pile = handCardService.GetDrawCards();
        for (std::size_t i = 0; i < pile.size() && i < NextCards; ++i)
            AddClipsOf(*pile[i]->OriginSkill, looks, addresses);
    }
    const auto addActions = [&](const BG_ActionTemplate* actions, const Entity& role) {
        if (!actions) return;
        for (const BG_Skill* skill : actions->f_Skills())
            AddClipsOf(*skill, role.Get<AttrComponent>().basicRoleData, addresses);
    };
    for (const Entity* partner : stageService.GetPartner())
        if (const BG_Mates* mate = partner->Get<AttrComponent>().Mate)
            for (const BG_MateActionGroups* group : mate->f_MateActionGroups())
                addActions(group->f_Actions(), *partner);
    for (const Entity* enemy : stageService.GetEnemies()) {
        const BG_Role* row = enemy->Get<AttrComponent>().Role;
        if (!row || row->f_RoleGrow().isEmpty()) continue;
        for (const BG_RealActionGroups* group : row->f_RoleGrow().first()->f_ActionGroups2())
            addActions(group->f_Actions(), *enemy);
    }
    addresses.removeDuplicates();
    tasks.Run(ReadClips(addresses));
    LogInfo(QStringLiteral("动画预加载"));
}

void AnimationService::AddClipsOf(const BG_Skill& skill, const BG_BasicRole* role, QStringList& addresses) const {
    if (!role) return;
    Guarded("what skills look like", [&] {
        for (const BG_EffectLevelGroup* group : skill.f_EffectLevelGroup()) {
            const BG_Animation& animation = GetAnimation(*group, *role);
            addresses += animation.f_ActAnimation();
            for (const BG_HitInfo* hit : animation.f_HitInfo())
                addresses << hit->f_HitsAnimation() << hit->f_PasAnimation();
        }
    });
}

Task<> AnimationService::ReadClips(QStringList addresses) {
    for (const QString& address : addresses) {
        if (address.isEmpty()) continue;
        GetAnimationResource(address);
        co_await loop.NextFrame();
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
