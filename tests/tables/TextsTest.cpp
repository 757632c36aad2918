#include "tables/Texts.h"

#include <gtest/gtest.h>

#include <QLocale>

#include "engine/kernel/Log.h"
#include "tables/BG_Language.h"
#include "tables/GameDatabase.h"

using namespace Tessaryn;
using namespace Tessaryn::Oathvane::Project::Database;

TEST(Texts, AreFilledWithValues) {
    const struct {
        QString text, filled;
    } cases[] = {
        {"{0}%", "7%"}, {"{1} of {0}", "Wulfric of 7"}, {"{{0}}", "{0}"}, {"{2} {", "{2} {"},  // nothing to put there
    };
    for (const auto& one : cases) EXPECT_EQ(FormatText(one.text, 7, QStringLiteral("Wulfric")), one.filled);
    EXPECT_EQ(FormatText("{0} {1} {2}", 0.1f, 10.0f, 1.0f / 3), "0.1 10 0.3333333");
    EXPECT_EQ(FormatText("{0}", QStringLiteral("{0}")), "{0}") << "what is filled in is not filled again";
}

TEST(Texts, AreReadInTheLanguageOfTheDevice) {
    EmptyDatabase empty;
    BG_Language& text = BG_Language::NewEntity();
    text.f_CN(QStringLiteral("你好"));
    text.f_EN(QStringLiteral("Hello"));
    UseLanguageOf(QLocale(QLocale::Chinese, QLocale::Taiwan));
    EXPECT_EQ(text.LocalizedValue(), QStringLiteral("你好"));
    UseLanguageOf(QLocale(QLocale::German));
    EXPECT_EQ(text.LocalizedValue(), QStringLiteral("Hello"));
    text.LocalizedValue(QString());
    EXPECT_EQ(text.LocalizedValue(), QString()) << "no other language steps in";
    GameDatabase().SetLocale("FR");
    EXPECT_THROW(text.LocalizedValue(), Fault);
    GameDatabase().SetLocale("EN");
}
