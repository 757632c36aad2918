#pragma once
#include "engine/kernel/EventText.h"

namespace Tessaryn::Oathvane::Game::Main::Events {

/// Asks for a screen by its name.
struct ShowUI {
    explicit ShowUI(QString name) : UIName(std::move(name)) {}
    QString UIName;
    void Tell(EventText& text) const { text("UIName", UIName); }
};

/// From that screen there is no way back.
struct NoReturnUI {
    explicit NoReturnUI(QString name) : UIName(std::move(name)) {}
    QString UIName;
    void Tell(EventText& text) const { text("UIName", UIName); }
};

}  // namespace Tessaryn::Oathvane::Game::Main::Events
