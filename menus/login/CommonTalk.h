#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Lists.h"
#include "engine/canvas/widgets/Text.h"

namespace Tessaryn::Oathvane::Game::Login::Components {

/// A dialog with a title and a long text to scroll through.
class CommonTalk : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickText* title MEMBER title)
    Q_PROPERTY(QQuickText* content MEMBER content)
    Q_PROPERTY(QQuickItem* button MEMBER button)
    Q_PROPERTY(QQuickItem* scroll MEMBER scroll)

public:
    using Behaviour::Behaviour;
    /// `onClick` runs after the player has closed it.
    void SetTalk(const QString& heading, const QString& text, std::function<void()> onClick = nullptr);

private:
    QQuickText* title = nullptr;
    QQuickText* content = nullptr;
    QQuickItem* button = nullptr;
    QQuickItem* scroll = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Login::Components
