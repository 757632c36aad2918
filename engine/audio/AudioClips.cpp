#include "engine/audio/AudioClips.h"

#include <QFile>

#include "engine/files/AssetList.h"

namespace Tessaryn {

void AudioClips::Load(const QString& address, AudioClip::Kind kind, std::function<void(const Answer&)> answer) {
    const Asset* asset = assets.Find(kind == AudioClip::Kind::Music ? "music" : "sound", address);
    QFile file(asset ? asset->file : QString());
    if (!asset || !file.open(QFile::ReadOnly)) return answer(std::nullopt);
    answer(AudioClip::Read(NameOf(address), file.readAll(), kind));
}

}  // namespace Tessaryn
