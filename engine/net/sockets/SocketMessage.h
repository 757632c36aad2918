#pragma once
#include "engine/net/messages/MessageMembers.h"

namespace Tessaryn {

/// What a message class says of itself:
///
///     struct Chat : SocketMessage<ChatLine> {
///         static constexpr ProtoAttribute Attribute{.value = 12, .description = "a line of chat"};
///     };
struct ProtoAttribute {
    quint16 value;  ///< its command
    const char* description = "";
    bool response = false;
};
/// Names the class of the answer, for people.
struct ResponseMappingAttribute {
    const std::type_info* type;
};

/// What every socket message has, whatever it carries.
class SocketContent {
public:
    virtual ~SocketContent() = default;
    virtual MessageView View() const = 0;
    virtual MessageSlot Slot() = 0;
};

template <class T>
class ISocketMessage : public SocketContent {
public:
    T Data{};
    MessageView View() const override { return Data; }
    MessageSlot Slot() override { return Data; }
};

template <class T>
class SocketMessage : public ISocketMessage<T> {
public:
    SocketMessage() = default;
    explicit SocketMessage(T data) { this->Data = std::move(data); }
};

}  // namespace Tessaryn
