#pragma once
#include "cards/lists/CardRows.h"
#include "cards/zoom/ShowDetail.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/kernel/EventBus.h"
#include "shell/ViewModelBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

class HolyRelicUIView : public ViewBase {
public:
    Part<Battlefield::Components::CardRows> RelicList{*this, "relicList"};
    Part<Text> NullText{*this, "nullText"};  ///< there is none yet
    Part<Text> LongCheck{*this, "Text"};     ///< what to do with them
    Part<Battlefield::Components::ShowDetail> DetailPanel{*this, "DetailPanel"};
};

/// "HolyRelic": the relics of the run as cards. A touched one is looked at closely.
class HolyRelicUIViewModel : public ViewModelBase<EmptyModel, HolyRelicUIView> {
public:
    HolyRelicUIViewModel(UIManager& uiManager, EventBus& events, FrameLoop& loop, Tweens& tweens,
                         AddressableAssetPool& pool)
        : ViewModelBase("HolyRelic", uiManager), events(events), loop(loop), tweens(tweens), pool(pool) {}

protected:
    void SetupModel(HolyRelicUIView& view, EmptyModel& model) override;
    void OnEnable(HolyRelicUIView& view, EmptyModel& model) override;
    void OnDisable(HolyRelicUIView& view, EmptyModel& model) override;

private:
    void ShowRelics(HolyRelicUIView& view);
    /// Out of the smoke, one after the other.
    void RiseFromSmoke(Node& card, int place);

    EventBus& events;
    FrameLoop& loop;
    Tweens& tweens;
    AddressableAssetPool& pool;
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
