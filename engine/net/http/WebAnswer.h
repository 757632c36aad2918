#pragma once
#include <QByteArray>
#include <QList>
#include <QString>

namespace Tessaryn {

/// Reads what a web server answers in HTTP/1.1, as it comes in. It keeps no more than it may, headers included.
class WebAnswer {
public:
    explicit WebAnswer(qint64 mostBytes) : mostBytes(mostBytes) {}

    void Take(const QByteArray& bytes);
    /// The server has closed the connection.
    void End();

    /// Whole, or of no use: then there is an error.
    bool IsOver() const { return isWhole || !Error.isEmpty(); }
    int Code = 0;  ///< 0 until the head has come
    QByteArray Body;
    QByteArray Location;  ///< where the server sends the request on to
    QString Error;

private:
    /// True when the real one is still to come.
    bool ReadHead();
    void ReadHeaders(const QList<QByteArray>& lines, const QByteArray& reason);
    void ReadPlain();
    void ReadChunks();
    void Fail(const QString& error);

    qint64 mostBytes;
    QByteArray received;  // and not yet read
    qsizetype headSize = 0;
    bool isChunked = false;
    qint64 left = 0;  // of the body, or of its chunk; -1 when only the end tells
    bool isWhole = false;
};

}  // namespace Tessaryn
