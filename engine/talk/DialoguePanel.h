#pragma once
#include <map>

#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/FirstLook.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/talk/core/Talk.h"

namespace Tessaryn {

/// One answer of a dialogue panel's menu. Buttons are used again for other answers, never made anew.
class ResponseButton : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* label READ Label WRITE SetLabel)
    /// The player has just chosen it, or another one. For the look: the menu stays for a moment.
    Q_PROPERTY(bool chosen READ IsChosen NOTIFY answered)
    Q_PROPERTY(bool refused READ IsRefused NOTIFY answered)

public:
    using Behaviour::Behaviour;

    /// What the player presses: the button of this object, unless the game chooses another part of it. Switched off, it
    /// can't be chosen.
    Tessaryn::Button* clickable = nullptr;
    QQuickItem* Label() const { return label; }
    void SetLabel(QQuickItem* next) { label = next; }
    bool IsChosen() const { return chosen; }
    bool IsRefused() const { return refused; }
    void SetAnswered(bool nowChosen, bool nowRefused);

Q_SIGNALS:
    void answered();

private:
    QPointer<QQuickItem> label;
    bool chosen = false;
    bool refused = false;
};

/// Shows conversations: who speaks, his line as it is typed, what the player may answer, and what he presses to go on.
/// What it isn't given it leaves out.
///
///     Item {
///         objectName: "talkBK"
///         DialoguePanel { line: words; speakerName: name; portrait: face; continueButton: next }
///         Label { id: words; Typewriter {} }
///         …
///         Column { ButtonFace { objectName: "Answer1"; Button {} ResponseButton { label: answer1 } } … }
///     }
class DialoguePanel : public Behaviour, public TalkPanel {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* line MEMBER line)
    Q_PROPERTY(QQuickItem* speakerName MEMBER speakerName)
    Q_PROPERTY(QQuickItem* portrait MEMBER portrait)
    Q_PROPERTY(QQuickItem* continueButton MEMBER continueButton)
    /// Shown while the player is asked; the answers stand in it.
    Q_PROPERTY(QQuickItem* menu MEMBER menu)
    /// The player has to answer. For the look.
    Q_PROPERTY(bool asking READ IsAsking NOTIFY stateChanged)
    /// The line stands there whole. For the look.
    Q_PROPERTY(bool typed READ IsTyped NOTIFY stateChanged)

public:
    using Behaviour::Behaviour;

    /// The one on which somebody's conversations are shown; or none.
    static DialoguePanel* Of(Node& partner);
    /// From now on it shows this conversation.
    void Serve(std::shared_ptr<Talk> next);

    /// Called for each button of the menu after it has been set up, to restyle it, switch it off or swap its clickable
    /// part.
    std::function<void(ResponseButton&, const Answer&)> DreyBtnSetting;
    /// The player has given an answer. The talk goes on after this.
    Subscription OnAnswer(std::function<void(const ResponseButton&)> handler) {
        return answerTold.Add(std::move(handler));
    }
    /// The line of the moment has been typed out, or was completed.
    Subscription OnTyped(std::function<void()> handler) { return typedTold.Add(std::move(handler)); }
    Button* ContinueButton() const;
    /// Takes the line away, or brings it back; the talk goes on meanwhile.
    void ShowLine(bool on);

    void Show(const Line& line) override;
    bool IsTyping() const override;
    void Complete() override;
    void Ask(const std::vector<Answer>& answers) override;
    void CloseMenu() override;
    void SetPaused(bool on) override;

    bool IsAsking() const { return asking; }
    bool IsTyped() const { return !IsTyping(); }

Q_SIGNALS:
    void stateChanged();

protected:
    void Created() override;

private:
    Typewriter* Writer() const;
    void Choose(ResponseButton& button, const TalkLink& way);
    void HideMenu();

    QPointer<QQuickItem> line;
    QPointer<QQuickItem> speakerName;
    QPointer<QQuickItem> portrait;
    QPointer<QQuickItem> continueButton;
    QPointer<QQuickItem> menu;
    bool asking = false;
    std::weak_ptr<Talk> talk;
    Subscriptions widgets;
    Subscriptions clicks;
    ResponseButton* given = nullptr;  // the answer that is being taken
    Subscription leaving;
    FirstLook look;  // at the answers
    Listeners<> typedTold;
    Listeners<const ResponseButton&> answerTold;
};

/// Somebody on screen who can hold conversations.
class ConversationActor : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QString actor MEMBER actor)
    Q_PROPERTY(QQuickItem* panel READ PanelItem WRITE SetPanelItem)

public:
    using Behaviour::Behaviour;

    /// What players read.
    virtual QString GetActorName() const { return actor.isEmpty() ? Object().Name() : actor; }
    void SetActor(const QString& next) { actor = next; }
    QQuickItem* PanelItem() const { return panel; }
    void SetPanelItem(QQuickItem* next) { panel = next; }

protected:
    QString actor;  ///< his name in the data; empty: that of the object

private:
    QPointer<QQuickItem> panel;
};

}  // namespace Tessaryn
