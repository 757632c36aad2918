#include "tests/shell/FerryTest.h"

#include <QGuiApplication>

#include "engine/canvas/PointerRouter.h"
#include "engine/canvas/Register.h"

namespace Ferry {

namespace {

class GuiEnvironment : public testing::Environment {
    void SetUp() override {
        static int count = 1;
        static char name[] = "shell_tests";
        static char* arguments[] = {name, nullptr};
        app = std::make_unique<QGuiApplication>(count, arguments);
        RegisterType<FerryApplication>("FerryApplication");
        RegisterType<Harbour::HarbourApplication>("HarbourApplication");
        RegisterType<Harbour::Components::Purse>("Purse");
        RegisterType<Island::IslandApplication>("IslandApplication");
        RegisterType<Reef::ReefApplication>("ReefApplication");
    }
    void TearDown() override { app.reset(); }
    std::unique_ptr<QGuiApplication> app;
};
const auto* environment = testing::AddGlobalTestEnvironment(new GuiEnvironment);

}  // namespace

FerryTest::FerryTest(QSize pixels) : rehearsal({pixels, SAMPLES, "Ferry"}) {
    Told().clear();
    rehearsal.Start();
    rehearsal.Do("until gone LoadingImg");
    atStart = TakeTold();
}

QStringList FerryTest::ToldInside(const QString& button) {
    auto& pointer = rehearsal.Game().Canvas().Pointer();
    pointer.Press(rehearsal.Shown(button).Area().center());
    pointer.Release();
    return TakeTold();
}

QStringList FerryTest::ToldInNextFrame() {
    rehearsal.Frames(1);
    return TakeTold();
}

QStringList FerryTest::ScreensOnShow() {
    QStringList names;
    for (const Node* screen : Manager().TopUIMount->Children())
        if (screen->IsActive() && !screen->IsEnding()) names += screen->Name();
    return names;
}

}  // namespace Ferry
