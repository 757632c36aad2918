#include "battle/screens/dialogs/SetRoleInfo.h"

#include "battle/screens/roles/RoleFigure.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

void SetRoleInfo::SetData(const Entity& role, AddressableAssetPool& pool) {
    const auto& attr = role.Get<AttrComponent>();
    stature = StatureOf(role);
    ofFoe = role.Has<EnemyComponent>();
    Q_EMIT roleChanged();
    if (attr.basicRoleData) roleImg->setProperty("sprite", attr.basicRoleData->f_ImgNormal().address);
    hpBar->setProperty("share", attr.MaxHp > 0 ? double(attr.CurrentHp) / attr.MaxHp : 0);
    hpText->setText(QStringLiteral("%1/%2").arg(attr.CurrentHp.Get()).arg(attr.MaxHp));
    shield->setProperty("text", QString::number(attr.Shield.Get()));
    Node::Of(*shield).SetActive(attr.Shield > 0);
    SetChosen(false);
    UpdateBuff(role, pool);
}

void SetRoleInfo::UpdateBuff(const Entity& role, AddressableAssetPool& pool) {
    const auto* held = role.Find<BuffComponent>();
    if (!held) return;
    for (const auto& [buff, layers] : held->AllBuffs.Entries()) {
        Node* cell = pool.TakeNow(QStringLiteral("BuffCell.prefab"), &Node::Of(*buffContent));
        if (!cell) return;
        cell->Get<Picture>({}).Show(pool.TakeAsset<Sprite>(buff->f_RoleBuffImg().address));
        cell->Get<Text>("text").setText(QString::number(layers));
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
