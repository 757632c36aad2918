#include "campaign/camp/SpareParts.h"

namespace Tessaryn::Oathvane::Game::World::Components {

void CampAnimationHelper::SetData(const BG_ActiveState& next, const BG_BasicRole& role, AddressableAssetPool& pool) {
    const auto clipOf = [&](ActionType type) {
        const auto& actions = role.f_Action();
        return actions ? pool.TakeAsset<Clip>(actions->ValueOr(type, {})) : nullptr;
    };
    pose = &next;
    waiting.End();
    rest = clipOf(ActionType::IdleRes);
    action = pose->f_RoleAction() == ActionType::IdleRes ? nullptr : clipOf(pose->f_RoleAction());
    Player().SetClips({rest, action});
    Player().ShowFirst();
    ending.End();
    if (action) ending = Player().OnEnd(action, [this](ClipPlayer&) { Play(); });
}

void CampAnimationHelper::Play() {
    Player().Play(rest, ClipPlayer::Repeating);
    if (action) waiting = Loop().After(pose->f_ActionDelayTime(), [this] { Player().Play(action); });
}

}  // namespace Tessaryn::Oathvane::Game::World::Components
