#include "tools/rehearse/scenes/GainSteps.h"

#include "run/Run.h"
#include "run/events/RelicEvents.h"
#include "run/events/StatusEvents.h"
#include "run/team/ItemService.h"
#include "shell/SceneManager.h"
#include "shell/UIManager.h"
#include "shell/screens/Newcomer.h"
#include "tables/BG_ActiveHolyRelic.h"
#include "tables/BG_HolyRelic.h"

namespace Tessaryn::Oathvane::Game {

namespace {

template <class Row>
Row& RowOf(const QString& key) {
    if (Row* row = Row::GetEntityByName(key)) return *row;
    throw Fault(QStringLiteral("nothing is called ") + key);
}

template <class Row>
void AskWhoGoes(Rehearsal& rehearsal, Row& newcomer) {
    // Over a battle the bar comes with the question.
    if (rehearsal.Get<SceneManager>().ActiveScene() == u"Battle")
        rehearsal.Get<UIManager>().ShowUIWithUIStack(QStringLiteral("StatusUI"), UIManager::PermanentTop, nullptr,
                                                     nullptr, {false});
    AskForRoom(rehearsal.Get<UIManager>(), newcomer);
}

void GainMate(Rehearsal& rehearsal, BG_Role& role) {
    if (!rehearsal.Get<Project::Services::ItemService>().GetMateItem(role)) AskWhoGoes(rehearsal, role);
}

void GainRelic(Rehearsal& rehearsal, BG_HolyRelic& relic) {
    if (Battlefield::Run::Player().f_ActiveHolyRelic().size() < Battlefield::Run::BasicData().f_RelicLimit())
        rehearsal.Get<EventBus>().Publish(Project::Events::GetHolyRelicEvent{&relic});
    else
        AskWhoGoes(rehearsal, relic);
}

}  // namespace

void AddGainSteps(Rehearsal& rehearsal) {
    rehearsal.AddStep("gain", [&rehearsal](const QStringList& words) {
        const QString what = words.value(0), key = words.value(1);
        if (what == u"card")
            rehearsal.Get<Project::Services::ItemService>().GetSkillItem(RowOf<BG_Skill>(key));
        else if (what == u"mate")
            GainMate(rehearsal, RowOf<BG_Role>(key));
        else if (what == u"relic")
            GainRelic(rehearsal, RowOf<BG_HolyRelic>(key));
        else
            throw Fault("gain card, mate or relic, and its key");
        rehearsal.Get<EventBus>().Publish(Project::Events::StatusEventClass{});
    });
}

}  // namespace Tessaryn::Oathvane::Game
