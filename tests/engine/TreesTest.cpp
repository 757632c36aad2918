#include <gtest/gtest.h>

#include <QRegularExpression>

#include "engine/kernel/Log.h"
#include "engine/trees/Trees.h"
#include "engine/trees/source/TreeSource.h"

using namespace Tessaryn;

namespace {

struct Told : TreeContext {
    QStringList said;
};

struct Say : TreeTask {
    QString Word;
    bool Succeeds = true;
    bool Run(TreeContext& context) const override {
        static_cast<Told&>(context).said += Word;
        return Succeeds;
    }
    void Describe(TreeParameters& parameters) override { parameters("Word", Word).Optional("Succeeds", Succeeds); }
};

struct Count : TreeTask {
    int From = 0;
    float By = 1;
    bool Run(TreeContext&) const override { return true; }
    void Describe(TreeParameters& parameters) override { parameters("From", From)("By", By); }
};

const TreeTasks& Tasks() {
    static const TreeTasks tasks = TreeTasks::Of<Say, Count>();
    return tasks;
}

struct BehaviourTrees : testing::Test {
    QStringList mistakes;
    TreeSource source{
        Tasks(), [](const Table&, const QString&) { return std::nullopt; },
        [this](int line, const QString& mistake) { mistakes += QStringLiteral("%1: %2").arg(line).arg(mistake); }};

    std::vector<std::shared_ptr<const Tree>> Read(const char* text) { return source.ReadAll(YAML::Load(text)); }
};

}  // namespace

TEST_F(BehaviourTrees, RunOncePartByPart) {
    // What it is made of, what it says, and whether it succeeds. "-x" is a task that fails.
    const struct {
        const char *tree, *says;
        bool succeeds;
    } cases[] = {
        {"{all: [a, b, c]}", "a b c", true},
        {"{all: [a, -b, c]}", "a b", false},
        {"{first: [-a, b, c]}", "a b", true},
        {"{first: [-a, -b]}", "a b", false},
        {"{all: [a, {first: [-b, {all: [c, -d, e]}, f]}, g]}", "a b c d f g", true},
    };
    for (const auto& [written, says, succeeds] : cases) {
        // Letters stand for tasks that say them.
        QString text = QString::fromLatin1(written);
        text.replace(QRegularExpression(QStringLiteral("(-?)\\b([a-g])\\b")),
                     QStringLiteral("{Say: {Word: \\2, Succeeds: \\1}}"));
        text.replace(QStringLiteral("Succeeds: -"), QStringLiteral("Succeeds: false"));
        text.replace(QStringLiteral("Succeeds: }"), QStringLiteral("Succeeds: true}"));

        const auto tree = source.Read(QStringLiteral("Test"), YAML::Load(text.toStdString()));
        ASSERT_TRUE(tree) << mistakes.join('\n').toStdString();
        // The same after a way through the game's data.
        for (const auto& one : {tree, Tree::Read(Tree::Write({tree}), Tasks()).front()}) {
            Told told;
            EXPECT_EQ(one->Run(told), succeeds) << written;
            EXPECT_EQ(told.said.join(' '), says) << written;
            EXPECT_EQ(one->Address(), "Test.asset");
        }
    }
}

TEST_F(BehaviourTrees, NameEveryMistakeWithItsLine) {
    const auto trees = Read(R"(
Good:
  Say: {Word: yes}
Bad:
  all:
    - Say
    - Say: {Word: no, Wrod: oh}
    - Shout: {Word: no}
    - Count: {From: many, By: 0.5}
    - first: []
    - {Say: {Word: a}, Count: {From: 1, By: 1}}
)");
    ASSERT_EQ(trees.size(), 1u);
    EXPECT_EQ(trees[0]->Address(), "Good.asset");
    EXPECT_EQ(mistakes.join('\n').toStdString(),
              "6: Say lacks its Word\n"
              "7: Say has no Wrod, but Word, Succeeds\n"
              "8: there is no task Shout\n"
              "9: From of Count is a whole number\n"
              "10: \"first\" takes a list\n"
              "11: a part of a tree is one task, or \"all\" or \"first\" with a list");
}

TEST_F(BehaviourTrees, AreTakenByAddressAndMissedAloud) {
    const AssetList noAssets;
    Trees trees(noAssets, Tasks());
    QStringList log;
    const LogCatcher catcher([&](const QString& line, bool) { log += line; });

    trees.Add(Read("Thorn: {Say: {Word: ouch}}").front());
    EXPECT_TRUE(trees.Take("Thorn.asset"));
    EXPECT_FALSE(trees.Take(""));
    EXPECT_TRUE(log.isEmpty());
    EXPECT_FALSE(trees.Take("Thorn"));
    EXPECT_EQ(log.join('\n'), "load asset failed!!!   Thorn");
}
