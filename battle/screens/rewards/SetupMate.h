#pragma once
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/motion/Tweens.h"
#include "run/profile/CultivateService.h"
#include "tables/BG_Role.h"
#include "tables/BG_Skill.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// Somebody who would join after a battle: the figure, and two panels that slide out from behind it.
class SetupMate : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* card MEMBER card)
    Q_PROPERTY(QQuickItem* infoNode MEMBER infoNode)
    Q_PROPERTY(QQuickItem* skillNode MEMBER skillNode)
    Q_PROPERTY(Tessaryn::Picture* model MEMBER model)
    Q_PROPERTY(QQuickText* hp MEMBER hp)
    Q_PROPERTY(int rarity MEMBER rarity NOTIFY filled)

public:
    using Behaviour::Behaviour;
    void Inject(Tweens& givenTweens, const Project::Services::CultivateService& givenTalents) {
        tweens = &givenTweens;
        talents = &givenTalents;
    }

    void SetupInfo(const BG_Role& role);
    void SetupSkill(const QList<BG_Skill*>& skills);
    void Open();
    void Fold();

Q_SIGNALS:
    void filled();

private:
    QQuickItem* card = nullptr;
    QQuickItem* infoNode = nullptr;
    QQuickItem* skillNode = nullptr;
    Picture* model = nullptr;
    QQuickText* hp = nullptr;
    int rarity = 0;
    Tweens* tweens = nullptr;
    const Project::Services::CultivateService* talents = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
