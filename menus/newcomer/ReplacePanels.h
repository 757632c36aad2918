#pragma once
#include "cards/face/SetCardData.h"
#include "menus/newcomer/ReplaceEvents.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

using Battlefield::Components::SetCardData;

/// Cards of those who are there, and the newcomer's beside them. A touched card tells by `ReplaceEvents`.
class ReplacePanel : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* transientHint MEMBER transientHint)

public:
    using Behaviour::Behaviour;

protected:
    void Use(EventBus& given, AddressableAssetPool& givenPool) {
        events = &given;
        pool = &givenPool;
    }
    /// The card at that place of the list, made when there is none yet.
    SetCardData* TakeCard(std::size_t place, QQuickItem& list);
    void HideFrom(std::size_t place);
    void Listen(SetCardData& card, ReplaceUIType type);

    AddressableAssetPool* pool = nullptr;

private:
    QQuickItem* transientHint = nullptr;
    EventBus* events = nullptr;
    std::vector<QPointer<Node>> cards;
};

/// Six mates, and a seventh who wants to come along.
class ReplaceMate : public ReplacePanel {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* mateList MEMBER mateList)
    Q_PROPERTY(QQuickItem* newMate MEMBER newMate)

public:
    using ReplacePanel::ReplacePanel;
    void Inject(EventBus& given, AddressableAssetPool& givenPool) { Use(given, givenPool); }
    void SetupData(const BG_Mates& mate);

private:
    void SetMate(SetCardData& card, const BG_Mates& mate);

    QQuickItem* mateList = nullptr;
    QQuickItem* newMate = nullptr;
};

/// Nine relics, and a tenth that was found.
class ReplaceRelic : public ReplacePanel {
    Q_OBJECT
    Q_PROPERTY(QQuickItem* relicList MEMBER relicList)
    Q_PROPERTY(QQuickItem* newRelic MEMBER newRelic)

public:
    using ReplacePanel::ReplacePanel;
    void Inject(EventBus& given, AddressableAssetPool& givenPool) { Use(given, givenPool); }
    void SetupRelic(const BG_HolyRelic& relic);

private:
    QQuickItem* relicList = nullptr;
    QQuickItem* newRelic = nullptr;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Components
