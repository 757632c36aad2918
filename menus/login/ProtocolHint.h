#pragma once
#include "engine/canvas/Behaviour.h"

namespace Tessaryn::Oathvane::Game::Login::Components {

/// "Please accept the agreement first": comes, waits a second and goes.
class ProtocolHint : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    /// From the start, also while it is on show.
    void PalyProtocolHint() {
        fade.emplace();
        fade->Run(Fade());
    }

private:
    Task<> Fade() {
        constexpr int steps = 10;
        constexpr double stepSeconds = 0.05;
        for (int step = 1; step <= steps; ++step) {
            Item().setOpacity(double(step) / steps);
            co_await Loop().Seconds(stepSeconds);
        }
        co_await Loop().Seconds(1);
        for (int step = steps - 1; step >= 0; --step) {
            Item().setOpacity(double(step) / steps);
            co_await Loop().Seconds(stepSeconds);
        }
    }

    std::optional<Tasks> fade;
};

}  // namespace Tessaryn::Oathvane::Game::Login::Components
