#include "engine/database/BGId.h"

#include <QByteArray>
#include <QCryptographicHash>
#include <QtEndian>
#include <random>

#include "engine/kernel/Log.h"

namespace Tessaryn {
namespace {

BGId FromBytes(const char* bytes) {
    return {qFromLittleEndian<quint64>(bytes), qFromLittleEndian<quint64>(bytes + 8)};
}

}  // namespace

QString BGId::Text() const {
    char bytes[16];
    qToLittleEndian<quint64>(first, bytes);
    qToLittleEndian<quint64>(second, bytes + 8);
    return QString::fromLatin1(QByteArray::fromRawData(bytes, 16).toBase64(QByteArray::OmitTrailingEquals));
}

std::optional<BGId> BGId::FromText(QStringView text) {
    if (text.size() != 22) return {};
    const auto decoded = QByteArray::fromBase64Encoding(text.toLatin1(), QByteArray::AbortOnBase64DecodingErrors);
    if (!decoded || decoded.decoded.size() != 16) return {};
    const BGId id = FromBytes(decoded.decoded.constData());
    // The last character says more than the 128 bits need: only one spelling of an id is an id.
    if (id.Text() != text) return {};
    return id;
}

BGId BGId::Parse(const QString& text) {
    if (const auto id = FromText(text)) return *id;
    throw Fault((text.size() == 22 ? QStringLiteral("Invalid BGID ")
                                   : QStringLiteral("Invalid BGID: value should be 22 symbols long ")) +
                text);
}

BGId BGId::Of(QStringView table, QStringView key) {
    const QByteArray name = table.toUtf8() + '/' + key.toUtf8();
    return FromBytes(QCryptographicHash::hash(name, QCryptographicHash::Blake2s_128).constData());
}

BGId BGId::New() {
    // The first half tells one start of the program from all others, the second counts within it.
    static const std::uint64_t session = [] {
        std::random_device device;
        return (std::uint64_t{device()} << 32 | device()) | 1;
    }();
    static std::uint64_t last = 0;
    return {session, ++last};
}

}  // namespace Tessaryn
