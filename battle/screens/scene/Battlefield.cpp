#include "battle/screens/scene/Battlefield.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

namespace {
const QString usualScenery = QStringLiteral("Forest.prefab");
}

void BattlefieldSystem::StartSystem() {
    pool.Initialize(scene.RootObject(QStringLiteral("PoolMount")));
    subscriptions += events.Subscribe<Events::StageBuilt>([this](const Events::StageBuilt& stage) {
        tasks.Run(PutUpScenery(stage.BattleSceneName.isEmpty() ? usualScenery : stage.BattleSceneName));
        for (const char* screen : {"BattleRoleUI", "BattleUI"})
            uiManager.ShowUIWithUIStack(QLatin1String(screen), UIManager::PermanentBottomUI);
    });
}

Task<> BattlefieldSystem::PutUpScenery(QString address) {
    Node& place = scene.RootObject(QStringLiteral("BattlefieldSceneNode"));
    if (co_await pool.Take(address, &place)) co_return;
    LogError(QStringLiteral("战场场景资源名配置错误，使用默认场景！！！"));
    co_await pool.Take(usualScenery, &place);
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
