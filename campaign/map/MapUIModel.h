#pragma once
#include <map>

#include "campaign/map/MapDrag.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/FirstLook.h"
#include "run/days/DayContent.h"
#include "shell/ModelBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

/// A place on the map, and the parts of the object that shows it.
struct MapUnit {
    const BG_Map* mapInfo = nullptr;
    Picture* Icon = nullptr;
    Picture* Type = nullptr;      ///< the pin; shown while something waits there
    Node* Board = nullptr;        ///< its name; none by the road
    Picture* Flag = nullptr;      ///< none by the road
    Picture* StageImg = nullptr;  ///< the building, or a ring on the ground
    Button* StageBtn = nullptr;
    Node* thisMapUnit = nullptr;
    Picture* Spot = nullptr;    ///< by the road only
    Picture* Shadow = nullptr;  ///< the light behind a building

    bool IsByTheRoad() const { return mapInfo->f_BuildingType() == BuildingType::VacantLand; }
    /// Touches go through a place where nothing waits, so that the map can be dragged by it.
    void SetTouchable(bool on) const { thisMapUnit->SetTouchRule(on ? Node::Listening : Node::Through); }
};

class MapUIModel : public ModelBase {
public:
    BG_Quest* SelectedQuest = nullptr;
    BG_EnemyGroup* enemyGroup = nullptr;
    BG_Map* MapInfo = nullptr;
    std::map<const BG_Map*, MapUnit> mapUnits;
    std::vector<MapUnit> allEventUnit;
    bool IsFirstInMap = true;
    Components::StageInfoComponent* StageInfos = nullptr;
    std::vector<Components::City> Buildings;
    std::vector<Node*> ActiveRole;    ///< enemies in the quest panel
    std::vector<Node*> InActiveRole;  ///< kept for the next quest
    Node* Camp = nullptr;
    bool mapInitCompleted = false;

    bool isQuestOpen = false;
    FirstLook QuestLook;
    QPointer<Node> Landscape;
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
