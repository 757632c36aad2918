#pragma once
#include <map>

#include "battle/screens/dialogs/DiceCards.h"
#include "engine/canvas/widgets/Text.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

class DiceSelectModel : public ModelBase {
public:
    std::vector<Entity*> Dices;  ///< by position
    std::vector<Components::DiceCard*> AllDiceCard;
    UltimateType Ultimate = UltimateType::Null;
    std::vector<int> SelectedDice;  ///< positions, the oldest first
    std::map<int, Element> ReplaceElement;
    int MaxOptional = 0;
    bool IsAll = false;  ///< exactly that many must be chosen

    bool IsSelected(int position) const {
        return std::find(SelectedDice.begin(), SelectedDice.end(), position) != SelectedDice.end();
    }
    void Deselect(int position) {
        std::erase(SelectedDice, position);
        ReplaceElement.erase(position);
    }
};

class DiceSelectView : public ViewBase {
public:
    static constexpr int Options = 5;

    void InitWithView(Node& view) override;

    Part<Button> ConfirmBtn{*this, "ConfirmBtn"};
    Part<Node> Content{*this, "Content"};
    Part<Node> FaceShowPanel{*this, "FaceShow"};
    std::array<Node*, Options> FaceShow{};
    Part<Text> ShowOptional{*this, "ShowOptional/Value"};
};

/// Asks for dice: up to three that stay as they lie, or two that show another face.
class DiceSelectViewModel : public ViewModelBase<DiceSelectModel, DiceSelectView> {
public:
    DiceSelectViewModel(UIManager& uiManager, EventBus& events, AddressableAssetPool& pool)
        : ViewModelBase("DiceSelectUI", uiManager), events(events), pool(pool) {}

protected:
    void SetupModel(DiceSelectView& view, DiceSelectModel& model) override;
    void SetupEvents(DiceSelectView& view) override;

private:
    void ShowFaces(DiceSelectView& view, const Components::DiceComponent& die, int position) const;
    void OnShowPanel(DiceSelectView& view, DiceSelectModel& model, const Events::ShowReplaceDicePanel& event) const;
    void OnReplace(DiceSelectView& view, DiceSelectModel& model, const Events::ReplaceDice& event) const;
    void OnLock(DiceSelectView& view, DiceSelectModel& model, const Events::LockDice& event) const;
    void Confirm(DiceSelectView& view, const DiceSelectModel& model);
    static void ShowNumber(DiceSelectView& view, const DiceSelectModel& model);

    EventBus& events;
    AddressableAssetPool& pool;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
