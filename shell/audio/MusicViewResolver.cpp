#include "shell/audio/MusicViewResolver.h"

namespace Tessaryn {

QString MusicViewResolver::ResourceName(const Entity& entity) const {
    const auto& music = entity.Get<MusicComponent>();
    return music.Name + QLatin1String(music.IsMp3 ? ".mp3" : ".wav");
}

AudioClipRef MusicViewResolver::CreateView(Entity& entity) {
    AudioClipRef clip;
    const QString address = ResourceName(entity);
    // They lie on this device: the answer comes at once.
    clips.Load(address, AudioClip::Kind::Sound, [&clip](const AudioClips::Answer& answer) {
        if (answer) clip = *answer;
    });
    if (!clip) Assets::LogMissing(address);
    return clip;
}

void MusicViewResolver::OnViewCreated(Entity& entity, AudioClipRef clip) {
    if (AudioSource* source = SourceOf(entity)) {
        entity.Get<ViewComponent>().View = entity.Get<RawResourceComponent>().Host;
        source->SetClip(clip);
        source->Play();
    }
    AssetBundleRawResourceSystem::OnViewCreated(entity, std::move(clip));
}

void MusicViewResolver::DestroyView(Entity& entity) {
    if (AudioSource* source = SourceOf(entity)) source->SetClip(nullptr);
    AssetBundleRawResourceSystem::DestroyView(entity);
}

AudioSource* MusicViewResolver::SourceOf(const Entity& entity) {
    const Node* host = entity.Get<RawResourceComponent>().Host;
    return host ? host->Item().findChild<AudioSource*>({}, Qt::FindDirectChildrenOnly) : nullptr;
}

}  // namespace Tessaryn
