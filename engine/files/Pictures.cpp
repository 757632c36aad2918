#include "engine/files/Pictures.h"

#include "engine/files/PicturePack.h"
#include "engine/kernel/Log.h"

namespace Tessaryn {

Pictures::Pictures(const AssetList& assets) : assets(assets) {}
Pictures::~Pictures() = default;

QImage Pictures::Sprite(const QString& address, int density) const {
    const PicturePack* pack = PackOf(address);
    return pack ? pack->Read(address, density) : QImage();
}

std::shared_future<QImage> Pictures::SpriteAside(const QString& address, int density) const {
    constexpr int small = 160;
    const PicturePack* pack = PackOf(address);
    auto task = std::make_shared<std::packaged_task<QImage()>>(
        [pack, address, density] { return pack ? pack->Read(address, density) : QImage(); });
    const QSize size = SizeOf(address);
    if (size.width() <= small && size.height() <= small)
        (*task)();
    else
        unpacking.start([task] { (*task)(); });
    return task->get_future().share();
}

QSize Pictures::SizeOf(const QString& address) const {
    const PicturePack* pack = PackOf(address);
    return pack ? pack->SizeOf(address) : QSize();
}

QMargins Pictures::BorderOf(const QString& address) const {
    const PicturePack* pack = PackOf(address);
    return pack ? pack->BorderOf(address) : QMargins();
}

const PicturePack* Pictures::PackOf(const QString& address) const {
    const Asset* asset = assets.Find("sprite", address);
    if (!asset) return nullptr;

    const auto known = packs.find(asset->file);
    if (known != packs.end()) return known->second.get();
    // A broken pack stays away for good: one line in the log, not one for each of its sprites.
    auto& pack = packs[asset->file];
    Guarded("Pictures", [&] { pack = std::make_unique<PicturePack>(asset->file); });
    return pack.get();
}

}  // namespace Tessaryn
