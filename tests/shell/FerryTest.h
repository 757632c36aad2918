#pragma once
#include <gtest/gtest.h>

#include "tests/shell/Samples.h"
#include "tools/rehearse/Rehearsal.h"

namespace Ferry {

/// The ferry has arrived: its harbour is on show, and what has happened so far is in `atStart`.
class FerryTest : public testing::Test {
protected:
    explicit FerryTest(QSize pixels = {1920, 1080});
    ~FerryTest() override {
        Told().clear();
        Rotten().clear();
    }

    UIManager& Manager() { return rehearsal.Get<UIManager>(); }
    /// What happens inside the click itself.
    QStringList ToldInside(const QString& button);
    QStringList ToldInNextFrame();
    /// From the bottom to the top.
    QStringList ScreensOnShow();

    QStringList errors;
    LogCatcher catcher{[this](const QString& line, bool isError) {
        if (isError) errors += line;
    }};
    QStringList atStart;
    Rehearsal rehearsal;
};

}  // namespace Ferry
