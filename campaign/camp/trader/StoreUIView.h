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
    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        BackChoose = &view.Get<Button>("BackChoose");
        StoreParticle = &view.Get("BackChoose/StoreParticle");
        Decorate = &view.Get("BackChoose/Decorate");
        DecorateBtn = &view.Get<Button>("BackChoose/Decorate/Button");
        DecorateValue = &view.Get<Text>("BackChoose/Decorate/Button/Text");
        RefreshBtn = &view.Get<Button>("Control/RefreshBtn");
        RefreshValue = &view.Get<Text>("Control/RefreshBtn/Value");
        Content = &view.Get("Content");
    }

    Button* BackChoose = nullptr;  ///< lies over everything while a card is taken down
    Node* StoreParticle = nullptr;
    Node* Decorate = nullptr;
    Button* DecorateBtn = nullptr;
    Text* DecorateValue = nullptr;
    Button* RefreshBtn = nullptr;
    Text* RefreshValue = nullptr;
    Node* Content = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
