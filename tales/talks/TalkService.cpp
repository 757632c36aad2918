#include "tales/talks/TalkService.h"

#include "tables/BG_TalkLanguage.h"
#include "tales/talks/DreyActor.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

TalkService::TalkService(Talks& talks, EventBus& events) : talks(talks) {
    always += talks.OnEveryLine(&UpdateTitle);
    // Those who listen go with the scene: they must not be told of its end.
    always += events.Subscribe<ExitSceneEvent>([this](const ExitSceneEvent& left) {
        Talk* talk = this->talks.Running();
        if (!talk || !left.Scene) return;
        const auto isThere = [&](const QPointer<Node>& actor) {
            for (Node* object : left.Scene->RootObjects())
                if (actor && (&actor->Item() == &object->Item() || object->Item().isAncestorOf(&actor->Item())))
                    return true;
            return false;
        };
        if (isThere(Actor0) || isThere(Actor1)) talk->Drop();
    });
}

void TalkService::ClearHandler() {
    forwarders.Empty();
    talkHandler.callbacks = std::make_shared<TalkHandler::Callbacks>();
}

TalkInterface& TalkService::StartConversation(Node& first, Node& second, const QString& title) {
    Guarded("the end of a talk", [this] { talks.Stop(); });
    ClearHandler();
    Actor0 = &first;
    Actor1 = &second;
    Talk& talk = talks.Start(title, {&first, &second});
    const auto told = talkHandler.callbacks;
    forwarders += talk.OnLine([told, actor = Actor0, isFirst = true](Line& line) mutable {
        if (std::exchange(isFirst, false)) told->OnStart(actor);
        told->OnSubline(line);
    });
    forwarders += talk.OnAnswers([told](std::vector<Answer>& answers) { told->OnResponseMenu(answers); });
    forwarders += talk.OnEnd([told, actor = Actor0] { told->OnFinished(actor); });
    return talkHandler;
}

void TalkService::UpdateTitle(Line& line) {
    if (line.IsStart()) return;
    // What is written out, or found elsewhere, keeps the name that stands in the book.
    const auto id = BGId::FromText(line.Text);
    const BG_TalkLanguage* text = id ? BG_TalkLanguage::GetEntity(*id) : nullptr;
    if (!text) return;
    line.Text = text->LocalizedValue();
    line.Text.replace(QLatin1String("\\n"), QLatin1String("<br>")).replace(u'\n', QLatin1String("<br>"));
    if (line.Speaker.Actor) line.Speaker.Name = Components::DreyActor::NameOf(*line.Speaker.Actor, line.Speaker.Name);
}

Subscription TalkService::TalkHandler::AddStartListener(std::function<void(Node*)> listener) {
    return callbacks->OnStart.Add(std::move(listener));
}
Subscription TalkService::TalkHandler::AddSublineListener(std::function<void(Line&)> listener) {
    return callbacks->OnSubline.Add(std::move(listener));
}
Subscription TalkService::TalkHandler::AddFinishedListener(std::function<void(Node*)> listener) {
    return callbacks->OnFinished.Add(std::move(listener));
}
Subscription TalkService::TalkHandler::AddResponseMenu(std::function<void(std::vector<Answer>&)> listener) {
    return callbacks->OnResponseMenu.Add(std::move(listener));
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
