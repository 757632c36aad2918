#pragma once
#include "cards/face/SetCardData.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

/// One thing that was taken after a battle, as a card with a burst of light in the colour of its rarity.
class SetupAward : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* awardCard MEMBER awardCard)
    Q_PROPERTY(QQuickItem* particle MEMBER particle)

public:
    using Behaviour::Behaviour;
    void Inject(AddressableAssetPool& given) { addressableAssetPool = &given; }

    Task<> Setup(const BG_Skill& skill) { return Fill(skill, skill.f_Quality()); }
    Task<> Setup(const BG_Mates& mate) { return Fill(mate, mate.f_Role()->f_NpcQuality()); }
    Task<> Setup(const BG_HolyRelic& relic) { return Fill(relic, relic.f_Quality()); }
    /// Lets the light burst out, now.
    void SetParticle();

private:
    template <class Row>
    Task<> Fill(const Row& row, NpcQuality ofRow);
    Task<> Burst();

    QQuickItem* awardCard = nullptr;
    QQuickItem* particle = nullptr;
    AddressableAssetPool* addressableAssetPool = nullptr;
    NpcQuality quality = NpcQuality::Null;
    Tasks tasks;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
