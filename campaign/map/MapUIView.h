#pragma once
#include "campaign/map/MapBubble.h"
#include "campaign/map/MapDrag.h"
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Lists.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

class MapUIView : public ViewBase {
public:
    void InitWithView(Node& view) override;

    Node* QuestPanel = nullptr;
    Picture* TinyImage = nullptr;
    Picture* QuestDifficulty = nullptr;
    Text* BattleDesc = nullptr;
    Text* BattleName = nullptr;
    Text* EnemyCount = nullptr;
    Picture* EnemyArrowL = nullptr;
    Picture* EnemyArrowR = nullptr;
    Node* EnemyGroup = nullptr;
    Node* EnemyContent = nullptr;
    ScrollArea* AwardGroup = nullptr;
    Node* AwardContent = nullptr;
    Picture* AwardArrowL = nullptr;
    Picture* AwardArrowR = nullptr;
    Node* Stage = nullptr;
    Node* CampScrollbar = nullptr;
    Text* CampFranceValue = nullptr;
    Text* CampEnglandValue = nullptr;
    Node* CampBar = nullptr;
    Node* Camp = nullptr;
    Picture* CampFrance = nullptr;
    Picture* CampEngland = nullptr;
    Button* GotoBattleBtn = nullptr;
    Button* HideQuestBtn = nullptr;
    Node* AwardSkill = nullptr;
    Node* AwardPartner = nullptr;
    Node* AwardCoin = nullptr;
    Node* AwardMedal = nullptr;
    Picture* QuestCamp = nullptr;
    Components::MapDrag* Drag = nullptr;
    Components::MapBubble* BubblePanel = nullptr;
    Node* Landscape = nullptr;  ///< the ground on which one will fight
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
