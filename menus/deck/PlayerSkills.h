#pragma once
#include "cards/lists/CardRows.h"
#include "cards/zoom/ShowDetail.h"
#include "engine/kernel/EventBus.h"
#include "run/events/ScreenArguments.h"
#include "run/profile/CultivateService.h"

namespace Tessaryn::Oathvane::Game::Project::Components {

using Battlefield::Components::SetCardData;

/// The cards of the run's deck. A touched one is looked at closely; while cards are being forgotten, it can be removed
/// there.
class PlayerSkills : public Behaviour {
    Q_OBJECT
    Q_PROPERTY(QQuickText* skillNumber MEMBER SkillNumber)
    Q_PROPERTY(QQuickItem* detailPanel MEMBER DetailPanel)
    Q_PROPERTY(QQuickItem* bottomHint MEMBER BottomHint)
    Q_PROPERTY(QQuickText* bottomHintText MEMBER BottomHintText)
    Q_PROPERTY(QQuickItem* bottomHintImage1 MEMBER BottomHintImage1)
    Q_PROPERTY(QQuickItem* bottomHintImage2 MEMBER BottomHintImage2)
    Q_PROPERTY(QQuickItem* burning MEMBER burning)  ///< a card on its way into the fire
    Q_PROPERTY(QQuickItem* fire MEMBER fire)

public:
    using Behaviour::Behaviour;
    void Inject(AddressableAssetPool& givenPool, EventBus& givenEvents, Tweens& givenTweens,
                Services::CultivateService& givenService) {
        pool = &givenPool;
        events = &givenEvents;
        tweens = &givenTweens;
        cultivateService = &givenService;
    }

    void SetupData(QList<BG_Skill*> list, Enums::SkillUIType type);
    void CloseDetail();
    /// What the next removal costs; 0 for a free one.
    int Price() const;
    /// Told after each removal.
    std::function<void()> OnRemoved;

    /// A hint at the foot of the deck: it stays for a second and fades.
    Q_INVOKABLE void BottomHintAnimate();

protected:
    void Created() override;

private:
    Battlefield::Components::ShowDetail& Detail() const;
    void ShowDetail(SetCardData& card, int place);
    void Destroy(int place);
    void Burn(const BG_Skill& skill);

    QQuickText* SkillNumber = nullptr;
    QQuickItem* DetailPanel = nullptr;
    QQuickItem* BottomHint = nullptr;
    QQuickText* BottomHintText = nullptr;
    QQuickItem* BottomHintImage1 = nullptr;
    QQuickItem* BottomHintImage2 = nullptr;
    QQuickItem* burning = nullptr;
    QQuickItem* fire = nullptr;

    AddressableAssetPool* pool = nullptr;
    EventBus* events = nullptr;
    Tweens* tweens = nullptr;
    Services::CultivateService* cultivateService = nullptr;

    QList<BG_Skill*> shown;  ///< nothing where a card was removed: the gap stays until the next sort
    Enums::SkillUIType mode = Enums::SkillUIType::Show;
    Sequence hint;
};

}  // namespace Tessaryn::Oathvane::Game::Project::Components
