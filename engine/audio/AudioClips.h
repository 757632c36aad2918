#pragma once
#include <functional>
#include <optional>

#include "engine/audio/AudioClip.h"

namespace Tessaryn {

class AssetList;

/// The game's music and sounds, by address. It keeps none of them: whoever loads a clip does.
class AudioClips {
public:
    /// Nothing when there is no such file; an empty clip when the file is neither music nor sound.
    using Answer = std::optional<AudioClipRef>;

    /// The list must live as long as this.
    explicit AudioClips(const AssetList& assets) : assets(assets) {}
    virtual ~AudioClips() = default;

    /// The files are small and local: the answer comes inside the call. Callers must not count on that.
    virtual void Load(const QString& address, AudioClip::Kind kind, std::function<void(const Answer&)> answer);

    /// A clip is named by its address up to the first ".".
    static QString NameOf(const QString& address) { return address.section(QLatin1Char('.'), 0, 0); }

private:
    const AssetList& assets;
};

}  // namespace Tessaryn
