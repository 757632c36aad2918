#pragma once
#include "engine/talk/DialoguePanel.h"
#include "engine/talk/Talks.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

/// Somebody on screen who can hold conversations, called as the player's language calls him.
class DreyActor : public ConversationActor {
    Q_OBJECT

public:
    using ConversationActor::ConversationActor;
    void Inject(Talks& known) { talks = &known; }

    QString GetActorName() const override;
    /// `otherwise` when there is no such text.
    static QString NameOf(const TalkActor& actor, const QString& otherwise);

private:
    Talks* talks = nullptr;
};

/// Two who talk, and about what.
struct ShowConversaion {
    Node* Actor0 = nullptr;
    Node* Actor1 = nullptr;
    QString TalkName;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Components
