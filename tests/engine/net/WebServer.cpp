#include "tests/engine/net/WebServer.h"

#include <QSslServer>

#include "engine/kernel/Log.h"

namespace Tessaryn {

WebServer::WebServer(Answer answer, const CertificateMaker::Identity* identity)
    : isSecure(identity != nullptr), answer(std::move(answer)) {
    if (identity) {
        auto secure = std::make_unique<QSslServer>();
        QSslConfiguration configuration = QSslConfiguration::defaultConfiguration();
        configuration.setLocalCertificate(identity->certificate);
        configuration.setPrivateKey(identity->key);
        secure->setSslConfiguration(configuration);
        server = std::move(secure);
    } else
        server = std::make_unique<QTcpServer>();
    QObject::connect(server.get(), &QTcpServer::pendingConnectionAvailable, server.get(), [this] {
        while (QTcpSocket* socket = server->nextPendingConnection()) {
            QObject::connect(socket, &QTcpSocket::readyRead, socket, [this, socket] { Serve(*socket); });
            QObject::connect(socket, &QTcpSocket::bytesWritten, socket, [this, socket] { GoOn(*socket); });
            Serve(*socket);
        }
    });
    if (!server->listen(QHostAddress::LocalHost)) throw Fault(QStringLiteral("no port is free"));
}

QString WebServer::Url() const {
    return QStringLiteral("%1://127.0.0.1:%2").arg(isSecure ? "https" : "http").arg(Port());
}

QByteArray WebServer::Reply(const QByteArray& status, const QByteArray& headers, const QByteArray& body) {
    return "HTTP/1.1 " + status + "\r\n" + headers + "Content-Length: " + QByteArray::number(body.size()) + "\r\n\r\n" +
           body;
}
QByteArray WebServer::Well(const QByteArray& json) {
    return Reply("200 OK", "Content-Type: application/json\r\n", json);
}

void WebServer::Serve(QTcpSocket& socket) {
    const QByteArray there = socket.peek(1 << 20);
    const qsizetype head = there.indexOf("\r\n\r\n");
    if (head < 0) return;
    Request request;
    const auto lines = there.left(head).split('\n');
    const auto first = lines.front().trimmed().split(' ');
    request.method = first.value(0);
    request.path = first.value(1);
    for (const QByteArray& line : lines.mid(1))
        request.headers[line.left(line.indexOf(':')).toLower()] = line.mid(line.indexOf(':') + 1).trimmed();
    const qsizetype size = request.headers.value("content-length").toLongLong();
    if (there.size() < head + 4 + size) return;
    request.body = there.mid(head + 4, size);
    socket.read(head + 4 + size);
    requests.push_back(request);
    socket.write(answer(request));
    GoOn(socket);
}

void WebServer::GoOn(QTcpSocket& socket) {
    if (endless.isEmpty() || requests.empty() || socket.bytesToWrite() > 1 << 20) return;
    sentEndlessly += socket.write(endless);
}

}  // namespace Tessaryn
