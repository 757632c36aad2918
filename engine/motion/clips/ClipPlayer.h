#pragma once
#include <map>

#include "engine/canvas/Behaviour.h"
#include "engine/motion/clips/Clip.h"

namespace Tessaryn {

/// Plays clips on its object: `ClipPlayer {}` in QML. It has a list of clips whose places may be empty, such as the
/// seven of a role; playing an empty place changes nothing and tells nobody. It stands still while its object is
/// hidden.
///
/// On a `Picture`, a clip takes the place of the sprite and wears its tint, and a sprite that is set later takes the
/// place of the clip.
class ClipPlayer : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    ~ClipPlayer() override;
    enum Mode { Once, Repeating };

    // ---- its clips

    const std::vector<ClipRef>& Clips() const { return clips; }
    /// None makes an empty place.
    void Add(ClipRef clip) { clips.push_back(std::move(clip)); }
    void SetClips(std::vector<ClipRef> next) { clips = std::move(next); }
    void Clear() { clips.clear(); }
    /// None for an empty place, and for one that does not exist.
    ClipRef ClipAt(int index) const;
    /// 0 where there is none.
    int FrameCount(int index = 0) const;

    // ---- playing

    /// From its first frame, which shows at once; also when it is playing already.
    void Play(int index, Mode mode = Once) { Play(ClipAt(index), mode); }
    /// A clip that need not be in the list.
    void Play(ClipRef clip, Mode mode = Once);
    /// Goes on from that frame of the clip that plays, and tells nothing of those before it.
    void SkipTo(int frame);
    /// Shows the first frame and stands there.
    void ShowFirst(int index = 0);
    /// Stands still for so many steps of the loop, then goes on where it was.
    void Hold(int steps) { held = steps; }
    /// Stands still at the frame that shows.
    void Stop() { playing = false; }
    bool IsPlaying() const { return playing; }
    ClipRef Current() const { return current; }
    /// The frame that shows.
    int Frame() const;

    /// Where "weapon", "head", "hand" or "body" is now, on the canvas: there effects begin and numbers fly. The middle
    /// of the object when what it shows has no such part.
    QPointF Place(const QString& bone) const;

    /// Both hold for all clips from now on.
    void SetMirrored(bool on);
    void SetValue(const QString& name, double value);

    /// Shows nothing and forgets its clips, its looks and whoever listens: as good as new.
    void Renew();

    // ---- who listens

    /// Whenever the clip comes to that frame, frame 0 included, until `Renew`. Several are called in the order in which
    /// they were added. Frames that a late step skips are told as well, in order.
    void AtFrame(const ClipRef& clip, int frame, std::function<void()> handler);
    void AtEnd(const ClipRef& clip, std::function<void()> handler);
    /// At the end of every pass, also of a repeating clip. None listens to whatever is playing.
    Subscription OnEnd(const ClipRef& clip, std::function<void(ClipPlayer&)> handler);
    void ClearEnds() { ends.clear(); }

protected:
    void Created() override;

private:
    struct Listener {
        ClipRef clip;
        int frame;
        std::function<void()> handler;
        bool live = true;
    };
    using ListenerRef = std::shared_ptr<Listener>;

    void Step();
    void Tell(const std::vector<ListenerRef>& listeners, int frame);
    void ShowClip(const ClipRef& clip);
    void ShowAt(double frame);
    void DropView();

    std::vector<ClipRef> clips;
    ClipRef current;
    Mode mode = Once;
    bool playing = false;
    std::int64_t playedAt = 0;  // the step of the loop
    std::int64_t steps = 0;     // since then
    int held = 0;               // steps that it still waits
    double shownFrame = 0;
    std::int64_t told = -1;  // the last frame told, counted through all passes
    std::int64_t plays = 0;

    QPointer<ClipView> view;
    bool mirrored = false;
    std::map<QString, double> values;

    std::vector<ListenerRef> frames;
    std::vector<ListenerRef> ends;
    Subscription motion;
};

}  // namespace Tessaryn
