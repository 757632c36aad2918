#pragma once
#include <QQuickImageProvider>

#include "engine/canvas/pictures/Sprites.h"

namespace Tessaryn {

/// Lets Qt's own items show sprites by their addresses, for pictures inside texts. Everything else is a `Picture`.
class SpriteImages : public QQuickImageProvider {
public:
    static constexpr const char* Name = "sprites";
    static QString UrlOf(const QString& address);

    explicit SpriteImages(Sprites& sprites) : QQuickImageProvider(Image), sprites(sprites) {}
    QImage requestImage(const QString& id, QSize* size, const QSize& wanted) override;

private:
    Sprites& sprites;
};

}  // namespace Tessaryn
