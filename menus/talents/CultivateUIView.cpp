#include "menus/talents/CultivateUIView.h"

namespace Tessaryn::Oathvane::Game::Main::UI {

CultivateUIView::Balls CultivateUIView::BallsOf(Node& tree, const char* name, int count) {
    Balls balls;
    for (int slot = 0; slot < count; ++slot)
        balls.push_back(&tree.Get(QStringLiteral("%1 (%2)").arg(QLatin1String(name)).arg(slot)));
    return balls;
}

void CultivateUIView::InitWithView(Node& view) {
    ViewBase::InitWithView(view);
    BackBtn = &view.Get<Button>("BackBtn");
    MoneyText = &view.Get<Text>("medal/Money");
    CurrencyPanel = &view.Get("CurrencyPanel");
    CurrencyPanelBK = &view.Get<Button>("CurrencyPanel/clickBK");
    ExclusivePanel = &view.Get("ExclusivePanel");
    ExclusivePanelBK = &view.Get<Button>("ExclusivePanel/clickBK");
    CurrencyBtn = &view.Get<Button>("Catalogue/Currency");
    ExclusiveBtn = &view.Get<Button>("Catalogue/Exclusive");
    RoleHead = &view.Get("ExclusivePanel/RoleHeadView/Viewport/Content");
    ExclusiveTree = &view.Get("ExclusivePanel/tree");

    DetailInfo = &view.Get("DetailInfo");
    Hand = &view.Get("DetailInfo/hand");
    DetailBK = &view.Get<Picture>("DetailInfo/BK");
    EffectNow = &view.Get<Text>("DetailInfo/Effect1");
    LevelNow = &view.Get<Text>("DetailInfo/Level1");
    EffectNext = &view.Get<Text>("DetailInfo/Effect2");
    LevelNext = &view.Get<Text>("DetailInfo/Level2");
    UnlockBtn = &view.Get<Button>("DetailInfo/Unlock");
    NextCost = &view.Get<Text>("DetailInfo/Unlock/Text");
    TalentName = &view.Get<Text>("DetailInfo/Image/Text");

    constexpr int talents = 8;
    ExistenceTree = BallsOf(view.Get("CurrencyPanel/tree/existence"), "exi1", talents);
    BattleTree = BallsOf(view.Get("CurrencyPanel/tree/battle"), "bat1", talents);
    DevelopTree = BallsOf(view.Get("CurrencyPanel/tree/develop"), "dev1", talents);
}

}  // namespace Tessaryn::Oathvane::Game::Main::UI
