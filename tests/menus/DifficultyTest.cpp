#include "engine/assets/AddressableAssetPool.h"
#include "menus/journey/DiffcultyItem.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

namespace {

TEST_F(PlayedGame, TellsWhichDifficultyIsPressed) {
    Do({"scene MainScene", "until OpenGameUI"});
    const Main::Components::DifficultyInfo offered{
        {GameDifficulty::Easy, GameDifficulty::Normal, GameDifficulty::Hard}, 1, &rehearsal->Get<EventBus>()};
    QList<GameDifficulty> pressed;
    const Subscription hearing = offered.events->Subscribe<Main::Events::DifficultyEvent>(
        [&](const Main::Events::DifficultyEvent& event) { pressed += event.Difficulty; });
    Node* item = rehearsal->Get<AddressableAssetPool>().TakeNow(QStringLiteral("DiffcultyItem.prefab"),
                                                                &rehearsal->Shown("OpenGameUI"));
    ASSERT_TRUE(item);
    QStringList ranks;
    for (const GameDifficulty one : offered.Difficulties) {
        auto& difficulty = item->Get<Main::Components::DiffcultyItem>({});
        difficulty.SetDifficulty(int(one));
        ranks += difficulty.Rank();
        rehearsal->Press("OpenGameUI/DiffcultyItem");
    }
    EXPECT_EQ(ranks, QStringList({"Recruit", "Knight", "Lord"}));
    EXPECT_EQ(pressed, offered.Difficulties);
    item->Destroy();
}

}  // namespace
