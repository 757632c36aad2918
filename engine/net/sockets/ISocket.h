#pragma once
#include <QObject>
#include <QTimer>
#include <memory>

#include "engine/net/sockets/Framers.h"

namespace Tessaryn {

class SocketListener;

/// One connection to a server, on whatever way. It tells its listener what happens to it; the listener must outlive it.
class ISocket : public QObject {
public:
    ~ISocket() override;

    virtual bool IsConnected() const = 0;
    /// Ends in the listener's "opened", or in "closed".
    virtual void Connect(const QString& ip, int port) = 0;
    virtual void Close(bool fromRemote) = 0;
    virtual void Send(const QByteArray& frame) = 0;

    /// Ends without a word, for an owner that goes.
    virtual void Drop() = 0;

    const IFramer& Framer() const { return framer; }
    /// Of the server: "127.0.0.1:4000".
    const QString& Address() const { return address; }

    /// A socket that may lose its owner in the middle of telling something.
    template <class Kind>
    static std::shared_ptr<Kind> Make(SocketListener& listener, const IFramer& framer) {
        return std::shared_ptr<Kind>(new Kind(listener, framer), [](Kind* socket) {
            socket->Drop();
            socket->deleteLater();
        });
    }

protected:
    ISocket(SocketListener& listener, const IFramer& framer);

    /// Gives a frame to the listener, or refuses it.
    void HandOn(const QByteArray& frame);
    /// For what can't be read. A server may send thousands at once: they become one line, with their number.
    void Refuse(const QString& why);

    SocketListener& listener;
    const IFramer& framer;
    QString address;

private:
    void TellRefused();

    QTimer gathering;
    QString firstRefused;
    int refused = 0;
};

}  // namespace Tessaryn
