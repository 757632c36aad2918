#include "engine/canvas/pictures/SpriteImages.h"

#include <QUrl>

namespace Tessaryn {

QString SpriteImages::UrlOf(const QString& address) {
    return QStringLiteral("image://%1/%2")
        .arg(QLatin1String(Name), QString::fromLatin1(QUrl::toPercentEncoding(address)));
}

QImage SpriteImages::requestImage(const QString& id, QSize* size, const QSize&) {
    const SpriteRef sprite = sprites.Get(QUrl::fromPercentEncoding(id.toUtf8()));
    if (!sprite) return {};
    if (size) *size = sprite->Image().size();
    return sprite->Image();
}

}  // namespace Tessaryn
