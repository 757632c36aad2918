#include "engine/net/sockets/Kcp.h"

#include "tests/engine/net/BadLine.h"
#include "tests/engine/net/Network.h"

using namespace Tessaryn;
using testing::ElementsAre;

namespace {

constexpr quint32 Conversation = 0x01020304;

/// Two ends on one machine, with a clock driven by hand.
struct Pair {
    BadLine there{1}, back{2};
    Kcp here{Conversation, [this](const QByteArray& datagram) {
                 there.Carry(datagram, [this](const QByteArray& one) { EXPECT_TRUE(yonder.Input(one)); });
             }};
    Kcp yonder{Conversation, [this](const QByteArray& datagram) {
                   back.Carry(datagram, [this](const QByteArray& one) { EXPECT_TRUE(here.Input(one)); });
               }};
    quint32 now = 0xfffff000;  // the clock runs over

    void Pass(int milliseconds) {
        for (int i = 0; i < milliseconds; i += 10) {
            now += 10;
            here.Update(now);
            yonder.Update(now);
        }
    }
};

QByteArray Message(int number) {
    // Of many lengths, up to some fragments.
    return QByteArray::number(number) + QByteArray(number * 37 % 4000, char('a' + number % 26));
}

/// A segment as it stands in the description of the format.
QByteArray Segment(quint8 command, quint8 left, quint32 number, const QByteArray& data, quint32 expected = 0) {
    QByteArray bytes;
    const auto put = [&](quint32 value, int size) {
        for (int i = 0; i < size; ++i) bytes += char(value >> 8 * i);
    };
    put(Conversation, 4), put(command, 1), put(left, 1), put(64, 2), put(0x0a0b0c0d, 4), put(number, 4),
        put(expected, 4);
    put(quint32(data.size()), 4);
    return bytes + data;
}

}  // namespace

TEST(Kcp, WritesItsSegmentsByteByByte) {
    std::vector<QByteArray> sent;
    Kcp kcp(Conversation, [&](const QByteArray& datagram) { sent.push_back(datagram.toHex(' ')); });
    kcp.Send("lamp");
    kcp.Send(QByteArray(Kcp::MostData + 1, 'x'));
    kcp.Update(0x01020305);
    ASSERT_EQ(sent.size(), 3u);
    EXPECT_EQ(sent[0], "04 03 02 01 51 00 40 00 05 03 02 01 00 00 00 00 00 00 00 00 04 00 00 00 6c 61 6d 70");
    EXPECT_TRUE(sent[1].startsWith("04 03 02 01 51 01 40 00 05 03 02 01 01 00 00 00 00 00 00 00 60 05 00 00 78"));
    EXPECT_EQ(sent[1].size(), 1400 * 3 - 1);
    EXPECT_TRUE(sent[2].startsWith("04 03 02 01 51 00 40 00 05 03 02 01 02 00 00 00 00 00 00 00 01 00 00 00 78"));

    sent.clear();
    EXPECT_TRUE(kcp.Input(Segment(81, 0, 0, "oil")));
    kcp.Update(0x01020306);
    EXPECT_THAT(sent, ElementsAre("04 03 02 01 52 00 3f 00 0d 0c 0b 0a 00 00 00 00 01 00 00 00 00 00 00 00"));
    EXPECT_EQ(kcp.Receive(), "oil");
}

TEST(Kcp, DeliversEverythingOnceAndInOrder) {
    for (const bool isGood : {true, false}) {
        Pair pair;
        pair.there.isGood = pair.back.isGood = isGood;
        const int count = qEnvironmentVariableIsEmpty("OATHVANE_LONG") ? 1000 : 20000;
        int sent = 0, here = 0, yonder = 0;
        for (int rounds = 0; (here < count || yonder < count) && rounds < count * 50; ++rounds) {
            for (int i = 0; i < 3 && sent < count; ++i, ++sent) {
                pair.here.Send(Message(sent));
                pair.yonder.Send(Message(sent));
            }
            pair.Pass(10);
            while (const auto message = pair.here.Receive()) ASSERT_EQ(*message, Message(here++));
            while (const auto message = pair.yonder.Receive()) ASSERT_EQ(*message, Message(yonder++));
        }
        EXPECT_EQ(here, count);
        EXPECT_EQ(yonder, count);
    }
}

TEST(Kcp, WaitsForAReceiverWithoutRoom) {
    Pair pair;
    pair.there.isGood = pair.back.isGood = true;
    for (int i = 0; i < 200; ++i) pair.here.Send("x");
    pair.Pass(30000);
    EXPECT_FALSE(pair.here.IsDead());
    // All that it tells of its new room is lost; the sender asks.
    int received = 0;
    const auto receive = [&] {
        while (pair.yonder.Receive()) ++received;
    };
    pair.back.isCut = true;
    receive();
    EXPECT_EQ(received, Kcp::Window);
    pair.Pass(1000);
    pair.back.isCut = false;
    for (int i = 0; i < 100; ++i) {
        pair.Pass(1000);
        receive();
    }
    EXPECT_EQ(received, 200);
}

TEST(Kcp, RefusesWhatWouldNeverArrive) {
    Pair pair;
    EXPECT_FALSE(pair.here.Send(QByteArray(Kcp::MostMessage + 1, 'x')));
    EXPECT_TRUE(pair.here.Send(QByteArray(Kcp::MostMessage, 'x')));
    EXPECT_TRUE(pair.here.Send(""));
    pair.Pass(5000);
    EXPECT_EQ(pair.yonder.Receive().value_or("").size(), Kcp::MostMessage);
    pair.Pass(1000);
    EXPECT_EQ(pair.yonder.Receive(), "");
}

TEST(Kcp, GivesUpOnAPeerThatIsGone) {
    Kcp kcp(Conversation, [](const QByteArray&) {});
    kcp.Send("lamp");
    quint32 now = 0;
    for (; !kcp.IsDead() && now < 600000; now += 10) kcp.Update(now);
    EXPECT_GT(now, 10000u);
    EXPECT_LT(now, 120000u);
}

TEST(Kcp, TakesNothingFromADamagedDatagram) {
    QByteArray stranger = Segment(81, 0, 0, "oil");
    stranger[0] = 9;
    QByteArray long4GB = Segment(81, 0, 0, "oil");
    long4GB.replace(20, 4, "\xff\xff\xff\xff");
    const QByteArray good = Segment(81, 0, 0, "oil");
    const std::pair<const char*, QByteArray> damaged[] = {
        {"empty", ""},
        {"cut head", good.left(23)},
        {"cut data", good.chopped(1)},
        {"more behind it", good + "x"},
        {"another conversation", stranger},
        {"4 GB", long4GB},
        {"a command that isn't one", Segment(85, 0, 0, "oil")},
        {"more fragments than fit", Segment(81, 64, 0, "oil")},
        {"more than a segment holds", Segment(81, 0, 0, QByteArray(1377, 'x'))},
        {"acknowledges what was never sent", Segment(81, 0, 0, "oil", 1)},
        {"a good segment before a bad one", good + Segment(80, 0, 0, "")},
    };
    Kcp kcp(Conversation, [](const QByteArray&) {});
    for (const auto& [what, datagram] : damaged) {
        EXPECT_FALSE(kcp.Input(datagram)) << what;
        EXPECT_EQ(kcp.Receive(), std::nullopt) << what;
    }
    // Fragments that don't belong together cost their message, and the next one arrives.
    EXPECT_TRUE(kcp.Input(Segment(81, 3, 0, "la")));
    EXPECT_FALSE(kcp.Input(Segment(81, 0, 1, "oil")));
    EXPECT_EQ(kcp.Receive(), "oil");
}
