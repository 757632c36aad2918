#pragma once
#include <QMap>
#include <QSslConfiguration>
#include <QTcpServer>
#include <QTcpSocket>
#include <functional>

#include "tests/engine/net/Certificates.h"

namespace Tessaryn {

/// A web server on this machine that answers as a test wants it.
class WebServer {
public:
    struct Request {
        QByteArray method, path, body;
        QMap<QByteArray, QByteArray> headers;  // names in small letters
    };
    /// All that is sent back, from "HTTP/1.1" on.
    using Answer = std::function<QByteArray(const Request&)>;

    explicit WebServer(Answer answer, const CertificateMaker::Identity* identity = nullptr);

    int Port() const { return server->serverPort(); }
    QString Url() const;
    static QByteArray Well(const QByteArray& json);
    static QByteArray Reply(const QByteArray& status, const QByteArray& headers, const QByteArray& body);

    std::vector<Request> requests;
    /// What a connection is sent without end after its answer, as fast as it takes it.
    QByteArray endless;
    qint64 sentEndlessly = 0;

private:
    void Serve(QTcpSocket& socket);
    void GoOn(QTcpSocket& socket);

    std::unique_ptr<QTcpServer> server;
    bool isSecure;
    Answer answer;
};

}  // namespace Tessaryn
