#include "engine/net/sockets/Framers.h"

#include <QtEndian>

#include "engine/kernel/Log.h"

namespace Tessaryn {

std::optional<QByteArray> LengthFramer::Next(const QByteArray& received, qsizetype& position) const {
    const qsizetype there = received.size() - position;
    if (there < HeaderSize) return std::nullopt;
    const auto length = qFromBigEndian<qint32>(received.constData() + position);
    if (length < LeastBytes || length > MostBytes) throw Fault(QStringLiteral("no frame has %1 bytes").arg(length));
    if (there < HeaderSize + length) return std::nullopt;
    const qsizetype begin = position;
    position += HeaderSize + length;
    return received.mid(begin, HeaderSize + length);
}

std::optional<QByteArray> PassThroughFramer::Next(const QByteArray& received, qsizetype& position) const {
    if (position >= received.size()) return std::nullopt;
    return received.mid(std::exchange(position, received.size()));
}

}  // namespace Tessaryn
