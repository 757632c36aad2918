#pragma once
#include "menus/deck/SkillDetailUIView.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

/// The run's deck, sorted by cost or by rarity. Opened by the drillmaster, cards can be forgotten there.
class SkillDetailUIViewModel : public ViewModelBase<SkillDetailUIModel, SkillDetailUIView> {
public:
    SkillDetailUIViewModel(UIManager& uiManager, EventBus& events, AddressableAssetPool& pool)
        : ViewModelBase("SkillDetailUI", uiManager), events(events), pool(pool) {}

    /// Plays the hint at the foot of the deck.
    void BottomHint();

protected:
    void SetupModel(SkillDetailUIView& view, SkillDetailUIModel& model) override;
    void OnEnable(SkillDetailUIView& view, SkillDetailUIModel& model) override;
    void OnDisable(SkillDetailUIView& view, SkillDetailUIModel& model) override;

private:
    void SortByCost(SkillDetailUIView& view, SkillDetailUIModel& model);
    void SortByRarity(SkillDetailUIView& view, SkillDetailUIModel& model);
    template <class Key>
    void Sort(SkillDetailUIView& view, SkillDetailUIModel& model, bool& isDescending, const Key& key);
    void ShowOrder(Button& used, Button& other, Picture& arrow, bool isDescending);
    void ShowPrice(SkillDetailUIView& view);

    EventBus& events;
    AddressableAssetPool& pool;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
