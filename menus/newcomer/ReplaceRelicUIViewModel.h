#pragma once
#include "engine/motion/effects/EffectLife.h"
#include "menus/newcomer/ReplaceUIView.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

using ReplaceRelicUIModel = ReplaceModel;

class ReplaceRelicUIView : public ViewBase {
public:
    void InitWithView(Node& view) override {
        ViewBase::InitWithView(view);
        InfoNode = &view.Get("InfoNode");
        TransientHint = &view.Get<HintAnimate>("BottomBg/TransientHint");
        PermanentHint = &view.Get("BottomBg/PermanentHint");
        DetailPanel = &view.Get<ShowDetail>("DetailPanel");
        CardGo = &view.Get("DetailPanel/NewCard");
        Center = &view.Get("Center");
    }

    Node* InfoNode = nullptr;
    HintAnimate* TransientHint = nullptr;
    Node* PermanentHint = nullptr;
    ShowDetail* DetailPanel = nullptr;
    Node* CardGo = nullptr;
    Node* Center = nullptr;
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
