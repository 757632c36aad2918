#pragma once
#include "campaign/camp/trader/StoreCardBtn.h"
#include "cards/face/SetCardData.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

/// One of the trader's places.
struct CardUnit {
    CardUnit(Node& slot, int index)
        : Self(&slot),
          Index(index),
          LockPanel(&slot.Get("Lock")),
          LockText(&slot.Get("Lock/Text")),
          CardFace(&slot.Get("Card")),
          Price(&slot.Get("Card/Display/Price")),
          PriceValue(&slot.Get<Text>("Card/Display/Price/Value")),
          NewCard(&slot.Get<Battlefield::Components::SetCardData>("Card/Display/NewCard")),
          Discount(&slot.Get("Card/Discount")),
          DiscountValue(&slot.Get<Text>("Card/Discount/Tag/Text")),
          CardMover(&slot.Get<Components::StoreCardBtn>("Card")),
          CardBtn(&slot.Get<Button>("Card")) {}

    Node* Self;
    int Index;
    Node* LockPanel;
    Node* LockText;
    Node* CardFace;
    Node* Price;
    Text* PriceValue;
    Battlefield::Components::SetCardData* NewCard;
    Node* Discount;
    Text* DiscountValue;
    Components::StoreCardBtn* CardMover;
    Button* CardBtn;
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
