#pragma once
#include <QStringList>

#include "battle/rules/player/CardPlayService.h"
#include "battle/rules/player/PlayerTurn.h"
#include "battle/rules/player/UltimateService.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// The battle as someone plays it who types: what can be done in it, by names and positions, and how it stands, in
/// words. It goes the same ways as the screen. What is not possible now is a fault that says why.
class BattleSteps {
public:
    BattleSteps(EventBus& events, Services::StageService& stageService, Services::RoleService& roleService,
                Services::HandCardService& handCardService, Services::CardPlayService& cardPlayService,
                Services::UltimateService& ultimateService, Services::RageGauge& gauge, Services::PlayerTurn& turn,
                Systems::AnimationMessageSystem& queue);

    /// The first card of that name in the hand. 0: at nobody.
    void Play(const QString& card, int position = 0);
    void Ultimate(const QList<int>& positions = {});
    void EndTurn();
    /// Decide the battle as a last blow would.
    void Win();
    void Lose();

    /// All is shown, and the player may act or the battle is decided.
    bool IsSettled() const;
    /// The battle is decided, and its result is being shown.
    bool IsOver() const { return !stageService.GetStage(); }

    /// One line a role, then the cards, energy and rage.
    QStringList State() const;

private:
    void MustBeOpen() const;
    Entity* RoleAt(int position) const;
    EntityList Choose(const Events::SelectRoleUIInfo& asked, const QList<int>& positions) const;
    QString Describe(const Entity& role) const;

    EventBus& events;
    Services::StageService& stageService;
    Services::RoleService& roleService;
    Services::HandCardService& handCardService;
    Services::CardPlayService& cardPlayService;
    Services::UltimateService& ultimateService;
    Services::RageGauge& gauge;
    Services::PlayerTurn& turn;
    Systems::AnimationMessageSystem& queue;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
