#include "tools/rehearse/tales/TaleSteps.h"

#include "campaign/lessons/TeachingService.h"
#include "campaign/stories/StorySystem.h"

namespace Tessaryn::Oathvane::Game {

TaleSteps::TaleSteps(Rehearsal& rehearsal) {
    rehearsal.AddStep("talk", [&rehearsal](const QStringList& words) {
        if (words.size() != 1) throw Fault(QStringLiteral("talk TITLE"));
        const QString title = words.first();
        auto& book = rehearsal.Get<Talks>().Book();
        if (!book.Find(title)) throw Fault(QStringLiteral("there is no conversation \"%1\"").arg(title));
        BG_Story* story = BG_Story::FindEntity([&](const BG_Story& one) { return one.f_Conversation() == title; });
        if (story) return rehearsal.Get<Project::Systems::StorySystem>().Tell({story});
        Node& panel = rehearsal.Get<UIManager>().ProjectCanvas->Get(QStringLiteral("Basic Standard Dialogue UI"));
        panel.SetActive(true);
        rehearsal.Get<Project::Services::TalkService>().StartConversation(panel, panel, title);
    });
    rehearsal.AddStep("lesson", [&rehearsal](const QStringList& words) {
        auto& teaching = rehearsal.Get<Project::Services::TeachingService>();
        QStringList steps;
        for (const QString& word : words) steps += word + QStringLiteral(".prefab");
        teaching.ClearData();
        teaching.TeachingRegister(steps);
        rehearsal.Frames(3);
        teaching.StartTeaching();
    });
}

}  // namespace Tessaryn::Oathvane::Game
