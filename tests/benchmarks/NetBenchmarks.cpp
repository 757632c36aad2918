#include <benchmark/benchmark.h>

#include "engine/net/sockets/SocketProtocol.h"
#include "engine/utility/Messenger.h"

using namespace Tessaryn;

namespace Tessaryn::Measured {

struct Move {
    int Role = 0;
    QString Name;
    QList<int> Path;
    void Describe(MessageMembers& members) { members("role", Role)("name", Name)("path", Path); }
};
struct MoveMessage : SocketMessage<Move> {
    using SocketMessage::SocketMessage;
    static constexpr ProtoAttribute Attribute{.value = 1};
};

}  // namespace Tessaryn::Measured

namespace {

using Measured::MoveMessage;

MoveMessage KiloByte() {
    Measured::Move move{7, QString(300, 'x'), {}};
    for (int i = 0; i < 170; ++i) move.Path += 100 + i;
    return MoveMessage(move);
}

struct Protocol {
    Protocol() {
        ProcessState::BeginAnew();
        MessageQueueHandler::Init<ClassList<MoveMessage>>("Tessaryn::Measured");
    }
    JsonSerialize serialize;
    JsonDeserialize deserialize;
    EmptyCrypto crypto;
    LZ4Zip zip;
    SocketProtocol protocol{serialize, deserialize, crypto, zip};
};

void EncodeMessageOf1KB(benchmark::State& state) {
    const Protocol one;
    const MoveMessage message = KiloByte();
    for (auto _ : state) benchmark::DoNotOptimize(one.protocol.EncodeMessage(message, false));
    state.counters["bytes"] = double(one.protocol.EncodeMessage(message, false).size());
}
BENCHMARK(EncodeMessageOf1KB)->Unit(benchmark::kMicrosecond);

void DecodeMessageOf1KB(benchmark::State& state) {
    const Protocol one;
    const QByteArray frame = one.protocol.EncodeMessage(KiloByte(), true);
    const MessageClass& type = *MessageQueueHandler::GetProtocolType(1);
    for (auto _ : state) benchmark::DoNotOptimize(one.protocol.DecodeMessage(type, frame.mid(3), quint8(frame[0])));
}
BENCHMARK(DecodeMessageOf1KB)->Unit(benchmark::kMicrosecond);

/// From the queue to a handler that looks at each.
void Deliver1000Messages(benchmark::State& state) {
    const Protocol one;
    FrameLoop loop;
    const MessageQueueHandler queue(loop);
    const MoveMessage message = KiloByte();
    int sum = 0;
    const auto heard =
        Messenger::AddListener("move", Callback<MoveMessage>([&](const MoveMessage& move) { sum += move.Data.Role; }));
    for (auto _ : state) {
        state.PauseTiming();
        for (int i = 0; i < 1000; ++i) MessageQueueHandler::PushQueue(1, message);
        state.ResumeTiming();
        loop.Step();
    }
    if (sum != 7000 * state.iterations()) state.SkipWithError("not all of them arrived");
}
BENCHMARK(Deliver1000Messages)->Unit(benchmark::kMicrosecond);

}  // namespace
