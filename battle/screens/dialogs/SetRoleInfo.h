#pragma once
#include "battle/rules/components/BuffComponents.h"
#include "battle/rules/components/RoleComponents.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// Somebody who can be chosen for an ultimate: figure, life, shield and buffs as they are now.
class SetRoleInfo : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* roleImg MEMBER roleImg)
    Q_PROPERTY(QQuickItem* selectImg MEMBER selectImg)
    Q_PROPERTY(QQuickItem* hpBar MEMBER hpBar)
    Q_PROPERTY(QQuickText* hpText MEMBER hpText)
    Q_PROPERTY(QQuickItem* shield MEMBER shield)
    Q_PROPERTY(QQuickItem* buffContent MEMBER buffContent)
    Q_PROPERTY(double stature MEMBER stature NOTIFY roleChanged)
    Q_PROPERTY(bool ofFoe MEMBER ofFoe NOTIFY roleChanged)

public:
    using Behaviour::Behaviour;

    void SetData(const Entity& role, AddressableAssetPool& pool);
    bool IsChosen() const { return Node::Of(*selectImg).IsActive(); }
    void SetChosen(bool on) { Node::Of(*selectImg).SetActive(on); }
    /// The player picks by touching anywhere on the figure.
    Button& Touch() const { return *Node::Of(*roleImg).All<Button>().front(); }

Q_SIGNALS:
    void roleChanged();

private:
    void UpdateBuff(const Entity& role, AddressableAssetPool& pool);

    QQuickItem* roleImg = nullptr;
    QQuickItem* selectImg = nullptr;
    QQuickItem* hpBar = nullptr;
    QQuickText* hpText = nullptr;
    QQuickItem* shield = nullptr;
    QQuickItem* buffContent = nullptr;
    double stature = 236;
    bool ofFoe = false;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
