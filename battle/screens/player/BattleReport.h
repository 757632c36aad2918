#pragma once
#include "battle/rules/events/PresentationEvents.h"
#include "engine/assets/AddressableAssetPool.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/kernel/EventBus.h"
#include "engine/motion/Tweens.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// The strip that says whose round begins, or how the battle has ended. It opens from the middle, stays for two seconds
/// and fades; then it tells `ReportOverEvents`. Whoever touches the screen has read whose round it is, and goes on.
class BattleReport : public Behaviour {
    Q_OBJECT
    // Of the results, and of the rounds
    Q_PROPERTY(Tessaryn::Picture* reportImage1 MEMBER reportImage1)
    Q_PROPERTY(Tessaryn::Picture* reportImage2 MEMBER reportImage2)
    Q_PROPERTY(QQuickText* reportText1 MEMBER reportText1)
    Q_PROPERTY(QQuickText* reportText2 MEMBER reportText2)
    Q_PROPERTY(QQuickItem* winParticle MEMBER winParticle)
    Q_PROPERTY(QQuickItem* loseParticle MEMBER loseParticle)
    /// For looks: what is shown, and the round in which it came.
    Q_PROPERTY(bool isOurs MEMBER isOurs NOTIFY reportChanged)
    Q_PROPERTY(int rounds MEMBER rounds NOTIFY reportChanged)

public:
    using Behaviour::Behaviour;
    void Inject(EventBus& bus, Tweens& moving, AddressableAssetPool& given) {
        events = &bus;
        tweens = &moving;
        pool = &given;
    }

    void Report(Enums::ReportType type, int inRound);

Q_SIGNALS:
    void reportChanged();

private:
    Task<> Wipe(Enums::ReportType type, Picture& image, QQuickText& text);

    Tessaryn::Picture* reportImage1 = nullptr;
    Tessaryn::Picture* reportImage2 = nullptr;
    QQuickText* reportText1 = nullptr;
    QQuickText* reportText2 = nullptr;
    QQuickItem* winParticle = nullptr;
    QQuickItem* loseParticle = nullptr;
    bool isOurs = true;
    int rounds = 0;

    EventBus* events = nullptr;
    Tweens* tweens = nullptr;
    AddressableAssetPool* pool = nullptr;
    Tasks tasks;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
