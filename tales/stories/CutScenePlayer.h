#pragma once
#include <memory>

#include "engine/assets/Assets.h"
#include "engine/audio/AudioClips.h"
#include "engine/audio/AudioSource.h"
#include "engine/canvas/Behaviour.h"
#include "tales/talks/TalkService.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

/// Something that a cut-scene does with a talk at its time.
class PlayableBehaviour {
public:
    virtual ~PlayableBehaviour() = default;
    virtual void Play(Services::TalkService& talks) = 0;
};

/// Begins a conversation on the film itself.
class PlayableOpenConversation : public PlayableBehaviour {
public:
    PlayableOpenConversation(QString title, Node& transform) : Title(std::move(title)), transform(&transform) {}
    void Play(Services::TalkService& talks) override;

private:
    QString Title;
    QPointer<Node> transform;
};

/// Takes the line away.
class PlayablePauseConversation : public PlayableBehaviour {
public:
    explicit PlayablePauseConversation(Node& transform) : transform(&transform) {}
    void Play(Services::TalkService& talks) override;

private:
    QPointer<Node> transform;
};

/// On to the next line, as if the player had pressed.
class PlayableContinueConversation : public PlayableBehaviour {
public:
    void Play(Services::TalkService& talks) override;
};

/// A talk clip of a cut-scene as it is written.
struct PlayableController {
    QString ConversationTitle;
    bool IsOpen = false;
    bool IsPause = false;

    std::unique_ptr<PlayableBehaviour> Create(Node& transform) const;
};

/// Plays cut-scenes: painted stills that move slowly, while a talk tells what they show. What is on show stands in its
/// properties, for the look beside it.
class CutScenePlayer : public FrameBehaviour {
    Q_OBJECT
    Q_PROPERTY(QString sprite READ Sprite NOTIFY stillChanged)
    /// "closer", "back", "left", "right", or "still".
    Q_PROPERTY(QString moves READ Moves NOTIFY stillChanged)
    Q_PROPERTY(double seconds READ Seconds NOTIFY stillChanged)

public:
    using FrameBehaviour::FrameBehaviour;
    void Inject(Services::TalkService& told, Assets& known, AudioClips& clips);

    /// From the beginning. False when there is no such cut-scene.
    bool Play(const QString& address);
    void Stop();
    /// Of its music: 0 is silent, 1 is full.
    void SetVolume(float volume) { music.SetVolume(volume); }
    /// It has come to its end by itself.
    Subscription OnLoopPoint(std::function<void()> handler) { return ends.Add(std::move(handler)); }

    QString Sprite() const { return still.sprite; }
    QString Moves() const { return still.moves; }
    double Seconds() const { return still.seconds; }

Q_SIGNALS:
    void stillChanged();

protected:
    void EachFrame() override;

private:
    struct Still {
        double at = 0;
        double seconds = 1;
        QString sprite;
        QString moves;
    };
    struct TalkClip {
        double at = 0;
        std::unique_ptr<PlayableBehaviour> does;
    };
    void Read(const QString& path);

    Services::TalkService* talks = nullptr;
    Assets* assets = nullptr;
    AudioClips* audioClips = nullptr;
    AudioSource music;
    std::vector<Still> stills;
    std::vector<TalkClip> clips;
    std::size_t nextStill = 0;
    std::size_t nextClip = 0;
    Still still;
    double length = 0;
    double time = 0;
    bool playing = false;
    Listeners<> ends;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Components
