#include "tools/rehearse/tales/TaleSteps.h"

#include "campaign/lessons/TeachingService.h"
#include "campaign/stories/StorySystem.h"
#include "tables/BG_TalkLanguage.h"

namespace Tessaryn::Oathvane::Game {

namespace {

/// Texts of stories that are too long for the board of lines or the buttons of answers.
QStringList LongTales(Rehearsal& rehearsal) {
    constexpr double highestBoard = 470;  // four answers still fit above it
    Node& stories = rehearsal.Get<UIManager>().ProjectCanvas->Get(QStringLiteral("Basic Standard Dialogue UI"));
    Node& dialogue = stories.Get(QStringLiteral("Dialogue Panel"));
    Node& menu = dialogue.Get(QStringLiteral("Response Menu Panel"));
    const Node& board = dialogue.Get(QStringLiteral("Text Panel"));
    auto& line = dialogue.Get<Text>(QStringLiteral("Text Panel/Subtitle Text"));
    auto& answer = menu.Get<Text>(QStringLiteral("Answer1/Response Text"));
    stories.SetActive(true);
    menu.SetActive(true);
    QStringList tooLong;
    const auto tryOut = [&](const QString& id, Text& label, auto&& fits) {
        const auto known = BGId::FromText(id);
        const BG_TalkLanguage* text = known ? BG_TalkLanguage::GetEntity(*known) : nullptr;
        if (!text) return;
        label.setText(text->LocalizedValue());
        if (!fits()) tooLong += text->LocalizedValue();
    };
    for (const BG_Story* story : BG_Story::FindEntities()) {
        const Conversation* talk = rehearsal.Get<Talks>().Book().Find(story->f_Conversation());
        for (const TalkEntry& entry : talk ? talk->entries : std::vector<TalkEntry>()) {
            tryOut(entry.text, line, [&] { return board.Item().height() <= highestBoard; });
            tryOut(entry.answer, answer, [&] { return answer.contentWidth() <= answer.width() + 1; });
        }
    }
    menu.SetActive(false);
    stories.SetActive(false);
    tooLong.removeDuplicates();
    return tooLong;
}

}  // namespace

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
    rehearsal.AddStep("tales", [&rehearsal](const QStringList&) {
        const QStringList tooLong = LongTales(rehearsal);
        rehearsal.Print(tooLong.isEmpty() ? QStringLiteral("all fit") : tooLong.join(u'\n'));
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
