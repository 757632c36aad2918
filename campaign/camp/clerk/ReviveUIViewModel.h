#pragma once
#include "cards/lists/CardRows.h"
#include "cards/zoom/ShowDetail.h"
#include "run/camp/CampDeeds.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::World::UI {

class ReviveUIView : public ViewBase {
public:
    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        DetailPanel->Object().SetActive(false);
    }

    Part<Battlefield::Components::CardRows> Content{*this, "RoleList"};
    Part<Battlefield::Components::ShowDetail> DetailPanel{*this, "DetailPanel"};
    Part<Battlefield::Components::SetCardData> Risen{*this, "Risen"};  ///< who came back last
};

/// The tent of the fallen, where the clerk brings one back for money.
class ReviveUIViewModel : public ViewModelBase<EmptyModel, ReviveUIView> {
public:
    ReviveUIViewModel(UIManager& uiManager, EventBus& events, AddressableAssetPool& pool)
        : ViewModelBase("ReviveUI", uiManager), events(events), pool(pool) {}

protected:
    void OnEnable(ReviveUIView& view, EmptyModel& model) override;
    void OnDisable(ReviveUIView& view, EmptyModel& model) override;

private:
    void LoadRoles(ReviveUIView& view);
    void ShowMate(ReviveUIView& view, Battlefield::Components::SetCardData& card);
    void Revive(ReviveUIView& view, const BG_Mates* mate);

    EventBus& events;
    AddressableAssetPool& pool;
};

}  // namespace Tessaryn::Oathvane::Game::World::UI
