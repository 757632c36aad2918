#include "cards/roles/IdleFigure.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

ClipRef IdleOf(const BG_BasicRole& role, AddressableAssetPool& pool) {
    const auto& actions = role.f_Action();
    return actions ? pool.TakeAsset<Clip>(actions->ValueOr(ActionType::IdleRes, {})) : nullptr;
}

bool PlayIdle(ClipPlayer& player, const BG_BasicRole& role, AddressableAssetPool& pool) {
    const ClipRef idle = IdleOf(role, pool);
    if (!idle) return false;
    player.SetClips({idle});
    player.Play(0, ClipPlayer::Repeating);
    return true;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Components
