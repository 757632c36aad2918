#pragma once
#include "campaign/camp/trader/StoreCardBtn.h"
#include "cards/face/SetCardData.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

/// One of the trader's places.
struct CardUnit {
    CardUnit(Node& slot, int index) : Self(&slot), Index(index) {}

    Node* Self;
    int Index;
    Node* LockPanel = &Self->Get("Lock");
    Node* LockText = &Self->Get("Lock/Text");
    Node* CardFace = &Self->Get("Card");
    Node* Price = &Self->Get("Card/Display/Price");
    Text* PriceValue = &Self->Get<Text>("Card/Display/Price/Value");
    Battlefield::Components::SetCardData* NewCard =
        &Self->Get<Battlefield::Components::SetCardData>("Card/Display/NewCard");
    Node* Discount = &Self->Get("Card/Discount");
    Text* DiscountValue = &Self->Get<Text>("Card/Discount/Tag/Text");
    Components::StoreCardBtn* CardMover = &Self->Get<Components::StoreCardBtn>("Card");
    Button* CardBtn = &Self->Get<Button>("Card");
};

class StoreUIView : public ViewBase {
public:
    Part<Button> BackChoose{*this, "BackChoose"};  ///< lies over everything while a card is taken down
    Part<Node> StoreParticle{*this, "BackChoose/StoreParticle"};
    Part<Node> Decorate{*this, "BackChoose/Decorate"};
    Part<Button> DecorateBtn{*this, "BackChoose/Decorate/Button"};
    Part<Text> DecorateValue{*this, "BackChoose/Decorate/Button/Text"};
    Part<Button> RefreshBtn{*this, "Control/RefreshBtn"};
    Part<Text> RefreshValue{*this, "Control/RefreshBtn/Value"};
    Part<Node> Content{*this, "Content"};
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
