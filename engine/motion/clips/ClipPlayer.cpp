#include "engine/motion/clips/ClipPlayer.h"

#include <algorithm>
#include <cmath>

#include "engine/canvas/pictures/Picture.h"

namespace Tessaryn {

namespace {
constexpr int TheEnd = -1;  // in place of a frame
}

ClipPlayer::~ClipPlayer() = default;

void ClipPlayer::Created() {
    motion = Loop().EveryMotion([this] { Step(); });
    auto* picture = Beside<Picture>();
    if (!picture) return;
    connect(picture, &Picture::spriteChanged, this, [this, picture] {
        if (!picture->Shown()) return;
        playing = false;
        if (view) view->Clear();
    });
    connect(picture, &Picture::tintChanged, this, [this, picture] {
        if (view) view->SetTint(picture->Tint());
    });
}

ClipRef ClipPlayer::ClipAt(int index) const {
    return index >= 0 && index < int(clips.size()) ? clips[std::size_t(index)] : nullptr;
}

int ClipPlayer::FrameCount(int index) const {
    const ClipRef clip = ClipAt(index);
    return clip ? clip->FrameCount() : 0;
}

// ---------------------------------------------------------------- playing

void ClipPlayer::Play(ClipRef clip, Mode next) {
    if (!clip) return;
    mode = next;
    playing = true;
    playedAt = Loop().Frame();
    steps = 0;
    told = -1;
    held = 0;
    ++plays;
    ShowClip(clip);
}

void ClipPlayer::SkipTo(int frame) {
    if (!current || current->FrameRate() <= 0) return;
    steps = std::int64_t(frame / (current->FrameRate() * FrameLoop::StepSeconds));
    told = frame;
    ShowAt(frame);
}

void ClipPlayer::ShowFirst(int index) {
    const ClipRef clip = ClipAt(index);
    if (!clip) return;
    playing = false;
    ++plays;
    steps = 0;
    mode = Once;
    ShowClip(clip);
}

int ClipPlayer::Frame() const {
    if (!current || current->FrameCount() == 0) return 0;
    const auto reached = std::int64_t(double(steps) * current->FrameRate() * FrameLoop::StepSeconds + 1e-6);
    return int(mode == Repeating ? reached % current->FrameCount()
                                 : std::min<std::int64_t>(reached, current->FrameCount() - 1));
}

QPointF ClipPlayer::Place(const QString& bone) const {
    const QRectF area = Here().Area();
    if (!current) return area.center();
    const QPointF at = current->PlaceOf(bone, shownFrame);
    return {area.center().x() + at.x() * area.height() * (mirrored ? -1 : 1), area.top() + at.y() * area.height()};
}

void ClipPlayer::Step() {
    if (!playing || !IsEnabled()) return;
    if (held > 0) {
        --held;
        return;
    }
    if (playedAt != Loop().Frame()) ++steps;
    const ClipRef clip = current;
    const std::int64_t count = clip->FrameCount();
    const double reached = double(steps) * clip->FrameRate() * FrameLoop::StepSeconds;
    const bool isOver = mode == Once && reached >= double(count) - 1e-6;
    ShowAt(isOver ? double(std::max<std::int64_t>(0, count - 1)) : count > 0 ? std::fmod(reached, double(count)) : 0);

    // Handlers may play something else, or the same again: then the rest of this play is nobody's concern.
    const std::int64_t play = plays;
    const QPointer<ClipPlayer> alive = this;
    const auto goesOn = [&] { return alive && plays == play && playing; };
    const auto last = std::int64_t(reached + 1e-6);
    while (goesOn() && told < last) {
        ++told;
        if (told > 0 && count > 0 && told % count == 0) {
            if (mode == Once) break;
            Tell(ends, TheEnd);
            if (!goesOn()) return;
        }
        if (count > 0) Tell(frames, int(told % count));
    }
    if (!isOver || !goesOn()) return;
    playing = false;
    Tell(ends, TheEnd);
}

void ClipPlayer::Tell(const std::vector<ListenerRef>& listeners, int frame) {
    const ClipRef clip = current;
    const auto asked = listeners;
    for (const auto& listener : asked)
        if (listener->live && listener->frame == frame && (!listener->clip || listener->clip == clip))
            Guarded("clip", std::function<void()>(listener->handler));
}

// ---------------------------------------------------------------- listeners

void ClipPlayer::AtFrame(const ClipRef& clip, int frame, std::function<void()> handler) {
    frames.push_back(std::make_shared<Listener>(Listener{clip, frame, std::move(handler)}));
}

void ClipPlayer::AtEnd(const ClipRef& clip, std::function<void()> handler) {
    ends.push_back(std::make_shared<Listener>(Listener{clip, TheEnd, std::move(handler)}));
}

Subscription ClipPlayer::OnEnd(const ClipRef& clip, std::function<void(ClipPlayer&)> handler) {
    const auto listener =
        std::make_shared<Listener>(Listener{clip, TheEnd, [this, handler = std::move(handler)] { handler(*this); }});
    ends.push_back(listener);
    return Subscription([listener, player = QPointer<ClipPlayer>(this)] {
        listener->live = false;
        if (player) std::erase(player->ends, listener);
    });
}

// ---------------------------------------------------------------- what is seen

void ClipPlayer::ShowClip(const ClipRef& clip) {
    current = clip;
    if (view && !view->CanShow(*clip)) DropView();
    if (!view && (view = clip->MakeView())) {
        QQuickItem& item = Item();
        view->setParent(&item);
        view->setParentItem(&item);
        // What belongs to the object, such as a halo, lies over its figure.
        if (QQuickItem* first = item.childItems().constFirst(); first != view) view->stackBefore(first);
        const auto fit = [this] { view->setSize(Item().size()); };
        fit();
        connect(&item, &QQuickItem::widthChanged, view, fit);
        connect(&item, &QQuickItem::heightChanged, view, fit);
        view->SetMirrored(mirrored);
        for (const auto& [name, value] : values) view->SetValue(name, value);
        if (const auto* picture = Beside<Picture>()) view->SetTint(picture->Tint());
    }
    if (auto* picture = Beside<Picture>(); picture && view) picture->Show(nullptr);
    ShowAt(0);
}

void ClipPlayer::ShowAt(double frame) {
    shownFrame = frame;
    if (view && current) view->Show(*current, frame);
}

void ClipPlayer::DropView() {
    if (!view) return;
    view->setVisible(false);
    Loop().DeleteLater(view);
    view = nullptr;
}

void ClipPlayer::SetMirrored(bool on) {
    mirrored = on;
    if (view) view->SetMirrored(on);
}

void ClipPlayer::SetValue(const QString& name, double value) {
    values[name] = value;
    if (view) view->SetValue(name, value);
}

void ClipPlayer::Renew() {
    playing = false;
    ++plays;
    current = nullptr;
    DropView();
    clips.clear();
    frames.clear();
    ends.clear();
    values.clear();
    mirrored = false;
}

}  // namespace Tessaryn
