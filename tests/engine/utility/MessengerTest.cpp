#include <gmock/gmock.h>

#include "engine/utility/Messenger.h"

using namespace Tessaryn;

namespace {

struct Messages : testing::Test {
    Messages() { ProcessState::BeginAnew(); }
};

template <class Error, class Work>
std::string MessageOf(Work&& work) {
    try {
        work();
    } catch (const Error& error) {
        return error.what();
    }
    return "no error";
}

}  // namespace

TEST_F(Messages, ReachEveryHandlerOfTheirName) {
    QList<int> told;
    const Callback<int> add = [&](int value) { told += value; };
    const Callback<int> negate = [&](int value) { told += -value; };
    Subscriptions all;
    all += Messenger::AddListener("hurt", add);
    all += Messenger::AddListener("hurt", negate);
    Messenger::Broadcast("hurt", 3);
    EXPECT_EQ(told, QList<int>({3, -3}));
    Messenger::RemoveListener("hurt", add);
    Messenger::Broadcast("hurt", 4);
    EXPECT_EQ(told, QList<int>({3, -3, -4}));
    all.Empty();
    EXPECT_THROW(Messenger::Broadcast("hurt", 5), Messenger::BroadcastException);
}

TEST_F(Messages, AreFaultsWhenNobodyListensOrArgumentsDiffer) {
    Messenger::MarkAsPermanent("hurt");
    EXPECT_EQ(
        MessageOf<Messenger::BroadcastException>([] { Messenger::Broadcast("hurt", 1); }),
        "Broadcasting message \"hurt\" but no listener found. Try marking the message with Messenger.MarkAsPermanent.");
    const Callback<int> one = [](int) {};
    const Callback<> none = [] {};
    auto listening = Messenger::AddListener("hurt", one);
    EXPECT_EQ(MessageOf<Messenger::BroadcastException>([] { Messenger::Broadcast("hurt"); }),
              "Broadcasting message \"hurt\" but listeners have a different signature than the broadcaster.");
    EXPECT_THAT(
        MessageOf<Messenger::ListenerException>([&] { Messenger::AddListener("hurt", none).End(); }),
        testing::StartsWith("Attempting to add listener with inconsistent signature for event type hurt. Current "
                            "listeners have type Tessaryn::Callback<int>"));
    EXPECT_THAT(MessageOf<Messenger::ListenerException>([&] { Messenger::RemoveListener("hurt", none); }),
                testing::HasSubstr("remove listener with inconsistent signature"));
    EXPECT_THAT(MessageOf<Messenger::ListenerException>([&] { Messenger::RemoveListener("heal", none); }),
                testing::HasSubstr("doesn't know about this event type"));
    Messenger::AddListener("heal", Callback<>()).End();
    EXPECT_THAT(MessageOf<Messenger::ListenerException>([&] { Messenger::RemoveListener("heal", none); }),
                testing::HasSubstr("current listener is null"));

    const auto other = Messenger::AddListener("heal", none);
    Messenger::Cleanup();
    EXPECT_THROW(Messenger::Broadcast("heal"), Messenger::BroadcastException);
    EXPECT_NO_THROW(Messenger::Broadcast("hurt", 1));
}

TEST_F(Messages, PushedByAServerGoWhereTheirTypeWasHeardFirst) {
    QStringList told;
    auto first =
        Messenger::AddListener("first", Callback<QString>([&](const QString& text) { told += "first " + text; }));
    const auto second =
        Messenger::AddListener("second", Callback<QString>([&](const QString& text) { told += "second " + text; }));
    Messenger::Broadcast(std::any(QString("a")));
    Messenger::Broadcast(std::any(5));
    first.End();
    EXPECT_THROW(Messenger::Broadcast(std::any(QString("b"))), Messenger::BroadcastException);
    EXPECT_EQ(told, QStringList("first a"));
}

TEST_F(Messages, EndWithTheAppTheirListenersOutlive) {
    int told = 0;
    auto before = Messenger::AddListener("hurt", Callback<>([&] { told += 1; }));
    ProcessState::BeginAnew();
    const auto after = Messenger::AddListener("hurt", Callback<>([&] { told += 10; }));
    before.End();
    Messenger::Broadcast("hurt");
    EXPECT_EQ(told, 10);
}
