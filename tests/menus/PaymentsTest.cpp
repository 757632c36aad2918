#include "menus/account/StoreAccountHelper.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

class Payments : public PlayedGame {};

TEST_F(Payments, AreAskedForAndToldToTheStore) {
    auto& store =
        rehearsal->Game().Canvas().Find("StoreAccountHelper")->Get<Project::Components::StoreAccountHelper>({});
    EXPECT_GE(store.getAgeRange(), 0);
    int allowed = 0;
    const auto count = [&](bool isAllowed, const QString&) { allowed += isAllowed; };
    store.CheckPayLimit(600, count);
    store.SubmitPayResult(600, count);
    EXPECT_EQ(allowed, 0) << "answers come later";
    rehearsal->Frames(3);
    EXPECT_EQ(allowed, 2);
}
