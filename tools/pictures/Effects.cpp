#include "tools/pictures/Effects.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace Tessaryn::Painting {

namespace {

constexpr double WidestKernel = 6;  // wider blurs are made on a smaller copy

std::vector<float> Kernel(double deviation) {
    const int reach = std::max(1, int(std::ceil(deviation * 3)));
    std::vector<float> weights(2 * reach + 1);
    float sum = 0;
    for (int i = -reach; i <= reach; ++i)
        sum += weights[i + reach] = float(std::exp(-i * i / (2 * deviation * deviation)));
    for (float& weight : weights) weight /= sum;
    return weights;
}

// Blurs along the lines and turns the picture on its side, so that two passes blur both ways.
QImage BlurLines(const QImage& from, const std::vector<float>& weights) {
    const int width = from.width(), height = from.height(), reach = int(weights.size()) / 2;
    QImage to(height, width, QImage::Format_ARGB32_Premultiplied);
    std::vector<float> line(std::size_t(width + 2 * reach) * 4);
    for (int y = 0; y < height; ++y) {
        const uchar* source = from.constScanLine(y);
        std::copy(source, source + std::size_t(width) * 4, line.begin() + std::ptrdiff_t(reach) * 4);
        for (int x = 0; x < width; ++x) {
            float sum[4] = {0.5f, 0.5f, 0.5f, 0.5f};
            const float* in = &line[std::size_t(x) * 4];
            for (const float weight : weights) {
                for (int channel = 0; channel < 4; ++channel) sum[channel] += weight * in[channel];
                in += 4;
            }
            uchar* out = to.scanLine(x) + std::ptrdiff_t(y) * 4;
            for (int channel = 0; channel < 4; ++channel) out[channel] = uchar(std::min(255.f, sum[channel]));
        }
    }
    return to;
}

}  // namespace

QImage Blurred(const QImage& picture, double deviation) {
    if (deviation < 0.3) return picture;
    if (deviation > WidestKernel) {
        const QSize half((picture.width() + 1) / 2, (picture.height() + 1) / 2);
        const QImage small = picture.scaled(half, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        return Blurred(small, deviation / 2)
            .scaled(picture.size(), Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
            .convertToFormat(QImage::Format_ARGB32_Premultiplied);
    }
    const std::vector<float> weights = Kernel(deviation);
    return BlurLines(BlurLines(picture.convertToFormat(QImage::Format_ARGB32_Premultiplied), weights), weights);
}

QImage Halo(const QImage& picture, QColor colour, double deviation, double spread) {
    QImage halo = Blurred(picture, deviation);
    QRgb tones[256];
    for (int alpha = 0; alpha < 256; ++alpha) {
        const double strength = std::min(1.0, alpha / 255.0 / std::max(0.02, 1 - spread));
        QColor tone = colour;
        tone.setAlphaF(float(colour.alphaF() * strength));
        tones[alpha] = qPremultiply(tone.rgba());
    }
    for (int y = 0; y < halo.height(); ++y) {
        auto* line = reinterpret_cast<QRgb*>(halo.scanLine(y));
        for (int x = 0; x < halo.width(); ++x) line[x] = tones[qAlpha(line[x])];
    }
    return halo;
}

}  // namespace Tessaryn::Painting
