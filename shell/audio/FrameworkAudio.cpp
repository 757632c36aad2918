#include "shell/audio/FrameworkAudio.h"

#include "engine/audio/MixerGroup.h"
#include "engine/canvas/widgets/Buttons.h"
#include "shell/resolvers/AssetBundleRawResourceSystem.h"

namespace Tessaryn {

namespace {

constexpr float Off = -80;
enum Groups { Music = 1, SoundEffects, Voices };

void SetVolume(Groups id, float decibels) {
    AudioMixerGroup& group = *AudioGroupBinding::Instance().ResolveMixerGroupID(id);
    group.Decibels = decibels;
    QSettings().setValue(group.VolumeName, decibels);
    AudioListener::SetVolume(AudioListener::Volume());  // what plays already follows
}

bool IsOn(Groups id) {
    return QSettings().value(AudioGroupBinding::Instance().ResolveMixerGroupID(id)->VolumeName, 0).toFloat() > Off;
}

}  // namespace

void AudioManager::StartUp() {
    ApplyStoredGroupVolumes(QSettings());
}

void AudioManager::SetMusicVolume(float decibels) {
    SetVolume(Music, decibels);
}
void AudioManager::SetSoundEffectVolume(float decibels) {
    SetVolume(SoundEffects, decibels);
}
void AudioManager::SetVoiceVolume(float decibels) {
    SetVolume(Voices, decibels);
}
bool AudioManager::IsMusicOn() const {
    return IsOn(Music);
}
bool AudioManager::IsSoundEffectOn() const {
    return IsOn(SoundEffects);
}
bool AudioManager::IsVoiceOn() const {
    return IsOn(Voices);
}

void AudioManager::PlayBackgroundMusic(const QString& name, bool isMp3) {
    StopBackgroundMusic();
    AudioSource* source = SourceOf("BackgroundMusic");
    if (!source) return;
    Entity& entity = entities.Create();
    music = entity.Id();
    Node& host = Node::Of(*qobject_cast<QQuickItem*>(source->parent()));
    entity.AddAll(std::make_shared<MusicComponent>(MusicComponent{name, isMp3}),
                  std::make_shared<RawResourceComponent>(RawResourceComponent{&host, nullptr, {}}),
                  std::make_shared<ViewComponent>());
}

void AudioManager::StopBackgroundMusic() {
    for (Entity* entity : entities.Entities())
        if (entity->Id() == music) entities.Remove(*entity);
}

void AudioManager::PlayUIOpen() {
    if (AudioSource* source = SourceOf("UIOpenEffect")) Play(source, source->Sound());
}
void AudioManager::PlayUIClose() {
    if (AudioSource* source = SourceOf("UICloseEffect")) Play(source, source->Sound());
}
void AudioManager::PlayButtonClick() {
    if (AudioSource* source = SourceOf("ButtonClickEffect")) Play(source, source->Sound());
}
void AudioManager::PlayClip(const QString& address) {
    if (AudioSource* source = SourceOf("CommonEffect")) Play(source, address);
}

AudioSource* AudioManager::SourceOf(const char* part) const {
    const Node* object = AudioRoot ? AudioRoot->Find(QLatin1String(part)) : nullptr;
    return object ? object->Item().findChild<AudioSource*>({}, Qt::FindDirectChildrenOnly) : nullptr;
}

void AudioManager::Play(AudioSource* source, const QString& address) {
    source->Stop();
    if (source->Clip() && source->Clip()->Name() == AudioClips::NameOf(address)) return source->Play();
    clips.Load(address, AudioClip::Kind::Sound, [source = QPointer(source)](const AudioClips::Answer& answer) {
        if (!source || !answer) return;
        source->SetClip(*answer);
        source->Play();
    });
}

void ButtonSound::Started() {
    if (auto* button = Object().As<Button>()) click = button->OnClick([this] { audio->PlayButtonClick(); });
}

}  // namespace Tessaryn
