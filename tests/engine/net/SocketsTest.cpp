#include <QtEndian>

#include "tests/engine/net/Messages.h"
#include "tests/engine/net/TalkServers.h"

using namespace Tessaryn;
using namespace Tessaryn::Talk;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

using Channel = SocketManager::Channel;

class Sockets : public Talking {
protected:
    ~Sockets() override {
        scope.Get<SocketManager>().RemoveAllChannel();
        Rest(1);
    }

    Channel ConnectTo(int port, SocketType type) {
        const Channel channel = scope.Get<SocketManager>().Create("127.0.0.1", port, type);
        channel->Connect();
        EXPECT_TRUE(Until([&] { return channel->IsConnect(); }));
        return channel;
    }
    QByteArray Frame(const SocketContent& message, bool kcp = false) {
        return scope.Get<SocketProtocol>().EncodeMessage(message, kcp);
    }

    /// All that is said comes back once and in order.
    void ExpectEcho(const Channel& channel, int count) {
        for (int i = 0; i < count; ++i) {
            // Some are packed, some go in several pieces.
            channel->Send(Say({i, QString(i % 50 == 0 ? 3000 : i % 100, QChar('a' + i % 26))}));
            if (i % 20 == 0) Rest(1);
        }
        EXPECT_TRUE(Until([&] { return int(lines.size()) >= count; }, 300)) << lines.size() << " of " << count;
        Rest(50);
        ASSERT_EQ(int(lines.size()), count);
        for (int i = 0; i < count; ++i) ASSERT_EQ(lines[std::size_t(i)].Number, i);
        EXPECT_EQ(lines[0].Text.size(), 3000);
        EXPECT_THAT(Errors(), ElementsAre());
    }
};

const int Many = qEnvironmentVariableIsEmpty("OATHVANE_LONG") ? 1000 : 20000;

}  // namespace

TEST_F(Sockets, WriteTheirFramesByteByByte) {
    EXPECT_EQ(Frame(Leave("now")).toHex(' '), "00 00 00 08 00 00 07 22 6e 6f 77 22");
    EXPECT_EQ(Frame(Leave("now"), true).toHex(' '), "00 00 07 22 6e 6f 77 22");
    // With its two quotation marks a text of 1022 letters is the longest that isn't packed.
    EXPECT_EQ(Frame(Leave(QString(1022, 'x')), true).left(3).toHex(), "000007");
    EXPECT_EQ(Frame(Leave(QString(1022, 'x')), true).size(), 1027);
    EXPECT_EQ(Frame(Leave(QString(1023, 'x')), true).left(7).toHex(), "01000700000401");
}

TEST_F(Sockets, CarryMessagesOverTcp) {
    TcpServer server;
    ExpectEcho(ConnectTo(server.Port(), SocketType::Tcp), Many);
}

TEST_F(Sockets, CarryMessagesOverKcpOnABadLine) {
    KcpServer server;
    ExpectEcho(ConnectTo(server.Port(), SocketType::Kcp), Many);
}

TEST_F(Sockets, SurviveAHostileServer) {
    const auto head = [](qint32 length) {
        QByteArray bytes(4, 0);
        qToBigEndian(length, bytes.data());
        return bytes;
    };
    const auto frame = [&](const QByteArray& message) { return head(qint32(message.size())) + message; };
    const QByteArray good = Frame(Say({1, "good"}));
    const struct {
        const char* what;
        QByteArray greeting;
        bool staysOpen;
        bool hangsUp = false;
    } cases[] = {
        {"a length of -1", head(-1) + good, false},
        {"a length of 4 GB", head(-2) + good, false},
        {"a length of 0", head(0) + good, false},
        {"a length of 2", head(2) + "ab" + good, false},
        {"a length above 16 MB", head((16 << 20) + 1) + good, false},
        {"a cut frame", good.chopped(1), false, true},
        {"no JSON", frame(QByteArray::fromHex("000201") + "{"), true},
        {"another type", frame(QByteArray::fromHex("000201") + "[1]"), true},
        {"a packed payload that isn't", frame(QByteArray::fromHex("010201") + "lantern"), true},
        {"a packed payload of 4 GB", frame(QByteArray::fromHex("010201ffffffff") + "lantern"), true},
    };
    for (const auto& one : cases) {
        TcpServer server(one.greeting);
        server.hangsUp = one.hangsUp;
        const Channel channel = scope.Get<SocketManager>().Create("127.0.0.1", server.Port(), SocketType::Tcp);
        bool hasClosed = false;
        const auto closed = scope.Get<SocketListener>().Closed.Add(
            [&](ISocket& socket, bool) { hasClosed = &socket == channel->Socket().get(); });
        channel->Connect();
        ASSERT_TRUE(Until([&] { return !errors.isEmpty(); })) << one.what;
        Rest(30);
        EXPECT_EQ(Errors().size(), 1) << one.what;
        EXPECT_EQ(channel->IsConnect(), one.staysOpen) << one.what;
        EXPECT_EQ(hasClosed, !one.staysOpen) << one.what;
        EXPECT_TRUE(lines.empty()) << one.what;

        // The next good message arrives, on a new connection if need be.
        TcpServer echo;
        if (!one.staysOpen) {
            channel->CreateNewSocket();
            channel->Port = echo.Port();
            channel->Connect();
            ASSERT_TRUE(Until([&] { return channel->IsConnect(); })) << one.what;
        }
        channel->Send(Say({5, "again"}));
        EXPECT_TRUE(Until([&] { return lines.size() == 1; })) << one.what;
        lines.clear();
        EXPECT_THAT(Errors(), ElementsAre()) << one.what;
    }
}

TEST_F(Sockets, LeaveAFloodWithTheServer) {
    const struct {
        int letters;
        std::size_t count, most;
    } floods[] = {{1000, 40000, 25000}, {1 << 20, 200, 60}};  // the second is packed, and unfolds here
    for (const auto& flood : floods) {
        TcpServer server(Frame(Say({1, QString(flood.letters, 'x')})).repeated(flood.count));
        const Channel channel = ConnectTo(server.Port(), SocketType::Tcp);
        // The game stands still, its sockets don't.
        QElapsedTimer time;
        const auto pass = [&](int milliseconds, const auto& isEnough) {
            for (time.start(); time.elapsed() < milliseconds && !isEnough();)
                QCoreApplication::processEvents(QEventLoop::AllEvents, 5);
        };
        pass(10000, MessageQueueHandler::IsFull);
        EXPECT_TRUE(MessageQueueHandler::IsFull());
        pass(500, [] { return false; });
        loop.Step();
        EXPECT_LT(lines.size(), flood.most);
        EXPECT_TRUE(Until([&] { return lines.size() == flood.count; }, 60));
        lines.clear();
    }
}

TEST_F(Sockets, TellTogetherWhatTheyCannotRead) {
    TcpServer server(QByteArray::fromHex("000000040002017b").repeated(1000));
    ConnectTo(server.Port(), SocketType::Tcp);
    ASSERT_TRUE(Until([&] { return !errors.isEmpty(); }));
    Rest(30);
    const QStringList told = Errors();
    EXPECT_EQ(told.size(), 1);
    EXPECT_TRUE(told.first().endsWith(", and 999 more can't be read")) << told.first().toStdString();
}

TEST_F(Sockets, TakeDatagramsOfTheirOwnConversationOnly) {
    KcpServer server;
    server.there.isGood = server.back.isGood = true;
    const Channel channel = ConnectTo(server.Port(), SocketType::Kcp);
    const quint32 number = server.clientNumber;
    EXPECT_GE(number, 1000u);

    server.clientNumber = number + 1;
    const QByteArray foreign = server.Head(4) + QByteArray(24, 0), foreignAccept = server.Head(2);
    server.clientNumber = number;
    const QByteArray cases[] = {"",
                                "\x04",
                                server.Head(4).chopped(1),
                                foreign,
                                foreignAccept,
                                server.Head(4),
                                server.Head(4) + QByteArray(24, 0),
                                server.Head(9),
                                QByteArray(60000, '\xff')};
    for (const QByteArray& datagram : cases) {
        server.SendRaw(datagram);
        EXPECT_TRUE(Until([&] { return !errors.isEmpty(); }, 2)) << datagram.left(9).toHex().toStdString();
        Rest(20);
        EXPECT_EQ(Errors().size(), 1) << datagram.left(9).toHex().toStdString();
    }
    server.SendRaw(server.Head(2));  // a late one
    QUdpSocket stranger;
    stranger.writeDatagram("\x03", QHostAddress::LocalHost, server.ClientPort());
    ExpectEcho(channel, 10);
}

TEST_F(Sockets, TellHowAKcpConnectionBeginsAndEnds) {
    KcpServer server;
    server.there.isGood = server.back.isGood = true;
    auto& listener = scope.Get<SocketListener>();
    QStringList told;
    Subscriptions all;
    all += listener.Opened.Add([&](ISocket&) { told += "opened"; });
    all += listener.ConnectTimeout.Add([&](ISocket&) { told += "silent"; });
    all +=
        listener.Closed.Add([&](ISocket&, bool fromRemote) { told += fromRemote ? "closed by the server" : "closed"; });

    Channel channel = ConnectTo(server.Port(), SocketType::Kcp);
    EXPECT_EQ(server.received.front().size(), 5);
    server.received.clear();
    channel->Close(false);
    Rest(50);
    EXPECT_EQ(server.received.size(), 4);
    EXPECT_EQ(server.received.back().size(), 13);
    EXPECT_EQ(server.received.back().mid(1, 4), server.Head(3).mid(5, 4));
    EXPECT_THAT(std::exchange(told, {}), ElementsAre("opened", "closed"));
    EXPECT_THROW(channel->CreateNewSocket(), Fault);

    channel = ConnectTo(server.Port(), SocketType::Kcp);
    server.End();
    EXPECT_TRUE(Until([&] { return told.size() == 2; }));
    EXPECT_THAT(std::exchange(told, {}), ElementsAre("opened", "closed by the server"));

    server.accepts = false;
    channel = scope.Get<SocketManager>().Create("127.0.0.1", server.Port(), SocketType::Kcp);
    static_cast<KcpSocket&>(*channel->Socket()).SetLongestConnecting(std::chrono::milliseconds(500));
    channel->Connect();
    EXPECT_TRUE(Until([&] { return told.size() == 2; }));
    EXPECT_THAT(std::exchange(told, {}), ElementsAre("silent", "closed"));

    server.received.clear();
    channel->Connect();
    EXPECT_TRUE(Until([&] { return !server.received.isEmpty(); }));
    server.End();
    EXPECT_TRUE(Until([&] { return !told.isEmpty(); }));
    EXPECT_THAT(told, ElementsAre("closed by the server")) << "it was turned away";
    EXPECT_THAT(Errors(), ElementsAre());
}

TEST_F(Sockets, RefuseWhatKcpCannotCarry) {
    KcpServer server;
    const Channel channel = ConnectTo(server.Port(), SocketType::Kcp);
    QString noise;
    for (unsigned i = 0; i < 200000; ++i) noise += QChar(0x4e00 + i * 2654435761u % 20000);
    channel->Send(Say({1, noise}));
    EXPECT_EQ(Errors().size(), 1);
    ExpectEcho(channel, 5);

    // A server that takes nothing any more loses the connection, before all that is said fills the memory.
    server.back.isCut = true;
    for (int i = 0; i < 3000 && channel->IsConnect(); ++i) channel->Send(Say({i, noise.left(20000)}));
    EXPECT_FALSE(channel->IsConnect());
    EXPECT_EQ(Errors().size(), 1);
}

TEST_F(Sockets, TellWhenNobodyIsThere) {
    int port = 0;
    {
        const TcpServer gone;
        port = gone.Port();
    }
    bool hasClosed = false;
    const auto closed = scope.Get<SocketListener>().Closed.Add([&](ISocket&, bool) { hasClosed = true; });
    const struct {
        const char* host;
        SocketType type;
    } cases[] = {{"127.0.0.1", SocketType::Tcp}, {"", SocketType::Tcp}, {"", SocketType::Kcp}};
    for (const auto& [host, type] : cases) {
        const Channel channel = scope.Get<SocketManager>().Create(host, port, type);
        channel->Connect();
        EXPECT_TRUE(Until([&] { return std::exchange(hasClosed, false); }, 5)) << int(type);
        EXPECT_EQ(Errors().size(), 1);
        channel->Send(Say({1, "nobody hears it"}));
        EXPECT_THAT(Errors(), ElementsAre());
    }
}

TEST_F(Sockets, DoNotOpenOnceTheyAreClosed) {
    const TcpServer server;
    bool hasOpened = false;
    const auto opened = scope.Get<SocketListener>().Opened.Add([&](ISocket&) { hasOpened = true; });
    const Channel channel = scope.Get<SocketManager>().Create("127.0.0.1", server.Port(), SocketType::Tcp);
    channel->Connect();
    channel->Close(false);
    Rest(100);
    EXPECT_FALSE(hasOpened);
}

TEST_F(Sockets, MayHaveAListenerThatUnscrambles) {
    const auto listener = scope.Make<MyListner>();
    TcpServer server(Frame(Say({1, "scrambled with no key"})));
    server.hangsUp = true;
    const auto socket = ISocket::Make<TcpSocket>(*listener, scope.Get<LengthFramer>());
    socket->Connect("127.0.0.1", server.Port());
    EXPECT_TRUE(Until([&] { return !errors.isEmpty(); }));
    EXPECT_EQ(lines.size(), 1u);
    EXPECT_THAT(Errors(), ElementsAre(QStringLiteral("socket: 与服务器连接已断开 (0)")));
}

TEST_F(Sockets, AreKeptByTheManager) {
    auto& manager = scope.Get<SocketManager>();
    EXPECT_EQ(manager.DefaultChannel(), nullptr);
    EXPECT_EQ(manager.Create("127.0.0.1", 1, SocketType::Udp), nullptr);
    EXPECT_TRUE(manager.Channels().empty());
    const Channel first = manager.Create("127.0.0.1", 1, SocketType::Tcp);
    const Channel second = manager.Create("127.0.0.1", 2, SocketType::Kcp);
    EXPECT_EQ(manager.DefaultChannel(), first);
    EXPECT_EQ(manager.Get(1), second);
    EXPECT_THROW(manager.Get(2), Fault);
    EXPECT_EQ(manager.Get(*second->Socket()), second);

    bool isLoading = true;
    first->RetryCount = 0;
    first->MaxRetryCount = 3;
    first->LoadingDisposable = Subscription([&] { isLoading = false; });
    manager.Reset();
    EXPECT_EQ(first->RetryCount, 3);
    EXPECT_FALSE(isLoading);

    int lost = 0;
    const auto subscription = first->DisconnectAsObservable().Add([&](ISocket&) { ++lost; });
    first->Disconnect(*first->Socket());
    EXPECT_EQ(lost, 1);
    manager.RemoveAllChannel();
    EXPECT_TRUE(manager.Channels().empty());
}
