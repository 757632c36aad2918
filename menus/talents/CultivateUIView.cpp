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
    constexpr int talents = 8;
    ExistenceTree = BallsOf(view.Get("CurrencyPanel/tree/existence"), "exi1", talents);
    BattleTree = BallsOf(view.Get("CurrencyPanel/tree/battle"), "bat1", talents);
    DevelopTree = BallsOf(view.Get("CurrencyPanel/tree/develop"), "dev1", talents);
}

}  // namespace Tessaryn::Oathvane::Game::Main::UI
