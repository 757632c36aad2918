#include "engine/canvas/pictures/Sprites.h"

#include "engine/files/Pictures.h"
#include "engine/kernel/Log.h"

namespace Tessaryn {

SpriteRef Sprites::Get(const QString& address) {
    if (address.isEmpty()) return nullptr;
    auto& slot = known[address];
    if (SpriteRef sprite = slot.lock()) return sprite;
    const QSize size = pictures ? pictures->SizeOf(address) : QSize();
    if (size.isEmpty()) {
        known.erase(address);
        LogError(QStringLiteral("load asset failed!!!   ") + address);
        return nullptr;
    }
    const SpriteRef sprite = std::make_shared<const Sprite>(
        Sprite{address, size, pictures->BorderOf(address), pictures->SpriteAside(address, density)});
    slot = sprite;
    KeepForAWhile(sprite);
    return sprite;
}

void Sprites::KeepForAWhile(const SpriteRef& sprite) {
    constexpr double most = 100e6;
    const auto bytes = [this](const Sprite& one) {
        return one.size.width() * one.size.height() * density * density * 4;
    };
    latest.push_back(sprite);
    latestBytes += bytes(*sprite);
    for (; latestBytes > most; latest.pop_front()) latestBytes -= bytes(*latest.front());
}

void Sprites::SetDensity(int next) {
    if (density == next) return;
    density = next;
    known.clear();
    latest.clear();
    latestBytes = 0;
}

}  // namespace Tessaryn
