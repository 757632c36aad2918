#include "battle/headless/AutoPlayer.h"

#include <algorithm>
#include <span>

#include "tables/BG_Effect.h"
#include "tables/BG_EffectLevelGroup.h"
#include "tables/BG_SkillEffectGroup.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using namespace Components;

/// What a card promises, counted in hit points.
class AutoPlayer::Judge {
public:
    Judge(const Sight& sight, bool isCareful)
        : isCareful(isCareful), calc(sight.calc), player(*sight.stage.GetPlayer()), enemies(sight.stage.GetEnemies()) {
        for (const Entity* enemy : enemies) threat += BlowsOf(*enemy, 1);
    }

    float Worth(const BG_Skill& skill, Entity* target) const {
        float worth = 0.1f;
        if (const BG_EffectLevelGroup* level = skill.f_EffectLevelGroup(0))
            for (const BG_SkillEffectGroup* effect : level->f_SkillEffectGroup()) worth += Worth(*effect, target);
        return worth;
    }

private:
    static int BlowsOf(const Entity& enemy, int position) {
        int sum = 0;
        for (const Prediction& blow : enemy.Get<AttrComponent>().AllPredictions.At(position))
            if (IsBlow(blow.SkillType)) sum += (blow.ValueRange.x + blow.ValueRange.y) * blow.EffectCount / 2;
        return sum;
    }

    float Worth(const BG_SkillEffectGroup& effect, Entity* target) const {
        const SkillEffectType type = effect.f_Effect() ? effect.f_Effect()->f_effectType() : SkillEffectType::Null;
        const int amount = AmountOf(effect, type, target);
        switch (type) {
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
                return static_cast<float>(std::min(amount, Uncovered())) * WorthOfLife();
            case SkillEffectType::Curing: {
                const auto& hurt = (target ? *target : player).Get<AttrComponent>();
                return static_cast<float>(std::min(amount, hurt.MaxHp - hurt.CurrentHp)) * 0.8f * WorthOfLife();
            }
            case SkillEffectType::DrawCard:
                return 3.0f * static_cast<float>(amount);
            case SkillEffectType::IncreaseCost:
                return 5.0f * static_cast<float>(amount);
            default:
                return 4;
        }
    }

    /// What some blows do depends on more than their own numbers.
    int AmountOf(const BG_SkillEffectGroup& effect, SkillEffectType type, const Entity* target) const {
        constexpr float usualPile = 10;  // cards to draw
        if (type == SkillEffectType::ShieldDamage) return player.Get<AttrComponent>().Shield;
        if (type == SkillEffectType::DrawCardsDamage) return static_cast<int>(effect.f_PercentValue() * usualPile);
        if (type == SkillEffectType::PercentRealDamage)
            return static_cast<int>(
                effect.f_PercentValue() *
                static_cast<float>((target ? target : enemies.front())->Get<AttrComponent>().MaxHp));
        return (effect.f_ValueMin() + effect.f_ValueMax()) / 2;
    }

    float WorthOfBlow(const BG_SkillEffectGroup& effect, int amount, Entity* target) const {
        Entity* const one = target ? target : enemies.front();
        const bool strikesAll = effect.f_TargetType() == SkillTargetType::EnemyAll;
        float worth = 0;
        for (const Entity* enemy : strikesAll ? std::span(enemies) : std::span(&one, 1)) {
            const auto& attr = enemy->Get<AttrComponent>();
            const int blow = calc.DamageCorrection(amount, &player, enemy) * effect.f_Count();
            const int left = attr.CurrentHp + attr.Shield;
            worth += static_cast<float>(std::min(blow, left));
            // Whoever is dead does no harm; whoever is nearly dead soon won't.
            const float danger = isCareful ? 6.0f + static_cast<float>(DangerOf(*enemy)) : 8.0f;
            worth += blow >= left ? danger : danger / 4 * static_cast<float>(blow) / static_cast<float>(left);
        }
        return worth;
    }

    static int DangerOf(const Entity& enemy) {
        int danger = 0;
        for (int position = 1; position <= 4; ++position) danger += BlowsOf(enemy, position);
        return danger;
    }

    /// Whoever would die in this round thinks of nothing else.
    float WorthOfLife() const {
        return isCareful && Uncovered() >= player.Get<AttrComponent>().CurrentHp ? 5.0f : 1.0f;
    }

    int Uncovered() const { return std::max(0, threat - player.Get<AttrComponent>().Shield); }

    bool isCareful;
    Services::CalcService& calc;
    Entity& player;
    const EntityList& enemies;
    int threat = 0;
};

AutoPlayer::Sight::Sight(Battleground& battle)
    : playing(battle.Get<Services::CardPlayService>()),
      cards(battle.Get<Services::HandCardService>()),
      calc(battle.Get<Services::CalcService>()),
      stage(battle.Get<Services::StageService>()) {}

AutoPlayer::Move AutoPlayer::ChooseMove(const Sight& sight) {
    moves.clear();
    for (Services::RuntimeCard* card : sight.cards.GetHandCards()) {
        if (!sight.playing.CanPlay(*card)) continue;
        const int price = sight.cards.GetPrice(*card);
        if (Services::CardPlayService::NeedsTarget(*card->OriginSkill))
            for (Entity* target : sight.playing.GetTargets(*card->OriginSkill)) moves.push_back({card, price, target});
        else
            moves.push_back({card, price});
    }
    if (moves.empty() || Overlooks()) return {};
    if (style == Style::Random || style == Style::Beginner)
        return moves[random.Range(0, static_cast<int>(moves.size()))];

    const Judge judge(sight, style == Style::Careful);
    for (Move& move : moves) move.worth = judge.Worth(*move.card->OriginSkill, move.target);
    if (style == Style::Careful) return FirstOfTheBestTurn(sight.cards.GetCurCosts());
    for (Move& move : moves) move.worth /= 0.5f + static_cast<float>(move.price);
    const Move best =
        *std::max_element(moves.begin(), moves.end(), [](const Move& a, const Move& b) { return a.worth < b.worth; });
    return best.worth > 0 ? best : Move();
}

/// Which cards together promise most for the energy there is. Of those the most valuable one comes first; then the turn
/// is planned anew, since much may have changed.
AutoPlayer::Move AutoPlayer::FirstOfTheBestTurn(int energyToSpend) {
    options.clear();  // each card at its best target
    for (const Move& move : moves) {
        if (move.worth <= 0) continue;
        if (options.empty() || options.back().card != move.card)
            options.push_back(move);
        else if (options.back().worth < move.worth)
            options.back() = move;
    }
    // Each option joins all choices among those before it, as far as the energy reaches.
    choices.assign({{energyToSpend, 0, nullptr}});
    for (const Move& option : options) {
        for (std::size_t i = 0, known = choices.size(); i < known; ++i) {
            const auto [energy, worth, first] = choices[i];
            if (energy < option.price) continue;
            choices.push_back(
                {energy - option.price, worth + option.worth, !first || option.worth > first->worth ? &option : first});
        }
    }
    const Choice* best = &choices.front();
    for (const Choice& choice : choices)
        if (choice.worth > best->worth) best = &choice;
    return best->first ? *best->first : Move();
}

void AutoPlayer::UseUltimate(Battleground& battle) {
    auto& ultimate = battle.Get<Services::UltimateService>();
    if (!ultimate.CanRelease() || Overlooks()) return;
    const auto asked = ultimate.Release();
    if (!asked) return;
    EntityList chosen = asked->Roles;
    if (!asked->IsAll) chosen.resize(std::min<std::size_t>(chosen.size(), asked->OptionalNumber));
    battle.Get<EventBus>().Publish(Events::RoleSelectEvents{chosen, asked->UltimateType});
}

void AutoPlayer::TakeTurn(Battleground& battle) {
    auto& turn = battle.Get<Services::PlayerTurn>();
    if (turn.IsOpen()) UseUltimate(battle);
    // A hand that costs nothing and draws itself anew could be played for ever.
    const Sight sight(battle);
    int plays = 0;
    for (; plays < mostCards && turn.IsOpen(); ++plays) {
        const Move move = ChooseMove(sight);
        if (!move.card) break;
        sight.playing.PlayCard(*move.card, move.target);
    }
    longestTurn = std::max(longestTurn, plays);
    turn.End();
    battle.Settle();
}

bool AutoPlayer::Finish(Battleground& battle, int mostRounds) {
    for (int round = 0; round < mostRounds && !battle.IsOver(); ++round) TakeTurn(battle);
    return battle.IsOver();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
