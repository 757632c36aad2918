#include "tests/engine/net/Network.h"

namespace Tessaryn {

namespace {

/// Sockets need Qt's events.
struct App : testing::Environment {
    void SetUp() override {
        static int count = 1;
        static char name[] = "net_tests";
        static char* arguments[] = {name, nullptr};
        app = std::make_unique<QCoreApplication>(count, arguments);
    }
    void TearDown() override { app.reset(); }
    std::unique_ptr<QCoreApplication> app;
};
const auto* const app = testing::AddGlobalTestEnvironment(new App);

}  // namespace

Network::Network()
    : catcher([this](const QString& line, bool isError) {
          if (isError) errors += line;
      }) {
    ProcessState::BeginAnew();
    scope.BindExisting(loop);
    scope.Bind<EventBus>();
    NetworkModule::Setup(scope);
    GameModule::Setup(scope);
    ResourceLoaderModule::Setup(scope);
}

Network::~Network() = default;

bool Network::Until(const std::function<bool()>& holds, int seconds) {
    QElapsedTimer time;
    time.start();
    while (!holds()) {
        if (time.elapsed() > seconds * 1000) return false;
        QCoreApplication::processEvents(QEventLoop::AllEvents, 5);
        loop.Step();
    }
    return true;
}

void Network::Rest(int milliseconds) {
    QElapsedTimer time;
    time.start();
    Until([&] { return time.elapsed() > milliseconds; });
}

}  // namespace Tessaryn
