#include "tests/shell/FerryTest.h"

using namespace Ferry;

using Rehearsals = FerryTest;

TEST_F(Rehearsals, PlayScripts) {
    EXPECT_TRUE(rehearsal.Play(SAMPLES "/crossing.txt"));
    EXPECT_EQ(rehearsal.Get<SceneManager>().ActiveScene(), "Island");
    EXPECT_EQ(errors, QStringList());
}

TEST_F(Rehearsals, SayWhatFailed) {
    const auto failure = [this](const QString& line) {
        try {
            rehearsal.Do(line);
            return std::string();
        } catch (const std::exception& error) {
            return std::string(error.what());
        }
    };
    EXPECT_EQ(failure("text PortUI/Title"), "");
    EXPECT_EQ(failure("expect Starboard"), "found: Port");
    EXPECT_EQ(failure("expect ~^P..t$"), "");
    EXPECT_EQ(failure("press MarketUI/Back"), "nothing is shown at \"MarketUI/Back\"");
    EXPECT_EQ(failure("press PortUI \"Full speed\""), "nothing below \"PortUI\" shows \"Full speed\"");
    EXPECT_EQ(failure("until gone PortUI"), "after 60 s \"PortUI\" is still shown");
    EXPECT_EQ(failure("dive 3"), "there is no step \"dive\"");
    EXPECT_EQ(failure("wait long"), "a number is missing");
}
