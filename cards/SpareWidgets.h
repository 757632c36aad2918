#pragma once
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Lists.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/kernel/EventBus.h"
#include "engine/motion/Tweens.h"
#include "run/team/RoleDisplayService.h"
#include "tables/BG_Skill.h"

/// Widgets that no screen shows yet.
namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// Roles side by side, inside a `RecyclingList` that scrolls sideways; it never looks empty.
class CardInfo : public Behaviour {
    Q_OBJECT

public:
    using Behaviour::Behaviour;
    void UpdateRole(const Main::Events::DataPackage& data, EventBus& events, Project::Services::RoleListType listType);
    void ClearList();

    QList<BGId> RoleList;
    QList<bool> UnlockList;
    QList<int> LastRound;
    Project::Services::RoleListType ListType = Project::Services::RoleListType::InitMainRole;
    int SelectIndex = 0;

private:
    Subscription scrollBack;
};

/// A number with its sign that stays for a moment and then leaves to the left.
class TitleUnit : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Picture* icon MEMBER icon)
    Q_PROPERTY(QQuickText* number MEMBER number)

public:
    using Behaviour::Behaviour;
    void Inject(Tweens& given) { tweens = &given; }
    void Show(const SpriteRef& sprite, int value);

private:
    void Move();

    Picture* icon = nullptr;
    QQuickText* number = nullptr;
    Tweens* tweens = nullptr;
    QPointF oldPosition;
    Subscription wait;
};

/// A skill with the elements that it asks for: the pictures in `elementImages`.
class SkillContextUnit : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(Tessaryn::Picture* skillIcon MEMBER skillIcon)
    Q_PROPERTY(QQuickItem* elementImages MEMBER elementImages)

public:
    using Behaviour::Behaviour;
    void SetData(const BG_Skill& skill);
    /// Shows so many pictures of that element, from `index` on, which moves along.
    void SetElementImages(int& index, int count, int element);

    const BG_Skill* Skill = nullptr;

private:
    std::vector<Picture*> Images() const { return Node::Of(*elementImages).All<Picture>(); }

    Picture* skillIcon = nullptr;
    QQuickItem* elementImages = nullptr;
};

/// The parts of a relic's face, for whoever fills them one by one.
class SetHolyRelicData : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* holyRelicNode MEMBER HolyRelicNode)
    Q_PROPERTY(Tessaryn::Picture* holyRelicSmoke MEMBER HolyRelicSmoke)
    Q_PROPERTY(Tessaryn::Picture* holyRelicIcon MEMBER HolyRelicIcon)
    Q_PROPERTY(QQuickItem* holyRelicTag MEMBER HolyRelicTag)
    Q_PROPERTY(QQuickText* holyRelicTime MEMBER HolyRelicTime)
    Q_PROPERTY(QQuickText* holyRelicDesc MEMBER HolyRelicDesc)
    Q_PROPERTY(QQuickText* holyRelicName MEMBER HolyRelicName)

public:
    using Behaviour::Behaviour;

    QQuickItem* HolyRelicNode = nullptr;
    Picture* HolyRelicSmoke = nullptr;
    Picture* HolyRelicIcon = nullptr;
    QQuickItem* HolyRelicTag = nullptr;
    QQuickText* HolyRelicTime = nullptr;
    QQuickText* HolyRelicDesc = nullptr;
    QQuickText* HolyRelicName = nullptr;
};

/// What shall lie behind frosted glass on the battlefield.
class BattleFieldMaoboli : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* backgroudImage MEMBER BackgroudImage)

public:
    using Behaviour::Behaviour;
    /// Waits for the end of the frame, in which everything has been drawn.
    void StartMaoboli() { tasks.Run(Wait()); }

    QQuickItem* BackgroudImage = nullptr;

private:
    Task<> Wait() { co_await Loop().EndOfFrame(); }

    Tasks tasks;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
