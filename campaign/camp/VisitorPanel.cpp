#include "campaign/camp/VisitorPanel.h"

#include "engine/canvas/widgets/Text.h"
#include "tables/BG_TalkList.h"
#include "tales/talks/DreyActor.h"

namespace Tessaryn::Oathvane::Game::World::UI {

using Project::Components::DreyActor;

VisitorPanel::VisitorPanel(Node& object, TalkService& talks)
    : object(object),
      talks(talks),
      talker(object.Get("TalkPrefab/Talker")),
      listener(object.Get("TalkPrefab/BeTalker")),
      next(*object.Get<DialoguePanel>("talkBK").ContinueButton()) {}

void VisitorPanel::OnOffer(const char* name, std::function<void()> action) {
    clicks += Offer(name).Get<Button>({}).OnClick(std::move(action));
}

void VisitorPanel::Show(const char* offer, bool isOn, bool isAffordable) {
    Node& button = Offer(offer);
    button.Get<Button>({}).SetInteractable(isOn);
    button.Item().setProperty("affordable", isAffordable);
}

void VisitorPanel::SetPrice(const char* offer, int price) {
    Offer(offer).Get<Text>("count").setText(QStringLiteral("-%1").arg(price));
}

void VisitorPanel::HidePrice(const char* offer) {
    Offer(offer).Get<Text>("count").setText({});
}

// --- Talks

void VisitorPanel::SetPartners(const QString& title) {
    const BG_TalkList* row = BG_TalkList::FindEntity([&](const BG_TalkList& one) { return one.f_Title() == title; });
    if (!row) return LogError(QStringLiteral("nobody is named for the talk ") + title);
    talker.Get<DreyActor>({}).SetActor(row->f_Actor());
    listener.Get<DreyActor>({}).SetActor(row->f_Conversant());
}

void VisitorPanel::SetOffers(bool areOn) {
    for (Node* offer : object.Get("btnss").Children())
        if (auto* button = offer->As<Button>()) button->SetInteractable(areOn);
}

Project::Services::TalkInterface* VisitorPanel::Start(const QString& title) {
    talk.Empty();
    next.SetInteractable(true);
    auto& told = talks.StartConversation(talker, listener, title);
    whenHidden = object.OnDisable([this] {
        if (Talk* running = talks.Running()) running->Stop();
    });
    if (talks.Running()) return &told;
    next.SetInteractable(false);
    return nullptr;
}

void VisitorPanel::Greet(const QString& title) {
    SetPartners(title);
    SetOffers(true);
    if (auto* told = Start(title))
        talk += told->AddSublineListener([this](Line&) {
            if (talks.IsLastResponse()) next.SetInteractable(false);
        });
}

void VisitorPanel::TalkAndDo(const QString& title, std::function<void()> deed) {
    const FrameLoop& loop = Canvas::Current().Loop();
    if (look.Refuses(loop)) return;
    look.Begin(loop);
    SetOffers(false);
    if (auto* told = Start(title)) {
        talk += told->AddSublineListener([this, deed = std::move(deed)](Line&) {
            SetOffers(true);
            if (!talks.IsLastResponse()) return;
            next.SetInteractable(false);
            deed();
        });
        return;
    }
    SetOffers(true);
    deed();
}

void VisitorPanel::TalkAndLead(const QString& title, std::function<void()> way) {
    SetOffers(false);
    if (auto* told = Start(title)) {
        talk += told->AddFinishedListener([this, way = std::move(way)](Node*) {
            if (object.IsShown()) way();
        });
        return;
    }
    SetOffers(true);
    way();
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
