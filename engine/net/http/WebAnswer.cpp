#include "engine/net/http/WebAnswer.h"

#include <algorithm>

namespace Tessaryn {

namespace {
constexpr qsizetype LongestHead = 64 << 10;
constexpr qsizetype LongestLine = 1 << 10;
constexpr qint64 Unknown = -1;
}  // namespace

void WebAnswer::Take(const QByteArray& bytes) {
    received += bytes;
    while (Code == 0 && !IsOver() && ReadHead()) continue;
    if (Code == 0 || IsOver()) return;
    isChunked ? ReadChunks() : ReadPlain();
}

void WebAnswer::End() {
    if (IsOver()) return;
    if (Code != 0 && !isChunked && left == Unknown)
        isWhole = true;
    else
        Fail(Code == 0 ? QStringLiteral("no answer") : QStringLiteral("the answer is cut off"));
}

void WebAnswer::Fail(const QString& error) {
    Error = error;
    Body.clear();
    received.clear();
}

bool WebAnswer::ReadHead() {
    const qsizetype end = received.indexOf("\r\n\r\n");
    if (headSize + (end < 0 ? received.size() : end) > LongestHead) Fail(QStringLiteral("endless headers"));
    if (IsOver() || end < 0) return false;
    headSize += end;
    const QList<QByteArray> lines = received.left(end).split('\n');
    received.remove(0, end + 4);

    const QByteArray status = lines.front().trimmed();  // "HTTP/1.1 200 OK"
    const int told = status.startsWith("HTTP/1.") ? status.mid(9, 3).toInt() : 0;
    if (told < 100) Fail(QStringLiteral("this is no web server"));
    if (told < 200) return true;  // only says that it is still there
    Code = told;
    ReadHeaders(lines.mid(1), status.mid(13));
    return false;
}

void WebAnswer::ReadHeaders(const QList<QByteArray>& lines, const QByteArray& reason) {
    left = Unknown;
    for (const QByteArray& line : lines) {
        const qsizetype colon = line.indexOf(':');
        const QByteArray name = line.left(colon).toLower(), value = line.mid(colon + 1).trimmed();
        if (name == "location") Location = value;
        if (name == "transfer-encoding") isChunked = value.toLower() == "chunked";
        if (name == "content-length") {
            bool isNumber = false;
            const qint64 length = value.toLongLong(&isNumber);
            if (!isNumber || length < 0 || (left != Unknown && left != length))
                return Fail(QStringLiteral("an answer without a sound length"));
            left = length;
        }
    }
    if (Code >= 400) return Fail(reason.isEmpty() ? QStringLiteral("the server refuses") : QString::fromUtf8(reason));
    if (isChunked) left = 0;
    if (left > mostBytes) return Fail(QStringLiteral("the answer is too long"));
    // Whoever is sent on doesn't wait for what else is said.
    isWhole = Code >= 300 || Code == 204 || (left == 0 && !isChunked);
}

void WebAnswer::ReadPlain() {
    Body += received;
    received.clear();
    if (left != Unknown) Body.truncate(std::min<qint64>(left, Body.size()));
    if (Body.size() > mostBytes) return Fail(QStringLiteral("the answer is too long"));
    isWhole = Body.size() == left;
}

/// Before each chunk stands its length, and behind it a line break, which is counted as a part of it here.
void WebAnswer::ReadChunks() {
    while (!received.isEmpty()) {
        if (left == 0) {
            const qsizetype end = received.indexOf("\r\n");
            if (end < 0 && received.size() <= LongestLine) return;
            bool isNumber = false;
            const QByteArray line = received.left(std::max<qsizetype>(end, 0));
            const qint64 length = line.split(';').front().trimmed().toLongLong(&isNumber, 16);
            if (!isNumber || length < 0) return Fail(QStringLiteral("damaged chunks"));
            if (length > mostBytes - Body.size()) return Fail(QStringLiteral("the answer is too long"));
            isWhole = length == 0;
            if (isWhole) return;
            received.remove(0, end + 2);
            left = length + 2;
        }
        const qint64 taken = std::min<qint64>(left, received.size());
        Body += received.left(taken);
        received.remove(0, taken);
        left -= taken;
        if (left > 0) return;
        if (!Body.endsWith("\r\n")) return Fail(QStringLiteral("damaged chunks"));
        Body.chop(2);
    }
}

}  // namespace Tessaryn
