#include "battle/screens/cards/IdleFigure.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

bool PlayIdle(ClipPlayer& player, const BG_BasicRole& role, AddressableAssetPool& pool) {
    const auto& actions = role.f_Action();
    const ClipRef idle = actions ? pool.TakeAsset<Clip>(actions->ValueOr(ActionType::IdleRes, {})) : nullptr;
    if (!idle) return false;
    player.SetClips({idle});
    player.Play(0, ClipPlayer::Repeating);
    return true;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Components
