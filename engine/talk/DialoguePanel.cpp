#include "engine/talk/DialoguePanel.h"

namespace Tessaryn {

namespace {
constexpr double secondsToLook = 0.4;    // at a menu, before it can be answered
constexpr double secondsToLeave = 0.25;  // of one that has been answered
}  // namespace

void ResponseButton::SetAnswered(bool nowChosen, bool nowRefused) {
    chosen = nowChosen;
    refused = nowRefused;
    Q_EMIT answered();
}

DialoguePanel* DialoguePanel::Of(Node& partner) {
    if (auto* panel = partner.As<DialoguePanel>()) return panel;
    const auto* actor = partner.As<ConversationActor>();
    return actor && actor->PanelItem() ? Node::Of(*actor->PanelItem()).As<DialoguePanel>() : nullptr;
}

void DialoguePanel::Created() {
    if (Typewriter* writer = Writer())
        widgets += writer->OnTyped([this] {
            Q_EMIT stateChanged();
            const auto running = talk.lock();
            typedTold();
            if (running) running->Typed();
        });
    if (Button* button = ContinueButton())
        widgets += button->OnClick([this] {
            if (const auto running = talk.lock()) running->GoOn();
        });
    HideMenu();
}

void DialoguePanel::Serve(std::shared_ptr<Talk> next) {
    talk = next;
    CloseMenu();
    if (auto* label = qobject_cast<Text*>(line.data())) label->setText({});
    SetPaused(false);
}

Typewriter* DialoguePanel::Writer() const {
    return line ? Node::Of(*line).As<Typewriter>() : nullptr;
}

Button* DialoguePanel::ContinueButton() const {
    return continueButton ? Node::Of(*continueButton).As<Button>() : nullptr;
}

void DialoguePanel::ShowLine(bool on) {
    if (line) Node::Of(*line).SetActive(on);
}

void DialoguePanel::Show(const Line& next) {
    if (auto* label = qobject_cast<Text*>(speakerName.data())) label->setText(next.Speaker.Name);
    if (portrait) portrait->setProperty("sprite", next.Speaker.Portrait);
    if (Typewriter* writer = Writer())
        writer->Type(next.Text);
    else if (auto* label = qobject_cast<Text*>(line.data()))
        label->setText(next.Text);
    Q_EMIT stateChanged();
}

bool DialoguePanel::IsTyping() const {
    const Typewriter* writer = Writer();
    return writer && writer->IsTyping();
}

void DialoguePanel::Complete() {
    if (Typewriter* writer = Writer()) writer->Stop();
}

void DialoguePanel::SetPaused(bool on) {
    if (Typewriter* writer = Writer()) writer->SetPaused(on);
}

void DialoguePanel::Ask(const std::vector<Answer>& answers) {
    if (!menu) return LogError(Object().Name() + QStringLiteral(" has no place for answers"));
    clicks.Empty();
    asking = true;
    HideMenu();  // the last one may still be leaving
    look.Begin(Loop(), secondsToLook);
    Node& place = Node::Of(*menu);
    place.SetTouchRule(Node::Listening);
    place.SetActive(true);
    const auto buttons = place.All<ResponseButton>();
    if (buttons.size() < answers.size())
        LogError(QStringLiteral("%1 has room for %2 answers only").arg(Object().Name()).arg(buttons.size()));
    for (std::size_t i = 0; i < buttons.size(); ++i) {
        ResponseButton& button = *buttons[i];
        button.Object().SetActive(i < answers.size());
        button.SetAnswered(false, false);
        if (i >= answers.size()) continue;
        button.clickable = button.Object().As<Button>();
        if (button.clickable) button.clickable->SetInteractable(true);
        if (auto* label = qobject_cast<Text*>(button.Label())) label->setText(answers[i].Text);
        if (DreyBtnSetting) DreyBtnSetting(button, answers[i]);
        if (button.clickable)
            clicks += button.clickable->OnClick([this, &button, way = answers[i].Way] { Choose(button, way); });
    }
    Q_EMIT stateChanged();
}

void DialoguePanel::Choose(ResponseButton& button, const TalkLink& way) {
    // Quick taps were meant for the line.
    if (look.Refuses(Loop())) return;
    answerTold(button);
    given = &button;
    if (const auto running = talk.lock()) running->Choose(way);
    given = nullptr;
}

void DialoguePanel::CloseMenu() {
    clicks.Empty();
    asking = false;
    if (given) {
        // The talk goes on, and one sees for a moment what was chosen.
        Node& place = Node::Of(*menu);
        place.SetTouchRule(Node::Through);
        for (ResponseButton* button : place.All<ResponseButton>())
            button->SetAnswered(button == given, button != given);
        leaving = Loop().After(secondsToLeave, [this] { HideMenu(); });
    } else {
        HideMenu();
    }
    Q_EMIT stateChanged();
}

void DialoguePanel::HideMenu() {
    leaving.End();
    if (menu) Node::Of(*menu).SetActive(false);
}

}  // namespace Tessaryn
