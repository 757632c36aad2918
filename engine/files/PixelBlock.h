#pragma once
#include <QByteArray>
#include <QImage>

namespace Tessaryn {

/// Premultiplied pixels, made small for a file. Takes its time.
QByteArray PackPixels(const QImage& picture);

/// The other way, in an instant. `picture` has the right size and format; false when the block is broken.
bool UnpackPixels(const uchar* block, qsizetype length, QImage& picture);

}  // namespace Tessaryn
