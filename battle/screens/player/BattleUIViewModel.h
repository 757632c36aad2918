#pragma once
#include "battle/rules/dice/DiceService.h"
#include "battle/rules/player/CardPlayService.h"
#include "battle/rules/player/PlayerTurn.h"
#include "battle/screens/player/BattleUIView.h"
#include "shell/ViewModelBase.h"
#include "tales/lessons/TeachingService.h"
#include "tales/stories/StoryService.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

/// The player's half of the battle. The rules decide; here the player acts, and sees what there is to act with.
class BattleUIViewModel : public ViewModelBase<BattleUIModel, BattleUIView>, private Components::CardTable {
public:
    BattleUIViewModel(UIManager& uiManager, EventBus& events, AddressableAssetPool& pool, Services::PlayerTurn& turn,
                      Services::RoleService& roleService, Services::HandCardService& handCardService,
                      Services::CardPlayService& cardPlayService, Services::UltimateService& ultimateService,
                      Project::Services::DiceService& diceService, Services::RageGauge& gauge,
                      Project::Services::TeachingService& teachingService,
                      Project::Services::StoryService& storyService, FrameLoop& loop)
        : ViewModelBase("BattleUI", uiManager),
          events(events),
          pool(pool),
          turn(turn),
          roleService(roleService),
          handCardService(handCardService),
          cardPlayService(cardPlayService),
          ultimateService(ultimateService),
          diceService(diceService),
          gauge(gauge),
          teachingService(teachingService),
          storyService(storyService),
          loop(loop) {}

protected:
    void SetupModel(BattleUIView& view, BattleUIModel& model) override;
    void SetupEvents(BattleUIView& view) override;
    void OnEnable(BattleUIView& view, BattleUIModel& model) override;

private:
    void Announce(Enums::ReportType type);

    // ---- what there is to act with
    void ShowPiles();
    void ShowEnergy();
    void SetButtons(bool on);
    void OnBattleUIEvent(Enums::BattleUIEvent event);
    void OpenPile(const BattleUIView::Pile& pile, const Services::CardList& cards);

    // ---- a card is held, aimed and played
    void ShowPlayArea(bool on) override;
    void CloseArrow() override;
    void Choose(Components::HandCard& card) override;
    void LayBack() override;
    QPointF StartOfArrow() const;
    void Arm();
    void Release(Node* target);
    bool Play(Node* target);
    /// A lesson asked for a card: the next one waits until the card has been seen.
    Task<> ShowTeaching();

    void ReleaseUltimate();
    void EndTurn();
    void LeaveBattle(const Events::BattleEnds& end);

    EventBus& events;
    AddressableAssetPool& pool;
    Services::PlayerTurn& turn;
    Services::RoleService& roleService;
    Services::HandCardService& handCardService;
    Services::CardPlayService& cardPlayService;
    Services::UltimateService& ultimateService;
    Project::Services::DiceService& diceService;
    Services::RageGauge& gauge;
    Project::Services::TeachingService& teachingService;
    Project::Services::StoryService& storyService;
    FrameLoop& loop;

    BattleUIView* view = nullptr;
    BattleUIModel* model = nullptr;
    bool hasBegun = false;
    std::shared_ptr<bool> isThere = std::make_shared<bool>(true);
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
