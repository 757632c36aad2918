#include "tests/engine/net/Messages.h"

using namespace Tessaryn;
using namespace Tessaryn::Talk;
using testing::ElementsAre;

namespace {

class MessageQueue : public Talking {
protected:
    MessageQueue() { scope.Get<MessageQueueHandler>(); }
    static void Push(int number) { MessageQueueHandler::PushQueue(513, std::any(Say({number, {}}))); }
    std::vector<int> Heard() {
        std::vector<int> numbers;
        for (const Line& line : std::exchange(lines, {})) numbers.push_back(line.Number);
        return numbers;
    }
};

}  // namespace

TEST_F(MessageQueue, IsDeliveredInOneStepAndClosingsInTheNext) {
    auto& listener = scope.Get<SocketListener>();
    const auto socket = ISocket::Make<TcpSocket>(listener, scope.Get<LengthFramer>());
    auto gone = ISocket::Make<TcpSocket>(listener, scope.Get<LengthFramer>());
    std::vector<bool> closed;
    const auto told = listener.Closed.Add([&](ISocket&, bool fromRemote) { closed.push_back(fromRemote); });
    const auto close = [&](ISocket& one) {
        MessageQueueHandler::PushError(-1, MessageQueueHandler::SocketCloseItem{&listener, &one, true});
    };
    close(*gone);
    close(*socket);
    gone.reset();
    Rest(1);
    closed.clear();
    close(*socket);
    MessageQueueHandler::PushError("only a line", 3);
    for (int i = 0; i < 5; ++i) Push(i);
    loop.Step();
    EXPECT_THAT(Heard(), ElementsAre(0, 1, 2, 3, 4));
    EXPECT_TRUE(closed.empty());
    loop.Step();
    EXPECT_THAT(closed, ElementsAre(true));
    EXPECT_THAT(Errors(), ElementsAre("socket: only a line (3)"));
}

TEST_F(MessageQueue, KeepsTheRestWhenAHandlerFailsOrNobodyHears) {
    heard.End();
    Push(0);
    loop.Step();
    EXPECT_EQ(Errors().size(), 1);

    heard = Messenger::AddListener("line", Callback<Say>([this](const Say& say) {
                                       lines.push_back(say.Data);
                                       if (say.Data.Number == 1) throw Fault("no");
                                       if (say.Data.Number == 2) Push(4);
                                   }));
    for (int i = 1; i < 4; ++i) Push(i);
    loop.Step();
    EXPECT_THAT(Heard(), ElementsAre(1));
    EXPECT_EQ(Errors().size(), 1);
    loop.Step();
    EXPECT_THAT(Heard(), ElementsAre(2, 3, 4));
}

TEST_F(MessageQueue, KnowsItsClasses) {
    EXPECT_EQ(MessageQueueHandler::GetProtocolCMD(typeid(Say)), 513);
    EXPECT_EQ(MessageQueueHandler::GetProtocolCMD(typeid(Whisper)), 0);
    EXPECT_EQ(*MessageQueueHandler::GetProtocolType(7)->Info.Type, typeid(Leave));
    EXPECT_EQ(MessageQueueHandler::GetProtocolType(8), nullptr);
    EXPECT_THROW(MessageQueueHandler::Init<All>("Tessaryn::Talk"), Fault);
    MessageQueueHandler::UnInit<ClassList<Leave>>("Tessaryn::Talk");
    EXPECT_THROW((MessageQueueHandler::Init<ClassList<Leave, Say>>("Tessaryn::Talk")), Fault);
    EXPECT_EQ(MessageQueueHandler::GetProtocolType(7), nullptr) << "nothing of a refused list counts";
    MessageQueueHandler::Init<All>("Tessaryn");  // nobody there
    MessageQueueHandler::Clear();
    EXPECT_EQ(MessageQueueHandler::GetProtocolType(513), nullptr);
}
