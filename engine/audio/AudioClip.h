#pragma once
#include <QByteArray>
#include <QString>
#include <memory>

struct Mix_Chunk;
struct _Mix_Music;

namespace Tessaryn {

class AudioClip;
using AudioClipRef = std::shared_ptr<const AudioClip>;

/// A piece of music or a sound, ready to be played by any `AudioSource`.
/// A sound is decoded at once and can be heard many times over itself; music is decoded while it plays.
class AudioClip {
public:
    enum class Kind { Sound, Music };

    /// From the bytes of an Ogg or WAV file; none when they are neither.
    static AudioClipRef Read(const QString& name, QByteArray file, Kind kind);
    ~AudioClip();
    AudioClip(const AudioClip&) = delete;
    AudioClip& operator=(const AudioClip&) = delete;

    const QString& Name() const { return name; }
    /// As the file says, whatever device there is.
    double Seconds() const { return seconds; }
    bool IsMusic() const { return music != nullptr; }

private:
    friend class AudioSource;
    AudioClip() = default;

    QString name;
    QByteArray file;  // music reads it while it plays
    double seconds = 0;
    Mix_Chunk* sound = nullptr;
    _Mix_Music* music = nullptr;
};

}  // namespace Tessaryn
