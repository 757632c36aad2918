#include "menus/newcomer/ReplacePanels.h"

#include "tables/BG_Player.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

SetCardData* ReplacePanel::TakeCard(std::size_t place, QQuickItem& list) {
    if (place == cards.size()) {
        Node* made = pool->TakeNow(QStringLiteral("NewCard.prefab"), &Node::Of(list));
        if (!made) return nullptr;
        cards.emplace_back(made);
    }
    cards[place]->SetActive(true);
    return &cards[place]->Get<SetCardData>({});
}

void ReplacePanel::HideFrom(std::size_t place) {
    for (; place < cards.size(); ++place) cards[place]->SetActive(false);
}

void ReplacePanel::Listen(SetCardData& card, ReplaceUIType type) {
    card.Object().Get("EventBoard").SetActive(false);
    card.Object().Get<Battlefield::Components::CardEvents>({}).OnClick = [this, &card, type] {
        events->Publish(Events::ReplaceEvents(Events::ReplaceEvent::ShowRoleDetail, &card.Object(), type));
    };
}

void ReplaceMate::SetupData(const BG_Mates& mate) {
    SetMate(Node::Of(*newMate).Get<SetCardData>({}), mate);
    std::size_t place = 0;
    for (const BG_Mates* one : BG_Player::GetEntity(0).f_Mates())
        if (SetCardData* card = TakeCard(place++, *mateList)) SetMate(*card, *one);
    HideFrom(place);
}

void ReplaceMate::SetMate(SetCardData& card, const BG_Mates& mate) {
    card.SetData(mate, *pool);
    card.Object().Get("RemoveBg").SetActive(false);
    card.ShowNPCMask();
    card.ShowInjury(true);
    card.ShowInTeam(mate.f_MatesStatus() == MatesStatus::GoToBattle);
    Listen(card, ReplaceUIType::ReplaceMate);
    // Guests have come for a reason of their own: nobody sends them away.
    if (mate.f_MatesType() == MatesType::NPC)
        card.Object().Get<Battlefield::Components::CardEvents>({}).OnClick = nullptr;
}

void ReplaceRelic::SetupRelic(const BG_HolyRelic& relic) {
    auto& newcomer = Node::Of(*newRelic).Get<SetCardData>({});
    newcomer.SetData(relic, *pool);
    Listen(newcomer, ReplaceUIType::ReplaceRelic);
    std::size_t place = 0;
    for (const BG_ActiveHolyRelic* one : BG_Player::GetEntity(0).f_ActiveHolyRelic())
        if (SetCardData* card = TakeCard(place++, *relicList)) {
            card->SetData(*one, *pool);
            Listen(*card, ReplaceUIType::ReplaceRelic);
        }
    HideFrom(place);
}

}  // namespace Tessaryn::Oathvane::Game::Project::Components
