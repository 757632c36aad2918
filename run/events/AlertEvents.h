#pragma once
#include <QString>
#include <functional>

namespace Tessaryn::Oathvane::Game::Project::Events {

enum class AlertType {
    Pop,    ///< shows at once and cuts off whatever toast is on show
    Fade,   ///< likewise, on a widget of its own
    Queue,  ///< waits until the toasts before it have ended
};

/// A short message over every screen that goes away by itself.
struct AlertEvents {
    AlertType type = AlertType::Pop;
    QString Message{};  ///< in the player's language
    std::function<void()> MessageCompletedCallBack = nullptr;
    bool isAtTop = false;  ///< drops in less far, where it usually would cover what it speaks of
};

enum class AlertBehavior { FinishImmediately };

/// What the toast on show is told when its scene is left: it vanishes at once.
struct Alert {
    AlertBehavior type = AlertBehavior::FinishImmediately;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Events
