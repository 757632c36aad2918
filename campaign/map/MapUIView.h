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
    Part<Node> QuestPanel{*this, "Quest"};
    Part<Picture> TinyImage{*this, "Quest/BgTiny/TinyImg/BattleBG"};
    Part<Picture> QuestDifficulty{*this, "Quest/BgTiny/Difficulty"};
    Part<Text> BattleDesc{*this, "Quest/BgTiny/BattleDesc"};
    Part<Text> BattleName{*this, "Quest/BgTiny/BattleName"};
    Part<Text> EnemyCount{*this, "Quest/BgDetail/Detail/BgEnemy/EnemyIcon/Value"};
    Part<Picture> EnemyArrowL{*this, "Quest/BgDetail/Detail/BgEnemy/arrowL"};
    Part<Picture> EnemyArrowR{*this, "Quest/BgDetail/Detail/BgEnemy/arrowR"};
    Part<Node> EnemyGroup{*this, "Quest/BgDetail/Detail/BgEnemy/EnemyGroup"};
    Part<Node> EnemyContent{*this, "Quest/BgDetail/Detail/BgEnemy/EnemyGroup/Viewport/Content"};
    Part<ScrollArea> AwardGroup{*this, "Quest/BgDetail/Detail/BgAward/AwardGroup"};
    Part<Node> AwardContent{*this, "Quest/BgDetail/Detail/BgAward/AwardGroup/Viewport/Content"};
    Part<Picture> AwardArrowL{*this, "Quest/BgDetail/Detail/BgAward/arrowL"};
    Part<Picture> AwardArrowR{*this, "Quest/BgDetail/Detail/BgAward/arrowR"};
    Part<Node> Stage{*this, "Stage"};
    Part<Node> CampScrollbar{*this, "Camp/Scrollbar"};
    Part<Text> CampFranceValue{*this, "Camp/FranceForce/Value"};
    Part<Text> CampEnglandValue{*this, "Camp/EnglandForce/Value"};
    Part<Node> CampBar{*this, "Camp/RedBar"};
    Part<Node> Camp{*this, "Camp"};
    Part<Picture> CampFrance{*this, "Camp/France/Image"};
    Part<Picture> CampEngland{*this, "Camp/England/Image"};
    Part<Button> GotoBattleBtn{*this, "Quest/GotoBattle"};
    Part<Button> HideQuestBtn{*this, "Mask"};
    Part<Node> AwardSkill{*this, "Quest/BgDetail/Detail/BgAward/AwardGroup/Viewport/Content/Skill"};
    Part<Node> AwardPartner{*this, "Quest/BgDetail/Detail/BgAward/AwardGroup/Viewport/Content/Partner"};
    Part<Node> AwardCoin{*this, "Quest/BgDetail/Detail/BgAward/AwardGroup/Viewport/Content/Coin"};
    Part<Node> AwardMedal{*this, "Quest/BgDetail/Detail/BgAward/AwardGroup/Viewport/Content/Medal"};
    Part<Picture> QuestCamp{*this, "Quest/Image/QuestCamp"};
    Part<Components::MapDrag> Drag{*this, "Drag"};
    Part<Components::MapBubble> BubblePanel{*this, "Bubble"};
    Part<Node> Landscape{*this, "Quest/BgTiny/TinyImg/Landscape"};  ///< the ground on which one will fight
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
