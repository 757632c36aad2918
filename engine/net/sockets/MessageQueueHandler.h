#pragma once
#include <QPointer>
#include <any>
#include <deque>
#include <mutex>

#include "engine/kernel/FrameLoop.h"
#include "engine/net/sockets/SocketMessage.h"
#include "engine/utility/ClassUtil.h"
#include "engine/utility/ProcessState.h"

namespace Tessaryn {

class ISocket;
class SocketListener;

/// A class of messages, as whoever decodes them needs it.
struct MessageClass {
    ClassInfo Info;
    quint16 Command;
    /// A new message, filled by the reader.
    std::any (*Make)(const std::function<void(MessageSlot)>& read);
};

/// Knows the message classes, and brings what sockets have received to the rest of the game: while one of these exists,
/// each step of the loop hands all that has come to `Messenger`, in order.
///
///     MessageQueueHandler::Init<ClassList<Chat, Login>>("Tessaryn::Game::Messages");
class MessageQueueHandler {
public:
    explicit MessageQueueHandler(FrameLoop& loop);

    struct QueueItem {
        int CMD;
        std::any Model;
        QString Msg;
        qsizetype Size = 0;
    };
    /// A socket has closed. Both may be gone when their turn comes.
    struct SocketCloseItem {
        QPointer<SocketListener> Listener;
        QPointer<ISocket> Socket;
        bool FromRemote;
    };

    // ---- message classes

    /// Those of the list in exactly that namespace that have a `ProtoAttribute`. A fault, and no change, when one of
    /// them or its command is there already.
    template <class List>
    static void Init(const QString& nameSpace) {
        Add(Messages<List>(nameSpace));
    }
    template <class List>
    static void UnInit(const QString& nameSpace) {
        Remove(Messages<List>(nameSpace));
    }
    static void Clear();
    /// None when nothing has that command.
    static const MessageClass* GetProtocolType(quint16 cmd);
    /// 0 when the class is not known.
    static quint16 GetProtocolCMD(const std::type_info& type);

    // ---- what waits for the next step. From any thread.

    /// `size` is that of its payload, unpacked.
    static void PushQueue(int cmd, std::any param, qsizetype size = 0);
    static void PushError(int cmd, std::any param);
    static void PushError(const QString& msg, qint16 state);
    /// So much waits that sockets leave the rest with their peers.
    static bool IsFull();

    static void DoCallback(const std::any& param);

private:
    struct Queue {
        std::recursive_mutex lock;
        std::deque<QueueItem> items;
        qsizetype bytes = 0;
    };
    struct Shared {
        Queue messageQueue;
        Queue errorQueue;
        std::map<quint16, MessageClass> typeMapping;
        std::unordered_map<std::type_index, quint16> cmdMapping;
    };
    static Shared& All() { return ProcessState::Of<Shared>(); }

    template <class List>
    static std::vector<MessageClass> Messages(const QString& nameSpace);
    static void Add(const std::vector<MessageClass>& classes);
    static void Remove(const std::vector<MessageClass>& classes);
    static void Push(Queue& queue, QueueItem item);
    static bool Deliver(Queue& queue, void (*handle)(const QueueItem&));
    static void Tell(const QueueItem& notice);
    static void Step();

    Subscription steps;
};

template <class List>
std::vector<MessageClass> MessageQueueHandler::Messages(const QString& nameSpace) {
    std::vector<MessageClass> classes;
    List::Each([&]<class Class>() {
        const ClassInfo info = ClassUtil::InfoOf<Class>();
        const auto* proto = ClassUtil::GetAttribute<ProtoAttribute>(info);
        if constexpr (std::is_base_of_v<SocketContent, Class>)
            if (proto && info.Namespace == nameSpace)
                classes.push_back({info, proto->value, [](const std::function<void(MessageSlot)>& read) {
                                       Class made;
                                       read(made.Slot());
                                       return std::any(std::move(made));
                                   }});
    });
    return classes;
}

}  // namespace Tessaryn
