#pragma once
#include "engine/canvas/Behaviour.h"
#include "engine/kernel/EventBus.h"
#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Game::Main::Events {

/// A difficulty has been pressed.
struct DifficultyEvent {
    GameDifficulty Difficulty;
    void Tell(EventText& text) const { text("Difficulty", Difficulty); }
};

}  // namespace Tessaryn::Oathvane::Game::Main::Events

namespace Tessaryn::Oathvane::Game::Main::Components {

/// The difficulties that somebody offers, which of them is chosen, and where that is told.
struct DifficultyInfo {
    QList<GameDifficulty> Difficulties;
    int Index = 0;
    EventBus* events = nullptr;
};

/// A difficulty as a plain button: it says what one would be there.
class DiffcultyItem : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(int difficulty READ Difficulty WRITE SetDifficulty NOTIFY changed)
    Q_PROPERTY(QString rank READ Rank NOTIFY changed)

public:
    using Behaviour::Behaviour;
    void Inject(EventBus& given) { events = &given; }

    int Difficulty() const { return int(difficulty); }
    void SetDifficulty(int next);
    QString Rank() const;

Q_SIGNALS:
    void changed();

protected:
    void Created() override;

private:
    EventBus* events = nullptr;
    GameDifficulty difficulty = GameDifficulty::Easy;
    Subscription clicks;
};

}  // namespace Tessaryn::Oathvane::Game::Main::Components
