#include "campaign/map/MapUIView.h"

namespace Tessaryn::Oathvane::Game::World::UI {

void MapUIView::InitWithView(Node& view) {
    ViewBase::InitWithView(view);
    const auto find = [&view](auto*& part, const char* path) {
        part = &view.Get<std::remove_reference_t<decltype(*part)>>(QLatin1String(path));
    };
    find(QuestPanel, "Quest");
    find(TinyImage, "Quest/BgTiny/TinyImg/BattleBG");
    find(Landscape, "Quest/BgTiny/TinyImg/Landscape");
    find(QuestDifficulty, "Quest/BgTiny/Difficulty");
    find(BattleDesc, "Quest/BgTiny/BattleDesc");
    find(BattleName, "Quest/BgTiny/BattleName");
    find(EnemyCount, "Quest/BgDetail/Detail/BgEnemy/EnemyIcon/Value");
    find(EnemyArrowL, "Quest/BgDetail/Detail/BgEnemy/arrowL");
    find(EnemyArrowR, "Quest/BgDetail/Detail/BgEnemy/arrowR");
    find(EnemyGroup, "Quest/BgDetail/Detail/BgEnemy/EnemyGroup");
    find(EnemyContent, "Quest/BgDetail/Detail/BgEnemy/EnemyGroup/Viewport/Content");
    find(AwardGroup, "Quest/BgDetail/Detail/BgAward/AwardGroup");
    find(AwardContent, "Quest/BgDetail/Detail/BgAward/AwardGroup/Viewport/Content");
    find(AwardArrowL, "Quest/BgDetail/Detail/BgAward/arrowL");
    find(AwardArrowR, "Quest/BgDetail/Detail/BgAward/arrowR");
    find(Stage, "Stage");
    find(CampScrollbar, "Camp/Scrollbar");
    find(CampFranceValue, "Camp/FranceForce/Value");
    find(CampEnglandValue, "Camp/EnglandForce/Value");
    find(CampBar, "Camp/RedBar");
    find(Camp, "Camp");
    find(CampFrance, "Camp/France/Image");
    find(CampEngland, "Camp/England/Image");
    find(GotoBattleBtn, "Quest/GotoBattle");
    find(HideQuestBtn, "Mask");
    find(AwardSkill, "Quest/BgDetail/Detail/BgAward/AwardGroup/Viewport/Content/Skill");
    find(AwardPartner, "Quest/BgDetail/Detail/BgAward/AwardGroup/Viewport/Content/Partner");
    find(AwardCoin, "Quest/BgDetail/Detail/BgAward/AwardGroup/Viewport/Content/Coin");
    find(AwardMedal, "Quest/BgDetail/Detail/BgAward/AwardGroup/Viewport/Content/Medal");
    find(QuestCamp, "Quest/Image/QuestCamp");
    find(Drag, "Drag");
    find(BubblePanel, "Bubble");
}

}  // namespace Tessaryn::Oathvane::Game::World::UI
