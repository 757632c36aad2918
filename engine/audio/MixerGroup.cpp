#include "engine/audio/MixerGroup.h"

#include <qqml.h>

#include <cmath>

#include "engine/canvas/Register.h"

namespace Tessaryn {

float AudioMixerGroup::Gain() const {
    return std::pow(10.0F, Decibels / 20);
}

AudioGroupBinding& AudioGroupBinding::Instance() {
    static AudioGroupBinding binding;
    return binding;
}

AudioGroupBinding::AudioGroupBinding() {
    static AudioMixerGroup music{QStringLiteral("MusicVolume")};
    static AudioMixerGroup effects{QStringLiteral("SoundEffectVolume")};
    static AudioMixerGroup voices{QStringLiteral("VoiceVolume")};
    groups = {&music, &effects, &voices};
}

AudioMixerGroup* AudioGroupBinding::ResolveMixerGroupID(int id) const {
    return id >= 1 && id <= int(groups.size()) ? groups[id - 1] : nullptr;
}

void AudioMixerGroupResolver::Created() {
    Output.Resolve();
}

void AudioMixerGroupResolver::Started() {
    if (auto* source = parent()->findChild<AudioSource*>({}, Qt::FindDirectChildrenOnly)) source->SetOutput(Output);
}

void ApplyStoredGroupVolumes(const QSettings& store) {
    for (auto* group : AudioGroupBinding::Instance().GroupReferences())
        if (store.contains(group->VolumeName)) group->Decibels = store.value(group->VolumeName).toFloat();
}

void RegisterAudio() {
    RegisterType<AudioSource>("AudioSource");
    RegisterType<AudioMixerGroupResolver>("AudioMixerGroupResolver");
}

}  // namespace Tessaryn
