#pragma once
#include "engine/kernel/EventBus.h"
#include "engine/talk/DialoguePanel.h"
#include "engine/talk/Talks.h"
#include "shell/SceneEvents.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Who wants to hear a conversation: each listener holds for the one that has just been started.
class TalkInterface {
public:
    virtual ~TalkInterface() = default;
    /// Before the first line.
    virtual Subscription AddStartListener(std::function<void(Node*)> listener) = 0;
    /// Every line, already in the player's language.
    virtual Subscription AddSublineListener(std::function<void(Line&)> listener) = 0;
    virtual Subscription AddFinishedListener(std::function<void(Node*)> listener) = 0;
    /// Before the player is asked.
    virtual Subscription AddResponseMenu(std::function<void(std::vector<Answer>&)> listener) = 0;
};

/// Holds the conversations of stories, events and the camp, and says everything in the player's language: in the book
/// of talks stand only the ids of texts.
class TalkService {
public:
    TalkService(Talks& talks, EventBus& events);

    /// Ends what is being said, which its listeners still hear, and begins this conversation. Add listeners in the same
    /// call.
    TalkInterface& StartConversation(Node& Actor0, Node& Actor1, const QString& title);
    /// Nobody listens any more.
    void ClearHandler();
    /// The conversation that is running, or none.
    Talk* Running() const { return talks.Running(); }
    /// Whether the talk has come to its closing line, as the talks of the camp say.
    bool IsLastResponse() { return talks.Scripts().IsSet(QStringLiteral("IsLastResponse")); }

private:
    class TalkHandler : public TalkInterface {
    public:
        Subscription AddStartListener(std::function<void(Node*)> listener) override;
        Subscription AddSublineListener(std::function<void(Line&)> listener) override;
        Subscription AddFinishedListener(std::function<void(Node*)> listener) override;
        Subscription AddResponseMenu(std::function<void(std::vector<Answer>&)> listener) override;

        struct Callbacks {
            Listeners<Node*> OnStart;
            Listeners<Line&> OnSubline;
            Listeners<Node*> OnFinished;
            Listeners<std::vector<Answer>&> OnResponseMenu;
        };
        std::shared_ptr<Callbacks> callbacks = std::make_shared<Callbacks>();
    };

    static void UpdateTitle(Line& line);

    Talks& talks;
    TalkHandler talkHandler;
    QPointer<Node> Actor0;
    QPointer<Node> Actor1;
    Subscriptions forwarders;
    Subscriptions always;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
