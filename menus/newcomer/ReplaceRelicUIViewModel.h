#pragma once
#include "engine/motion/effects/EffectLife.h"
#include "menus/newcomer/ReplaceUIView.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

using ReplaceRelicUIModel = ReplaceModel;

class ReplaceRelicUIView : public ViewBase {
public:
    Part<Node> InfoNode{*this, "InfoNode"};
    Part<HintAnimate> TransientHint{*this, "BottomBg/TransientHint"};
    Part<Node> PermanentHint{*this, "BottomBg/PermanentHint"};
    Part<ShowDetail> DetailPanel{*this, "DetailPanel"};
    Part<Node> CardGo{*this, "DetailPanel/NewCard"};
    Part<Node> Center{*this, "Center"};
};

/// A plainer dialog for relics, which shows cards that others lay out. Nothing opens it.
class ReplaceRelicUIViewModel : public ViewModelBase<ReplaceRelicUIModel, ReplaceRelicUIView> {
public:
    ReplaceRelicUIViewModel(UIManager& uiManager, EventBus& events, AddressableAssetPool& pool)
        : ViewModelBase("ReplaceRelicUI", uiManager), events(events), pool(pool) {}

protected:
    void SetupModel(ReplaceRelicUIView& view, ReplaceRelicUIModel& model) override;
    void OnEnable(ReplaceRelicUIView& view, ReplaceRelicUIModel& model) override;
    void OnDisable(ReplaceRelicUIView& view, ReplaceRelicUIModel& model) override;

private:
    EventBus& events;
    AddressableAssetPool& pool;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
