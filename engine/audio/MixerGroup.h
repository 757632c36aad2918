#pragma once
#include <QSettings>
#include <QString>
#include <vector>

#include "engine/audio/AudioSource.h"
#include "engine/canvas/Behaviour.h"

namespace Tessaryn {

/// A part of the mixer with a volume of its own. Sources that are routed to it are heard through it.
struct AudioMixerGroup {
    QString VolumeName;  ///< under which its volume is stored on this device
    float Decibels = 0;

    float Gain() const;
};

/// The groups that sources name by number.
class AudioGroupBinding {
public:
    static AudioGroupBinding& Instance();

    /// Group 1 is the first; any number that has none gives none.
    AudioMixerGroup* ResolveMixerGroupID(int id) const;
    const std::vector<AudioMixerGroup*>& GroupReferences() const { return groups; }

private:
    AudioGroupBinding();
    std::vector<AudioMixerGroup*> groups;
};

/// A group as objects name it.
struct MixerGroup {
    int groupID = 0;
    AudioMixerGroup* Group = nullptr;

    void Resolve() { Group = AudioGroupBinding::Instance().ResolveMixerGroupID(groupID); }
    operator AudioMixerGroup*() const { return Group; }
};

/// Routes the `AudioSource` of the same object: `AudioSource {} AudioMixerGroupResolver { output: 2 }`.
class AudioMixerGroupResolver : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(int output READ GroupID WRITE SetGroupID)

public:
    using Behaviour::Behaviour;
    int GroupID() const { return Output.groupID; }
    void SetGroupID(int id) { Output.groupID = id; }

    MixerGroup Output;

protected:
    void Created() override;
    void Started() override;
};

/// Sets the mixer's groups to the volumes that are stored on this device; a group without one stays as it is.
/// Part of the app's start.
void ApplyStoredGroupVolumes(const QSettings& store);

/// Makes `AudioSource` and `AudioMixerGroupResolver` known to QML.
void RegisterAudio();

}  // namespace Tessaryn
