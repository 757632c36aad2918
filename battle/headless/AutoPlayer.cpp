#include "battle/headless/AutoPlayer.h"

#include <algorithm>

#include "tables/BG_EffectLevelGroup.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using namespace Components;

namespace {

bool IsBlow(SkillEffectType type) {
    return type == SkillEffectType::Damage || type == SkillEffectType::RealDamage ||
           type == SkillEffectType::PercentRealDamage || type == SkillEffectType::DrawCardsDamage ||
           type == SkillEffectType::ShieldDamage;
}

/// What a card promises, counted in hit points.
class Judge {
public:
    explicit Judge(BattleRunner& battle)
        : calc(battle.Get<Services::CalcService>()),
          cards(battle.Get<Services::HandCardService>()),
          player(*battle.Get<Services::StageService>().GetPlayer()),
          mates(battle.Get<Services::StageService>().GetMates()),
          enemies(battle.Get<Services::StageService>().GetEnemies()) {
        for (const Entity* enemy : enemies)
            for (const Prediction& blow : enemy->Get<AttrComponent>().AllPredictions.At(1))
                if (IsBlow(blow.SkillType)) threat += (blow.ValueRange.x + blow.ValueRange.y) * blow.EffectCount / 2;
    }

    float Worth(const Services::RuntimeCard& card, Entity* target) const {
        const auto levels = card.OriginSkill->f_EffectLevelGroup();
        float worth = 0.1f;
        for (const BG_SkillEffectGroup* group :
             levels.isEmpty() ? QList<BG_SkillEffectGroup*>() : levels.front()->f_SkillEffectGroup())
            worth += Worth(Effect(*group), target);
        return worth / (0.5f + static_cast<float>(cards.GetPrice(card)));
    }

private:
    float Worth(const Effect& effect, Entity* target) const {
        const int amount = (effect.valueMin + effect.valueMax) / 2;
        switch (effect.skillEffectType) {
            case SkillEffectType::Damage:
            case SkillEffectType::RealDamage:
            case SkillEffectType::PercentRealDamage:
            case SkillEffectType::DrawCardsDamage:
            case SkillEffectType::ShieldDamage:
                return WorthOfBlow(effect, amount, target);
            case SkillEffectType::SelfDamage:
            case SkillEffectType::RealSelfDamage:
                return static_cast<float>(-amount);
            case SkillEffectType::Shield:
                return static_cast<float>(std::min(amount, Uncovered()));
            case SkillEffectType::Curing: {
                const auto& hurt = (target ? *target : player).Get<AttrComponent>();
                return static_cast<float>(std::min(amount, hurt.MaxHp - hurt.CurrentHp)) * 0.8f;
            }
            case SkillEffectType::DrawCard:
                return 3.0f * static_cast<float>(amount);
            case SkillEffectType::IncreaseCost:
                return 5.0f * static_cast<float>(amount);
            default:
                return 4;
        }
    }

    float WorthOfBlow(const Effect& effect, int amount, const Entity* target) const {
        float worth = 0;
        const bool strikesAll = effect.skillTargetType == SkillTargetType::EnemyAll;
        for (const Entity* enemy : enemies) {
            if (!strikesAll && enemy != (target ? target : enemies.front())) continue;
            const auto& attr = enemy->Get<AttrComponent>();
            const int blow = calc.DamageCorrection(amount, &player, enemy) * effect.count;
            const int left = attr.CurrentHp + attr.Shield;
            worth += static_cast<float>(std::min(blow, left));
            // Whoever is dead does no harm; whoever is nearly dead soon won't.
            worth += blow >= left ? 8.0f : 2.0f * static_cast<float>(blow) / static_cast<float>(left);
        }
        return worth;
    }

    int Uncovered() const { return std::max(0, threat - player.Get<AttrComponent>().Shield); }

    Services::CalcService& calc;
    Services::HandCardService& cards;
    Entity& player;
    EntityList mates;
    EntityList enemies;
    int threat = 0;
};

}  // namespace

AutoPlayer::Move AutoPlayer::ChooseMove(BattleRunner& battle) {
    auto& playing = battle.Get<Services::CardPlayService>();
    std::vector<Move> moves;
    for (Services::RuntimeCard* card : battle.Get<Services::HandCardService>().GetHandCards()) {
        if (!playing.CanPlay(*card)) continue;
        if (!Services::CardPlayService::NeedsTarget(*card->OriginSkill)) moves.push_back({card});
        for (Entity* target : playing.GetTargets(*card->OriginSkill)) moves.push_back({card, target});
    }
    if (moves.empty()) return {};
    if (style == Style::Random) return moves[random.Range(0, static_cast<int>(moves.size()))];

    const Judge judge(battle);
    for (Move& move : moves) move.worth = judge.Worth(*move.card, move.target);
    const Move best =
        *std::max_element(moves.begin(), moves.end(), [](const Move& a, const Move& b) { return a.worth < b.worth; });
    return best.worth > 0 ? best : Move();
}

void AutoPlayer::UseUltimate(BattleRunner& battle) {
    auto& ultimate = battle.Get<Services::UltimateService>();
    if (!ultimate.CanRelease()) return;
    const auto asked = ultimate.Release();
    if (!asked) return;
    EntityList chosen = asked->Roles;
    if (!asked->IsAll) chosen.resize(std::min<std::size_t>(chosen.size(), asked->OptionalNumber));
    battle.Get<EventBus>().Publish(Events::RoleSelectEvents{chosen, asked->UltimateType});
}

void AutoPlayer::TakeTurn(BattleRunner& battle) {
    auto& turn = battle.Get<Services::PlayerTurn>();
    if (turn.IsOpen()) UseUltimate(battle);
    // A hand that costs nothing and draws itself anew could be played for ever.
    for (int plays = 0; plays < 50 && turn.IsOpen(); ++plays) {
        const Move move = ChooseMove(battle);
        if (!move.card) break;
        battle.Get<Services::CardPlayService>().PlayCard(*move.card, move.target);
    }
    turn.End();
    battle.Settle();
}

bool AutoPlayer::Finish(BattleRunner& battle, int mostRounds) {
    for (int round = 0; round < mostRounds && !battle.IsOver(); ++round) TakeTurn(battle);
    return battle.IsOver();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
