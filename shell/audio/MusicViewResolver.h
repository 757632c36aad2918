#pragma once
#include "shell/audio/FrameworkAudio.h"
#include "shell/resolvers/AssetBundleRawResourceSystem.h"

namespace Tessaryn {

/// Plays the music of each entity that has a `MusicComponent`, on the `AudioSource` of its host, until the entity goes.
/// It is loaded as a sound: the device plays only one piece of music at a time, and that is the game's.
class MusicViewResolver : public AssetBundleRawResourceSystem<AudioClip> {
public:
    MusicViewResolver(Assets& assets, AudioClips& clips) : AssetBundleRawResourceSystem(assets), clips(clips) {}
    GroupRule GetGroup() const override { return GroupRule::Of<MusicComponent, ViewComponent, RawResourceComponent>(); }

protected:
    QString ResourceName(const Entity& entity) const override;
    AudioClipRef CreateView(Entity& entity) override;
    void OnViewCreated(Entity& entity, AudioClipRef clip) override;
    void DestroyView(Entity& entity) override;

private:
    static AudioSource* SourceOf(const Entity& entity);

    AudioClips& clips;
};

}  // namespace Tessaryn
