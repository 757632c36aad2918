#include "battle/rules/BattleSteps.h"

#include <algorithm>

namespace Tessaryn::Oathvane::Game::Battlefield {

using namespace Components;

BattleSteps::BattleSteps(EventBus& events, Services::StageService& stageService, Services::RoleService& roleService,
                         Services::HandCardService& handCardService, Services::CardPlayService& cardPlayService,
                         Services::UltimateService& ultimateService, Services::RageGauge& gauge,
                         Services::PlayerTurn& turn, Systems::AnimationMessageSystem& queue)
    : events(events),
      stageService(stageService),
      roleService(roleService),
      handCardService(handCardService),
      cardPlayService(cardPlayService),
      ultimateService(ultimateService),
      gauge(gauge),
      turn(turn),
      queue(queue) {}

void BattleSteps::MustBeOpen() const {
    if (!turn.IsOpen()) throw Fault(QStringLiteral("it is not the player's turn"));
}

Entity* BattleSteps::RoleAt(int position) const {
    for (Entity* role : stageService.GetAllRoles())
        if (role->Get<AttrComponent>().Position == position) return role;
    throw Fault(QStringLiteral("nobody stands at position %1").arg(position));
}

void BattleSteps::Play(const QString& card, int position) {
    MustBeOpen();
    const auto& hand = handCardService.GetHandCards();
    const auto held = std::find_if(hand.begin(), hand.end(),
                                   [&](const Services::RuntimeCard* one) { return one->OriginSkill->Name() == card; });
    if (held == hand.end()) throw Fault(QStringLiteral("%1 is not in the hand").arg(card));
    const bool needsTarget = Services::CardPlayService::NeedsTarget(*(*held)->OriginSkill);
    if (needsTarget != (position != 0))
        throw Fault(
            (needsTarget ? QStringLiteral("%1 must be aimed at a position") : QStringLiteral("%1 can't be aimed"))
                .arg(card));
    if (!cardPlayService.CanPlay(**held)) throw Fault(QStringLiteral("%1 can't be played").arg(card));
    if (!cardPlayService.PlayCard(**held, needsTarget ? RoleAt(position) : nullptr))
        throw Fault(QStringLiteral("%1 can't be aimed at position %2").arg(card).arg(position));
}

void BattleSteps::Ultimate(const QList<int>& positions) {
    MustBeOpen();
    if (!gauge.IsFull()) throw Fault(QStringLiteral("the rage is at %1 %").arg(gauge.Percent()));
    if (!ultimateService.CanRelease()) throw Fault(QStringLiteral("there are too few roles for the ultimate"));
    const auto asked = ultimateService.GetChoice();
    const EntityList chosen = asked ? Choose(*asked, positions) : EntityList();
    if (ultimateService.Release()) events.Publish(Events::RoleSelectEvents{chosen, asked->UltimateType});
}

EntityList BattleSteps::Choose(const Events::SelectRoleUIInfo& asked, const QList<int>& positions) const {
    if (asked.IsAll) return asked.Roles;
    if (positions.size() > asked.OptionalNumber || (asked.IsFixedNumber && positions.size() < asked.OptionalNumber))
        throw Fault(QStringLiteral("the ultimate asks for %1").arg(asked.OptionalNumber));
    EntityList chosen;
    for (const int position : positions) {
        Entity* role = RoleAt(position);
        if (std::find(asked.Roles.begin(), asked.Roles.end(), role) == asked.Roles.end())
            throw Fault(QStringLiteral("the ultimate can't choose position %1").arg(position));
        chosen.push_back(role);
    }
    return chosen;
}

void BattleSteps::EndTurn() {
    MustBeOpen();
    turn.End();
}

void BattleSteps::Win() {
    MustBeOpen();
    // Whoever falls may have somebody waiting for the place.
    for (EntityList enemies = stageService.GetEnemies(); !enemies.empty() && !IsOver();
         enemies = stageService.GetEnemies())
        enemies.front()->Get<AttrComponent>().CurrentHp = 0;
}

void BattleSteps::Lose() {
    MustBeOpen();
    roleService.GetPlayer()->Get<AttrComponent>().CurrentHp = 0;
}

bool BattleSteps::IsSettled() const {
    const auto* stage = stageService.GetInfo();
    if (!stage) return true;
    return turn.IsOpen() && queue.IsIdle() && stage->EnemyCount > 0 && stage->IsPlayerLive;
}

QStringList BattleSteps::State() const {
    QStringList lines;
    EntityList roles = stageService.GetAllRoles();
    std::stable_sort(roles.begin(), roles.end(), [](const Entity* a, const Entity* b) {
        return a->Get<AttrComponent>().Position < b->Get<AttrComponent>().Position;
    });
    for (const Entity* role : roles) lines += Describe(*role);

    const auto names = [](const Services::CardList& cards) {
        QStringList names;
        for (const auto* card : cards) names += card->OriginSkill->Name();
        return names.join(QLatin1Char(' '));
    };
    lines += QStringLiteral("hand: ") + names(handCardService.GetHandCards());
    lines += QStringLiteral("draw %1, discarded %2, consumed %3")
                 .arg(handCardService.GetDrawCards().size())
                 .arg(handCardService.GetDisCards().size())
                 .arg(handCardService.GetConsumeCards().size());
    lines += QStringLiteral("energy %1, rage %2 %").arg(handCardService.GetCurCosts()).arg(gauge.Percent());
    return lines;
}

// "5 Wolf 18/20 shield 3, Chill 2, means to Bite 1"
QString BattleSteps::Describe(const Entity& role) const {
    const auto& attr = role.Get<AttrComponent>();
    QString line = QStringLiteral("%1 %2 %3/%4")
                       .arg(attr.Position)
                       .arg(attr.Role ? attr.Role->Name() : QStringLiteral("?"))
                       .arg(attr.CurrentHp.Get())
                       .arg(attr.MaxHp);
    if (attr.Shield > 0) line += QStringLiteral(" shield %1").arg(attr.Shield.Get());
    if (const auto* buffs = role.Find<BuffComponent>())
        buffs->AllBuffs.Each(
            [&](const BG_Buff& buff, int layers) { line += QStringLiteral(", %1 %2").arg(buff.Name()).arg(layers); });
    if (!role.Has<AIControlComponet>() || !attr.NextSkill) return line;
    line += QStringLiteral(", means to ") + attr.NextSkill->Name();
    for (int position = 1; position <= PredictionTable::Positions; ++position)
        if (!attr.AllPredictions.At(position).empty()) line += QStringLiteral(" %1").arg(position);
    return line;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
