#include "engine/net/http/ErrorHandles.h"
#include "tests/menus/PlayedGame.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Game;

class Errors : public PlayedGame {};

TEST_F(Errors, AreShownInABoxThatCanAlwaysBeClosed) {
    rehearsal->Get<IErrorHandle>().Handle(Fault(QStringLiteral("the server has gone silent")));
    Do({"until DefaultDialogEx", "wait 0.5", "text DefaultDialogEx/Board"});
    EXPECT_EQ(rehearsal->LastPrinted(), "Error");
    Do({"text DefaultDialogEx/Board/Page/Message"});
    EXPECT_EQ(rehearsal->LastPrinted(), "the server has gone silent");
    Do({"press DefaultDialogEx/Board/Answers/Answer0", "until gone DefaultDialogEx"});
}
