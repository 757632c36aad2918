#include "engine/canvas/Sprites.h"

#include "engine/kernel/Log.h"

namespace Tessaryn {

void Sprites::ReadFrom(Reader next) {
    reader = std::move(next);
    known.clear();
}

SpriteRef Sprites::Get(const QString& address) {
    if (address.isEmpty()) return nullptr;
    auto& slot = known[address];
    if (SpriteRef sprite = slot.lock()) return sprite;
    const QImage image = reader ? reader(address, density) : QImage();
    if (image.isNull()) {
        known.erase(address);
        LogError(QStringLiteral("load asset failed!!!   ") + address);
        return nullptr;
    }
    const SpriteRef sprite = std::make_shared<const Sprite>(Sprite{address, image.deviceIndependentSize(), image});
    slot = sprite;
    return sprite;
}

void Sprites::SetDensity(int next) {
    if (density == next) return;
    density = next;
    known.clear();
}

}  // namespace Tessaryn
