#pragma once
#include <QObject>

#include "engine/audio/AudioClip.h"

namespace Tessaryn {

struct AudioMixerGroup;

/// Something that can be heard: it plays one clip at a time. Music can come from one source only; another that
/// starts a piece takes it over.
class AudioSource : public QObject {
    Q_OBJECT
    Q_PROPERTY(float volume READ Volume WRITE SetVolume)
    Q_PROPERTY(bool loop READ Loops WRITE SetLoop)
    /// The address of what it plays, for whoever lets it be heard.
    Q_PROPERTY(QString sound MEMBER sound)

public:
    explicit AudioSource(QObject* parent = nullptr);
    ~AudioSource() override;

    /// Ends what plays. None is silence.
    void SetClip(AudioClipRef next);
    const AudioClipRef& Clip() const { return clip; }

    /// From the beginning, or from where it was paused. What plays already goes on undisturbed.
    void Play();
    void Pause();
    void Stop();
    /// Whether it is being heard, or would be if it weren't silent.
    bool IsPlaying() const;

    float Volume() const { return volume; }
    /// 0 is silent, 1 is full.
    void SetVolume(float next);
    bool Loops() const { return loop; }
    /// Counts from the next start.
    void SetLoop(bool on) { loop = on; }
    /// None is the mixer's own output.
    void SetOutput(const AudioMixerGroup* group);
    const AudioMixerGroup* Output() const { return output; }

    const QString& Sound() const { return sound; }

    /// Music does: it plays on, at its own volume, while sounds are switched off.
    void IgnoreListener(bool on);

private:
    friend class AudioListener;
    void Fit();

    QString sound;
    AudioClipRef clip;
    float volume = 1;
    bool loop = false;
    bool ignoresListener = false;
    bool paused = false;
    const AudioMixerGroup* output = nullptr;
    int channel = -1;
};

/// The ear of the player: all sources are heard through it, but for those that ignore it.
class AudioListener {
public:
    static float Volume();
    static void SetVolume(float volume);
    static bool IsPaused();
    static void SetPaused(bool on);
    /// While the app is in the background nothing is heard, whether it ignores the listener or not.
    static void SetAway(bool on);

    /// Opens the device aside, so that the first sound doesn't have to wait for it.
    static void Prepare();

private:
    static void FitAll();
};

}  // namespace Tessaryn
