#include "battle/screens/rewards/SettlementViewModel.h"

#include "battle/rules/events/BattleEvents.h"
#include "cards/roles/RoleNames.h"
#include "run/Run.h"
#include "run/events/AlertEvents.h"
#include "run/events/StoryEvents.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"

namespace Tessaryn::Oathvane::Game::Battlefield::UI {

using Project::Events::AlertEvents;
using Project::Events::AlertType;

/// Tells who still lies in the camp from an earlier battle.
void SettlementViewModel::SetupModel(SettlementView&, EmptyModel&) {
    for (const BG_Mates* mate : Run::Player().f_Mates()) {
        if (mate->f_CurHP() != 0 || mate->f_MatesStatus() != MatesStatus::InCamp) continue;
        if (!mate->f_Role() || mate->f_Role()->f_NpcType() != NpcTypes::NPC) continue;
        events.Publish(AlertEvents{AlertType::Queue,
                                   FormatText(LanguageRows::NpcMateFallen->LocalizedValue(), NameOf(*mate->f_Role()))});
    }
}

void SettlementViewModel::SetupEvents(SettlementView& view) {
    ViewModelBase::SetupEvents(view);
    view.OverPanel->SetClick([this, &view] { Leave(view); });
    if (!std::exchange(isFirst, false)) return;
    dayAdvance.TakeBackTeam();
    view.SettlementPanel->SetupAward();
}

void SettlementViewModel::OnEnable(SettlementView& view, EmptyModel& model) {
    ViewModelBase::OnEnable(view, model);
    uiManager.RemovePermanentTopUI(QStringLiteral("StatusUI"));
}

void SettlementViewModel::Leave(SettlementView& view) {
    // A second press in the same frame must not bring a second day.
    view.OverPanel->SetClick(nullptr);
    view.SettlementPanel->Finish();
    // Whatever goes wrong there, the player gets on.
    Guarded("the end of a battle", [this] { dayAdvance.Commit(); });
    sceneManager.RemoveScene(QStringLiteral("Battle"));
    behaviorService.RemoveComboTree();
    uiManager.PressinSceneStack(
        QStringLiteral("World"), true,
        [&bus = events] { bus.Publish(Events::StageActionEvent{Enums::StageActions::Init}); },
        [&bus = events] { bus.Publish(Project::Events::StartStory{StoryTriggerPoint::InMap}); });
    dayAdvance.CulTalent();
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::UI
