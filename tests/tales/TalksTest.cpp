#include <gtest/gtest.h>

#include "tales/talks/TalkService.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

TEST(TalkService, StartsATalkWhateverTheEndOfTheLastOneHasDone) {
    FrameLoop loop;
    EventBus events;
    Talks talks(loop, AssetList());
    TalkBook book;
    for (const char* title : {"One", "Two"}) {
        Conversation& talk = book.AddConversation(title);
        talk.entries.resize(2);
        talk.entries[0].links = {{talk.number, 1, {}}};
        talk.entries[1].id = 1;
        talk.entries[1].text = title;
    }
    talks.Add(book);
    TalkService service(talks, events);
    QQuickItem place;
    Node& who = Node::Of(place);
    QStringList told;
    Subscriptions held;
    held += service.StartConversation(who, who, "One").AddFinishedListener([&](Node*) {
        told += "the end of One";
        throw Fault("a listener fails");
    });
    loop.Step();
    held += service.StartConversation(who, who, "Two").AddSublineListener([&](Line& line) { told += line.Text; });
    loop.Step();
    loop.Step();
    EXPECT_EQ(told, QStringList({"the end of One", "Two"}));
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
