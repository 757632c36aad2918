#include "battle/screens/player/BattleUIView.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

using namespace Components;

void BattleUIView::InitWithView(Node& view) {
    ViewBase::InitWithView(view);
    const Node& panel = *PlayerControlPanel;
    const auto pile = [&](const QString& button, const QString& back) {
        return Pile{&panel.Get<Button>(button), &panel.Get<Text>(button + "/Num"), &CardsLayout->Get(back),
                    &CardsLayout->Get<Button>(back + "/ReturnBtn"), &CardsLayout->Get<Text>(back + "/ReturnBtn/Num")};
    };
    DrawCards = pile("DarwCardsBtn", "ReturnDraw");
    DisCards = pile("DisCardsBtn", "ReturnDis");
    ConsumeCards = pile("ConsumeCardsBtn", "ReturnConsume");
    view.Get("BattleMainPanel").BringToFront();

    const auto inScene = [](const char* path) -> Node& {
        if (Node* found = Canvas::Current().Find(QLatin1String(path))) return *found;
        throw Fault(QStringLiteral("the battle's scene has no ") + QLatin1String(path));
    };
    Finger = &inScene("FingerDragger").Get<FingerDrag>({});
    Won = &inScene("Outcome/Won");
    Lost = &inScene("Outcome/Lost");
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
