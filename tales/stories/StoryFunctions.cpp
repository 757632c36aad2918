#include "cards/roles/RoleNames.h"
#include "engine/kernel/Random.h"
#include "run/Run.h"
#include "run/events/AlertEvents.h"
#include "run/events/StatusEvents.h"
#include "tables/BG_Mates.h"
#include "tables/NamedRows.h"
#include "tables/Texts.h"
#include "tales/stories/StorySystem.h"

// What the scripts in conversations can ask and do.

namespace Tessaryn::Oathvane::Game::Project::Systems {

namespace Run = Battlefield::Run;

void StorySystem::RegisterFunctions() {
    TalkScripts& scripts = book.Scripts();
    using Result = TalkScripts::Result;
    // Before the first story of the app there is no run to ask.
    const auto ask = [&](const char* name, Result otherwise, auto answer) {
        scripts.Register(QString::fromLatin1(name), [this, otherwise, answer](const QString&) -> Result {
            return forceData && !forceData->IsDeleted() ? Result(answer(*forceData)) : otherwise;
        });
    };
    ask("BeCloseToEngland", false, [](const BG_Stage& s) { return s.f_FranceForce() < s.f_EnglandForce(); });
    ask("BeCloseToFrance", false, [](const BG_Stage& s) { return s.f_EnglandForce() < s.f_FranceForce(); });
    ask("EnglandEqualFrance", false, [](const BG_Stage& s) { return s.f_EnglandForce() == s.f_FranceForce(); });
    ask("GetEnglandForce", 0.0, [](const BG_Stage& s) { return double(s.f_EnglandForce()); });
    ask("GetFranceForce", 0.0, [](const BG_Stage& s) { return double(s.f_FranceForce()); });
    ask("EliteChooseEngland", false, [](const BG_Stage& s) { return s.f_FavourCamp() == Camp::England; });
    ask("EliteChooseFranch", false, [](const BG_Stage& s) { return s.f_FavourCamp() == Camp::France; });

    const auto act = [&](const char* name, auto deed) {
        scripts.Register(QString::fromLatin1(name), [deed](const QString& argument) -> Result {
            deed(argument);
            return {};
        });
    };
    const auto choose = [](Camp side) { return [side](const QString&) { Run::Stage().f_ChooseCamp(side); }; };
    act("ChooseEngland", choose(Camp::England));
    act("ChooseFranch", choose(Camp::France));
    act("CampReturnNull", choose(Camp::Null));
    act("AddStoryAward", [this](const QString& award) { awardBGId = award; });
    act("AddOptionalAward", [this](const QString& award) { optionalAward = award; });

    const auto role = [](const QString& id) -> BG_Role& {
        BG_Role* found = BG_Role::GetEntity(BGId::Parse(id));
        if (!found) throw Fault(QStringLiteral("there is no role \"%1\"").arg(id));
        return *found;
    };
    act("AddVisitedNPC", [role](const QString& id) { Run::Player().f_VisitedNpc_Add(&role(id)); });
    act("RemoveVisitedNPC", [role](const QString& id) { Run::Player().f_VisitedNpc_Remove(&role(id)); });
    act("RemoveStoryMate", [this, role](const QString& id) { RemoveStoryMate(role(id)); });
    act("GetRandom", [&scripts](const QString&) {
        scripts.SetVariable(QStringLiteral("Random"), double(GeneralRandom().Range(0, 100)));
    });
}

void StorySystem::RemoveStoryMate(const BG_Role& role) {
    const auto mates = Run::Player().f_Mates();
    const auto leaving =
        std::find_if(mates.begin(), mates.end(), [&](const BG_Mates* mate) { return mate->f_Role() == &role; });
    if (leaving != mates.end()) (*leaving)->Delete();
    if (!mates.isEmpty()) events.Publish(Events::StatusEventClass{Events::StatusEvent::Update});
    events.Publish(Events::AlertEvents{Events::AlertType::Pop,
                                       FormatText(LanguageRows::MateLeft->LocalizedValue(), NameOf(role))});
}

}  // namespace Tessaryn::Oathvane::Game::Project::Systems
