#include "menus/journey/DiffcultyItem.h"

#include <QCoreApplication>

#include "engine/canvas/widgets/Buttons.h"

namespace Tessaryn::Oathvane::Game::Main::Components {

void DiffcultyItem::Created() {
    clicks = Object().Get<Button>({}).OnClick([this] { events->Publish(Events::DifficultyEvent{difficulty}); });
}

void DiffcultyItem::SetDifficulty(int next) {
    difficulty = GameDifficulty(next);
    Q_EMIT changed();
}

QString DiffcultyItem::Rank() const {
    switch (difficulty) {
        case GameDifficulty::Easy:
            return QCoreApplication::translate("DiffcultyItem", "Recruit");
        case GameDifficulty::Normal:
            return QCoreApplication::translate("DiffcultyItem", "Knight");
        default:
            return QCoreApplication::translate("DiffcultyItem", "Lord");
    }
}

}  // namespace Tessaryn::Oathvane::Game::Main::Components
