#include "engine/net/files/Loaders.h"

#include <QBuffer>
#include <QCryptographicHash>
#include <QDir>
#include <QImageReader>
#include <QSaveFile>
#include <QStandardPaths>
#include <QUrl>

#include "engine/utility/FileUtility.h"

namespace Tessaryn {

using Kestrune::Plugins::util::FileUtility;

namespace {

/// By its first bytes, so that nothing but these is ever tried.
const char* FormatOf(const QByteArray& picture) {
    if (picture.startsWith("\x89PNG\r\n\x1a\n")) return "png";
    if (picture.startsWith("\xff\xd8\xff")) return "jpeg";
    if (picture.startsWith("RIFF") && picture.mid(8, 4) == "WEBP") return "webp";
    return nullptr;
}

void Keep(const QByteArray& bytes, const QString& path) {
    QSaveFile file(path);
    if (!QDir().mkpath(QFileInfo(path).path()) || !file.open(QFile::WriteOnly) || file.write(bytes) != bytes.size() ||
        !file.commit())
        LogError(QStringLiteral("can't keep a loaded file: ") + file.errorString());
}

}  // namespace

Task<QByteArray> LocalFileLoader::Load(QString url) const {
    const QUrl address(url);
    if (!address.isLocalFile()) throw Fault(url + QStringLiteral(" is no file of this device"));
    co_return FileUtility::FileConvertToBytes(address.toLocalFile());
}

Task<QByteArray> RemoteFileLoader::Load(QString url) const {
    WebReply reply = co_await web.Get(url);
    if (!reply.IsComplete()) throw Fault(QStringLiteral("can't load a file: ") + reply.Error);
    co_return std::move(reply.Body);
}

QString LocalPriorLoadStrategy::Path() const {
    return QStandardPaths::writableLocation(QStandardPaths::AppDataLocation) + Folder;
}

QString LocalPriorLoadStrategy::FileOf(const QString& url) const {
    const QByteArray name = QCryptographicHash::hash(url.toUtf8(), QCryptographicHash::Sha256).toHex();
    return Path() + QString::fromLatin1(name) + Extension;
}

Task<QByteArray> LocalPriorLoadStrategy::Load(QString url) {
    const QString file = FileOf(url);
    if (FileUtility::CheckFileIsExist(file)) co_return co_await local.Load(QUrl::fromLocalFile(file).toString());
    QByteArray bytes = co_await remote.Load(url);
    if (FileEncode) bytes = FileEncode(bytes);
    Keep(bytes, file);
    co_return bytes;
}

void LocalPriorLoadStrategy::Forget(const QString& url) {
    FileUtility::DeleteFile(FileOf(url));
}

QImage ImageLoader::Read(const QByteArray& bytes) const {
    const char* format = FormatOf(bytes);
    if (!format) throw Fault(QStringLiteral("no picture of a known kind"));
    QByteArray copy = bytes;
    QBuffer buffer(&copy);
    QImageReader reader(&buffer, format);
    const QSize size = reader.size();
    if (size.width() > MostPixels || size.height() > MostPixels)
        throw Fault(QStringLiteral("a picture of %1 x %2 pixels is too large").arg(size.width()).arg(size.height()));
    const QImage picture = reader.read();
    if (picture.isNull()) throw Fault(QStringLiteral("a damaged picture: ") + reader.errorString());
    return picture;
}

}  // namespace Tessaryn
