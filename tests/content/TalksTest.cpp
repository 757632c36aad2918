#include <gmock/gmock.h>

#include <QTemporaryDir>

#include "engine/kernel/FrameLoop.h"
#include "engine/kernel/Log.h"
#include "engine/talk/core/Talk.h"
#include "tables/BG_TalkLanguage.h"
#include "tools/bake/Baker.h"

// Conversations as people write them, and as they are heard.

namespace Tessaryn::Oathvane::Baking {
namespace {

using namespace Project::Database;
using testing::ElementsAre;

/// Hears a conversation without a window: every line, every menu.
class Ear {
public:
    Ear(const TalkBook& book, TalkScripts& scripts) : book(book), scripts(scripts) {}

    /// Answers by the given places, then always by the first one. False when it doesn't come to an end.
    bool Hear(const Conversation& conversation, const std::vector<int>& choices) {
        constexpr int longest = 400;
        heard.clear();
        asked.clear();
        Talk talk(loop, book, scripts, everyLine, nullptr);
        Subscriptions held;
        held += talk.OnLine([&](Line& line) {
            if (!line.Text.isEmpty()) heard += line.Speaker.Name + QStringLiteral(": ") + TextOf(line.Text);
        });
        std::vector<Answer> menu;
        held += talk.OnAnswers([&](std::vector<Answer>& answers) { menu = answers; });
        talk.Begin(conversation);
        for (int step = 0; step < longest && talk.IsActive(); ++step) {
            loop.Step();
            talk.GoOn();
            if (menu.empty()) continue;
            const std::size_t choice = asked.size() < choices.size() ? choices[asked.size()] : 0;
            asked.push_back(int(menu.size()));
            const TalkLink way = menu[choice].Way;
            heard += QStringLiteral("> ") + TextOf(menu[choice].Text);
            menu.clear();
            talk.Choose(way);
        }
        return !talk.IsActive();
    }

    QStringList heard;
    std::vector<int> asked;  ///< how many answers there were at each menu

private:
    static QString TextOf(const QString& id) {
        const auto known = BGId::FromText(id);
        const BG_TalkLanguage* text = known ? BG_TalkLanguage::GetEntity(*known) : nullptr;
        return text ? text->f_EN() : id;
    }

    const TalkBook& book;
    TalkScripts& scripts;
    FrameLoop loop;
    Listeners<Line&> everyLine;
};

/// Answers what the game would; `leads` is the crown that leads, or 0.
void RegisterFunctions(TalkScripts& scripts, const int& leads, int random) {
    using Result = TalkScripts::Result;
    scripts.Register("BeCloseToEngland", [&](const QString&) { return Result(leads == 1); });
    scripts.Register("BeCloseToFrance", [&](const QString&) { return Result(leads == 2); });
    scripts.Register("EnglandEqualFrance", [&](const QString&) { return Result(leads == 0); });
    scripts.Register("GetRandom", [&scripts, random](const QString&) {
        scripts.SetVariable("Random", double(random));
        return Result();
    });
    for (const char* name : {"ChooseEngland", "ChooseFranch", "CampReturnNull", "AddStoryAward", "AddOptionalAward",
                             "AddVisitedNPC", "RemoveVisitedNPC", "RemoveStoryMate"})
        scripts.Register(name, [](const QString&) { return Result(); });
}

struct Tale {
    EmptyDatabase database;
    QTemporaryDir folder;
    Baker baker{GameDatabase()};

    explicit Tale(const char* text) {
        QFile file(folder.filePath("tale.yaml"));
        file.open(QFile::WriteOnly);
        file.write("Speaker: {Hero: {}, Ada: {cn: 阿达, en: Ada}, Bo: {cn: 波, en: Bo}}\n");
        file.write(text);
        file.close();
        baker.Read(folder.path());
        for (const Problem& problem : baker.Problems()) ADD_FAILURE() << problem.Text().toStdString();
    }
};

TEST(Talks, GoTheWayThatTheirConditionsAndAnswersLead) {
    Tale tale(R"(
Talk:
  Toll:
    - Ada: {cn: 一, en: Halt}
    - if: BeCloseToFrance()
      then: [{Bo: {cn: 二, en: A Thorn}}]
      else: [{Bo: {cn: 三, en: Nobody}}]
    - answers:
        - says: {cn: 付, en: Pay}
          then: [{Ada: {cn: 谢, en: Thanks}}]
        - says: {cn: 走, en: Leave}
          then: [go on in: Home]
    - Ada: {cn: 见, en: Bye}
  Home:
    - Bo: {cn: 家, en: Soup}
)");
    TalkScripts scripts;
    int leads = 2;
    RegisterFunctions(scripts, leads, 0);
    const TalkBook& book = tale.baker.Talks().Talks();
    Ear ear(book, scripts);
    EXPECT_TRUE(ear.Hear(*book.Find("Toll"), {0}));
    EXPECT_THAT(ear.heard, ElementsAre("Ada: Halt", "Bo: A Thorn", "> Pay", "Ada: Thanks", "Ada: Bye"));
    leads = 0;
    EXPECT_TRUE(ear.Hear(*book.Find("Toll"), {1}));
    EXPECT_THAT(ear.heard, ElementsAre("Ada: Halt", "Bo: Nobody", "> Leave", "Bo: Soup"));
    EXPECT_TRUE(scripts.IsSet("IsLastResponse")) << "the camp acts at the closing line";
}

TEST(Talks, DrawOneOfTheirGreetings) {
    Tale tale(R"(
Talk:
  Hello:
    - one of:
        - {if: BeCloseToEngland(), odds: 15, Ada: {cn: 一, en: Heron}}
        - {Ada: {cn: 二, en: First}}
        - {Ada: {cn: 三, en: Second}}
)");
    const TalkBook& book = tale.baker.Talks().Talks();
    const auto drawn = [&](int leads, int random) {
        TalkScripts scripts;
        RegisterFunctions(scripts, leads, random);
        Ear ear(book, scripts);
        EXPECT_TRUE(ear.Hear(*book.Find("Hello"), {}));
        return ear.heard.join(' ').toStdString();
    };
    EXPECT_EQ(drawn(1, 14), "Ada: Heron");
    EXPECT_EQ(drawn(1, 16), "Ada: First");
    EXPECT_EQ(drawn(0, 14), "Ada: First");
    EXPECT_EQ(drawn(0, 15), "Ada: Second");
}

TEST(Talks, GoOnByThemselvesAlsoForWhoeverCannotWait) {
    Tale tale(R"(
Talk:
  Toll: [{Ada: {cn: 一, en: One}}, {Ada: {cn: 二, en: Two}}, {Ada: {cn: 三, en: Three}}]
)");
    FrameLoop loop;
    TalkScripts scripts;
    Listeners<Line&> everyLine;
    Talk talk(loop, tale.baker.Talks().Talks(), scripts, everyLine, nullptr);
    const Subscription held = talk.OnLine([](Line& line) { line.Sequence = "SetContinueMode(false)"; });
    talk.Begin(*tale.baker.Talks().Talks().Find("Toll"));
    for (int frame = 0; frame < 1200; ++frame) {
        loop.Step();
        if (frame == 10) talk.GoOn();
    }
    EXPECT_FALSE(talk.IsActive());
}

/// Every way through every conversation of the game, whoever leads.
TEST(Talks, OfTheGameAllComeToAnEnd) {
    EmptyDatabase database;
    Baker baker(GameDatabase(), ReadNamedRows(SOURCE "/content/named-rows.yaml"));
    baker.Read(SOURCE "/content/rows");
    const TalkBook& book = baker.Talks().Talks();
    ASSERT_GT(book.Conversations().size(), 100u);
    const LogCatcher catcher([](const QString& line, bool isError) { EXPECT_FALSE(isError) << line.toStdString(); });
    int ways = 0;
    for (int leads = 0; leads < 3; ++leads) {
        TalkScripts scripts;
        RegisterFunctions(scripts, leads, 7 + 31 * leads);
        Ear ear(book, scripts);
        for (const Conversation& conversation : book.Conversations()) {
            std::vector<int> choices;
            do {
                ++ways;
                ASSERT_TRUE(ear.Hear(conversation, choices)) << conversation.title.toStdString();
                EXPECT_FALSE(ear.heard.isEmpty()) << conversation.title.toStdString() << " says nothing";
                // The next way: the last answer that isn't the last of its menu moves on by one.
                choices.resize(ear.asked.size());
                while (!choices.empty() && choices.back() + 1 >= ear.asked[choices.size() - 1]) choices.pop_back();
                if (!choices.empty()) ++choices.back();
            } while (!choices.empty());
        }
    }
    EXPECT_GT(ways, 500);
}

TEST(TalkScripts, CanNeitherRunForEverNorTakeAllMemoryNorLeaveTheirRoom) {
    TalkScripts scripts;
    for (const char* script : {"while true do end", "local t = 'x' while true do t = t .. t end",
                               "local t = {} for i = 1, 1e9 do t[i] = i end", "table.move({}, 1, 1e18, 2)", "os.exit()",
                               "io.open('x')", "load('return 1')()", "require 'os'", "pcall(error)", "('x'):find('x')",
                               "math.random()", "error('no')", "this is no script"})
        EXPECT_FALSE(scripts.Run(script, "a test")) << script;
    EXPECT_FALSE(scripts.Holds("1 <", "a test"));
    EXPECT_TRUE(scripts.Run("Variable.Count = math.floor(2.5) + #('ab')", "a test"))
        << "the next one finds all in order";
    EXPECT_TRUE(scripts.Holds("Variable.Count == 4", "a test"));
}

TEST(TalkScripts, OutliveAFunctionOfTheGameThatFails) {
    TalkScripts scripts;
    scripts.Register("Fail", [](const QString& argument) -> TalkScripts::Result { throw Fault(argument); });
    EXPECT_FALSE(scripts.Run("Fail('ouch')", "a test"));
    EXPECT_TRUE(scripts.Holds("", "a test"));
}

}  // namespace
}  // namespace Tessaryn::Oathvane::Baking
