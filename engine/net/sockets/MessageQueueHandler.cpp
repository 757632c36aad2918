#include "engine/net/sockets/MessageQueueHandler.h"

#include "engine/net/sockets/SocketListener.h"
#include "engine/utility/Messenger.h"

namespace Tessaryn {

namespace {
constexpr qsizetype MostBytes = 16 << 20;
constexpr std::size_t MostItems = 20000;
}  // namespace

MessageQueueHandler::MessageQueueHandler(FrameLoop& loop) : steps(loop.EveryFrame([] { Step(); })) {}

// ---------------------------------------------------------------- message classes

void MessageQueueHandler::Add(const std::vector<MessageClass>& classes) {
    auto types = All().typeMapping;
    auto commands = All().cmdMapping;
    for (const MessageClass& one : classes)
        if (!types.try_emplace(one.Command, one).second || !commands.try_emplace(*one.Info.Type, one.Command).second)
            throw Fault(QStringLiteral("the message %1 or its command %2 is there already")
                            .arg(one.Info.Name)
                            .arg(one.Command));
    All().typeMapping = std::move(types);
    All().cmdMapping = std::move(commands);
}

void MessageQueueHandler::Remove(const std::vector<MessageClass>& classes) {
    for (const MessageClass& one : classes) {
        All().typeMapping.erase(one.Command);
        All().cmdMapping.erase(*one.Info.Type);
    }
}

void MessageQueueHandler::Clear() {
    All().typeMapping.clear();
    All().cmdMapping.clear();
}

const MessageClass* MessageQueueHandler::GetProtocolType(quint16 cmd) {
    const auto& types = All().typeMapping;
    const auto type = types.find(cmd);
    return type == types.end() ? nullptr : &type->second;
}

quint16 MessageQueueHandler::GetProtocolCMD(const std::type_info& type) {
    const auto& commands = All().cmdMapping;
    const auto command = commands.find(type);
    return command == commands.end() ? 0 : command->second;
}

// ---------------------------------------------------------------- what waits

void MessageQueueHandler::Push(Queue& queue, QueueItem item) {
    const std::lock_guard<std::recursive_mutex> held(queue.lock);
    queue.bytes += item.Size;
    queue.items.push_back(std::move(item));
}

void MessageQueueHandler::PushQueue(int cmd, std::any param, qsizetype size) {
    Push(All().messageQueue, {cmd, std::move(param), {}, size});
}
void MessageQueueHandler::PushError(int cmd, std::any param) {
    Push(All().errorQueue, {cmd, std::move(param), {}});
}
void MessageQueueHandler::PushError(const QString& msg, qint16 state) {
    Push(All().errorQueue, {state, {}, msg});
}

bool MessageQueueHandler::IsFull() {
    Queue& queue = All().messageQueue;
    const std::lock_guard<std::recursive_mutex> held(queue.lock);
    return queue.bytes > MostBytes || queue.items.size() > MostItems;
}

// ---------------------------------------------------------------- the step

/// False when nothing was waiting. An error of a handler leaves the rest to the next step.
bool MessageQueueHandler::Deliver(Queue& queue, void (*handle)(const QueueItem&)) {
    const std::lock_guard<std::recursive_mutex> held(queue.lock);
    if (queue.items.empty()) return false;
    while (!queue.items.empty()) {
        const QueueItem item = std::move(queue.items.front());
        queue.items.pop_front();
        queue.bytes -= item.Size;
        handle(item);
    }
    return true;
}

void MessageQueueHandler::Step() {
    if (Deliver(All().messageQueue, [](const QueueItem& item) { DoCallback(item.Model); })) return;
    Deliver(All().errorQueue, Tell);
}

void MessageQueueHandler::DoCallback(const std::any& param) {
    Messenger::Broadcast(param);
}

void MessageQueueHandler::Tell(const QueueItem& notice) {
    const auto* closed = std::any_cast<SocketCloseItem>(&notice.Model);
    if (!closed)
        LogError(QStringLiteral("socket: %1 (%2)").arg(notice.Msg).arg(notice.CMD));
    else if (closed->Listener && closed->Socket)
        closed->Listener->Closed(*closed->Socket, closed->FromRemote);
}

}  // namespace Tessaryn
