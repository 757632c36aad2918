#include "tools/rehearse/tales/TaleSteps.h"

#include "run/days/RandomEventDisposeService.h"
#include "tables/BG_Events.h"
#include "tables/BG_Quest.h"
#include "tables/BG_QuestLocalzation.h"
#include "tables/BG_RandomEvent.h"
#include "tables/BG_RandomEventLocalization.h"
#include "tables/BG_TalkLanguage.h"
#include "tales/lessons/TeachingService.h"
#include "tales/stories/StorySystem.h"

namespace Tessaryn::Oathvane::Game {

namespace {

/// Collects the texts that are too long for the place where they are shown.
class Fitting {
public:
    explicit Fitting(Rehearsal& rehearsal) : rehearsal(rehearsal) {}

    QStringList TooLong() {
        TryStories();
        TryEvents();
        TryCamp();
        tooLong.removeDuplicates();
        return tooLong;
    }

    /// While the map is shown.
    QStringList TooLongQuests() {
        const Node& map = rehearsal.Shown(QStringLiteral("MapUI"));
        const auto part = [&](const char* name) -> Text& {
            return map.FindAnywhere(QLatin1String(name))->Get<Text>({});
        };
        Text &title = part("BattleName"), &about = part("BattleDesc");
        for (const BG_Quest* quest : BG_Quest::FindEntities()) {
            if (quest->f_DefaultName())
                Try(title, quest->f_DefaultName()->LocalizedValue(), [&] { return Holds(title); });
            if (quest->f_DefaultDesc())
                Try(about, quest->f_DefaultDesc()->LocalizedValue(), [&] { return Holds(about); });
        }
        return tooLong;
    }

private:
    static const BG_TalkLanguage* Told(const QString& id) {
        const auto known = BGId::FromText(id);
        return known ? BG_TalkLanguage::GetEntity(*known) : nullptr;
    }
    static bool Holds(const Text& label) {
        return label.contentWidth() <= label.width() + 1 && label.contentHeight() <= label.height() + 1;
    }
    void Try(Text& label, const QString& text, const std::function<bool()>& fits) {
        if (text.isEmpty()) return;
        label.setText(text);
        if (!fits()) tooLong += text;
    }
    /// Both languages have the same conversations: what is said is a row in both.
    const std::vector<TalkEntry>& Entries(const QString& title) const {
        static const std::vector<TalkEntry> none;
        const Conversation* talk = rehearsal.Get<Talks>().Book().Find(title);
        return talk ? talk->entries : none;
    }

    void TryStories() {
        constexpr double highestBoard = 470;  // four answers still fit above it
        Node& stories = *rehearsal.Get<Project::Systems::StorySystem>().Panel();
        Node& dialogue = stories.Get(QStringLiteral("Dialogue Panel"));
        Node& menu = dialogue.Get(QStringLiteral("Response Menu Panel"));
        Node& board = dialogue.Get(QStringLiteral("Text Panel"));
        board.SetActive(true);
        auto& line = dialogue.Get<Text>(QStringLiteral("Text Panel/Subtitle Text"));
        auto& answer = menu.Get<Text>(QStringLiteral("Answer1/Response Text"));
        stories.SetActive(true);
        menu.SetActive(true);
        for (const BG_Story* story : BG_Story::FindEntities()) {
            for (const TalkEntry& entry : Entries(story->f_Conversation())) {
                if (const auto* text = Told(entry.text))
                    Try(line, text->LocalizedValue(), [&] { return board.Item().height() <= highestBoard; });
                if (const auto* text = Told(entry.answer))
                    Try(answer, text->LocalizedValue(), [&] { return answer.contentWidth() <= answer.width() + 1; });
            }
        }
        menu.SetActive(false);
        stories.SetActive(false);
    }

    void TryEvents() {
        constexpr double highestLine = 460;  // four answers still fit below it
        Node& screen = Take(QStringLiteral("RandomEventUI.prefab"));
        auto& line = screen.Get<Text>(QStringLiteral("MainPanel/Line"));
        Node& answer = screen.Get(QStringLiteral("MainPanel/Answers/Answer1"));
        answer.SetActive(true);
        auto& says = answer.Get<Text>(QStringLiteral("Response Text"));
        auto& tells = answer.Get<Text>(QStringLiteral("EffectDesc"));
        for (const BG_Events* event : BG_Events::FindEntities())
            for (const TalkEntry& entry : Entries(event->f_Conversation()))
                if (!entry.text.isEmpty())
                    Try(line, World::Services::RandomEventDisposeService::GetStory(entry.text),
                        [&] { return line.contentHeight() <= highestLine; });
        for (const BG_RandomEvent* option : BG_RandomEvent::FindEntities()) {
            if (option->f_ConditionDesc())
                Try(says, option->f_ConditionDesc()->LocalizedValue(), [&] { return Holds(says); });
            if (option->f_EffectDesc())
                Try(tells, option->f_EffectDesc()->LocalizedValue(), [&] { return Holds(tells); });
        }
        screen.Destroy();
    }

    void TryCamp() {
        Node& visit = Take(QStringLiteral("NewCampTrader.prefab"));
        auto& line = visit.Get<Text>(QStringLiteral("talkBK/SubtitleText"));
        for (const Conversation& talk : rehearsal.Get<Talks>().Book().Conversations()) {
            if (!talk.title.contains(u'_')) continue;  // only those of the camp are named after who speaks
            for (const TalkEntry& entry : talk.entries)
                if (const auto* text = Told(entry.text)) Try(line, text->LocalizedValue(), [&] { return Holds(line); });
        }
        visit.Destroy();
    }

    Node& Take(const QString& address) {
        Node* made = rehearsal.Get<AddressableAssetPool>().TakeNow(address, rehearsal.Get<UIManager>().ProjectCanvas);
        if (!made) throw Fault(address + QStringLiteral(" is missing"));
        made->SetActive(true);
        return *made;
    }

    Rehearsal& rehearsal;
    QStringList tooLong;
};

}  // namespace

TaleSteps::TaleSteps(Rehearsal& rehearsal) {
    rehearsal.AddStep("talk", [&rehearsal](const QStringList& words) {
        if (words.size() != 1) throw Fault(QStringLiteral("talk TITLE"));
        const QString title = words.first();
        auto& book = rehearsal.Get<Talks>().Book();
        if (!book.Find(title)) throw Fault(QStringLiteral("there is no conversation \"%1\"").arg(title));
        BG_Story* story = BG_Story::FindEntity([&](const BG_Story& one) { return one.f_Conversation() == title; });
        if (story) return rehearsal.Get<Project::Systems::StorySystem>().Tell({story});
        Node& panel = *rehearsal.Get<Project::Systems::StorySystem>().Panel();
        panel.SetActive(true);
        rehearsal.Get<Project::Services::TalkService>().StartConversation(panel, panel, title);
    });
    rehearsal.AddStep("tales", [&rehearsal](const QStringList&) {
        const QStringList tooLong = Fitting(rehearsal).TooLong();
        rehearsal.Print(tooLong.isEmpty() ? QStringLiteral("all fit") : tooLong.join(u'\n'));
    });
    rehearsal.AddStep("quests", [&rehearsal](const QStringList&) {
        const QStringList tooLong = Fitting(rehearsal).TooLongQuests();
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
