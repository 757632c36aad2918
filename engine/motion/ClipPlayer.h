#pragma once
#include "engine/canvas/Behaviour.h"
#include "engine/motion/Clip.h"

namespace Tessaryn {

/// Plays clips on its object, as `ClipPlayer {}` in QML. It has a list of clips whose places may be empty, such as the
/// seven of a role; playing an empty place shows nothing new and reports nothing. It stands still while its object is
/// hidden.
class ClipPlayer : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    enum Mode { Once, Repeating };

    // ---- its clips
    const std::vector<ClipRef>& Clips() const { return clips; }
    void Clear();
    /// None makes an empty place.
    void Add(ClipRef clip);
    void SetClips(std::vector<ClipRef> next);
    /// 0 for an empty place.
    int FrameCount(int index = 0) const;

    // ---- playing
    void Play(int index, Mode mode = Once);
    /// A clip that need not be in the list.
    void Play(ClipRef clip, Mode mode = Once);
    /// Shows its first frame and stands there.
    void ShowFirst(int index = 0);
    void Stop();
    bool IsPlaying() const { return playing; }
    const ClipRef& Current() const { return current; }
    void SetMirrored(bool on);
    void SetValue(const QString& name, double value);
    /// Shows nothing, forgets its clips and everybody who listens: as good as new.
    void Renew();

    // ---- who listens
    /// Whenever playing comes to that frame of the clip, frame 0 included; several are called in the order in which
    /// they were added. Frames that a late step skips are reported as well, in order.
    Subscription OnFrame(ClipRef clip, int frame, std::function<void()> handler);
    /// At the end of every pass, also of a repeating clip.
    Subscription OnEnd(ClipRef clip, std::function<void(ClipPlayer&)> handler);
    /// The end of whatever is playing.
    Subscription OnAnyEnd(std::function<void(ClipPlayer&)> handler);
    void ClearEnds();

private:
    std::vector<ClipRef> clips;
    ClipRef current;
    bool playing = false;
};

}  // namespace Tessaryn
