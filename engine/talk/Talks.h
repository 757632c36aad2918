#pragma once
#include <QPointer>
#include <future>

#include "engine/canvas/Node.h"
#include "engine/files/AssetList.h"
#include "engine/talk/core/Talk.h"

namespace Tessaryn {

/// Who talks with whom: objects on screen that carry a `ConversationActor`, which says on which panel it is shown, or
/// the dialogue panel itself.
struct TalkPartners {
    Node* actor = nullptr;
    Node* conversant = nullptr;
};

/// Holds conversations, one at a time:
///
///     Talk& talk = talks.Start("Doctor_healing", {.actor = doctor, .conversant = player});
///     held += talk.OnLine([](Line& line) { … });
///     held += talk.OnEnd([] { … });
class Talks {
public:
    Talks(FrameLoop& loop, const AssetList& assets);

    /// Stops what is running, which tells its end, and starts the conversation of that title. It stays valid for as
    /// long as it is the last one, and to the end of the frame in which the next one starts. If there is none of that
    /// title, it is not active.
    Talk& Start(const QString& title, TalkPartners partners);
    /// The one that is running, or none.
    Talk* Running() const { return talk && talk->IsActive() ? talk.get() : nullptr; }
    void Stop();

    /// Told of every line of every conversation, before those who started it.
    Subscription OnEveryLine(std::function<void(Line&)> handler) { return everyLine.Add(std::move(handler)); }

    const TalkBook& Book() const;
    /// More conversations than the game's own, for rehearsals.
    void Add(const TalkBook& more);
    TalkScripts& Scripts() { return scripts; }

private:
    FrameLoop& loop;
    mutable std::future<TalkBook> reading;  // it is read aside, since the game begins without it
    mutable TalkBook book;
    TalkScripts scripts;
    Listeners<Line&> everyLine;
    std::shared_ptr<Talk> talk;
};

}  // namespace Tessaryn
