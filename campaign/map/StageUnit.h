#pragma once
#include "engine/canvas/widgets/Buttons.h"
#include "engine/kernel/EventBus.h"
#include "run/days/DayContent.h"

namespace Tessaryn::Oathvane::Game::World {

namespace Events {

/// The player has chosen the side on which a quest is fought.
struct ForceChoose {
    ForceChoose(Camp type, Components::QuestInfo info, BG_Map* map) : Type(type), Info(std::move(info)), Map(map) {}
    Camp Type;
    Components::QuestInfo Info;
    BG_Map* Map;
    void Tell(EventText& text) const { text("Type", Type)("Map", Map); }
};

/// The pin of a place looks like this from now on.
struct ChangeType {
    explicit ChangeType(QString type) : Type(std::move(type)) {}
    QString Type;
    void Tell(EventText& text) const { text("Type", Type); }
};

}  // namespace Events

namespace Components {

/// Asks at a place for which crown the player fights there. Its two arms are the buttons; whichever isn't chosen fades.
class StageUnit : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* choosePanel MEMBER ChoosePanel)
    Q_PROPERTY(QQuickItem* france MEMBER France)
    Q_PROPERTY(QQuickItem* england MEMBER England)
    Q_PROPERTY(QQuickItem* sureBtn MEMBER SureBtn)

public:
    using Behaviour::Behaviour;
    void Inject(EventBus& events) { eventSystem = &events; }

    void ShowChoosePanel();
    void InitPanel();
    void HideChoose();

    bool hasChoose = false;
    Camp camp = Camp::Null;
    QuestInfo info{nullptr, nullptr, nullptr};
    BG_Map* Map = nullptr;

protected:
    void Created() override;

private:
    void Choose(Camp side, const char* pin);
    void Confirm();

    QQuickItem* ChoosePanel = nullptr;
    QQuickItem* France = nullptr;
    QQuickItem* England = nullptr;
    QQuickItem* SureBtn = nullptr;
    EventBus* eventSystem = nullptr;
    QString ChooseType;
    Subscriptions presses;
};

/// Passes on the presses of its own button, with what it stands for.
class CampChoose : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;

    Button* Btn = nullptr;
    std::function<void()> OnClick;
    BG_Quest* QuestInfo = nullptr;
    BG_Events* EventInfo = nullptr;
    BG_Map* MapInfo = nullptr;
    QString UIName;
    BG_EnemyGroup* enemy = nullptr;

protected:
    void Created() override;

private:
    Subscription presses;
};

}  // namespace Components
}  // namespace Tessaryn::Oathvane::Game::World
