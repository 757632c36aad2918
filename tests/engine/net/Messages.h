#pragma once
#include "tests/engine/net/Network.h"

/// Messages of a small game with a server.
namespace Tessaryn::Talk {

struct Line {
    int Number = 0;
    QString Text;
    void Describe(MessageMembers& members) { members("number", Number)("text", Text); }
};

struct Say : SocketMessage<Line> {
    using SocketMessage::SocketMessage;
    static constexpr ProtoAttribute Attribute{.value = 513, .description = "a line of talk"};
};
struct Leave : SocketMessage<QString> {
    using SocketMessage::SocketMessage;
    static constexpr ProtoAttribute Attribute{.value = 7};
};
/// Nobody registers it.
struct Whisper : SocketMessage<Line> {};

using All = ClassList<Say, Leave, Whisper>;

/// A network that knows these messages, and keeps the lines that it hears.
class Talking : public Network {
protected:
    Talking() {
        MessageQueueHandler::Init<All>("Tessaryn::Talk");
        heard = Messenger::AddListener("line", Callback<Say>([this](const Say& say) { lines.push_back(say.Data); }));
    }

    std::vector<Line> lines;
    Subscription heard;
};

}  // namespace Tessaryn::Talk
