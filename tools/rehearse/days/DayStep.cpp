#include "tools/rehearse/days/DayStep.h"

#include "run/Run.h"
#include "run/chance/RandomService.h"
#include "run/days/GameDataService.h"
#include "tables/BG_EventData.h"

namespace Tessaryn::Oathvane::Game {

using Battlefield::Services::RandomService;
using Project::Services::GameDataService;
using Project::Services::RandomEventService;
namespace Run = Battlefield::Run;

namespace {

QStringList Tell(const World::Components::StageInfoComponent& day) {
    QStringList lines;
    for (const auto& quest : day.QuestInfo)
        lines += QStringLiteral("quest %1 (level %2) at %3 against %4")
                     .arg(quest.Quest->f_name())
                     .arg(quest.Quest->f_QuestLevel())
                     .arg(quest.Map->f_name(), quest.Enemies ? quest.Enemies->f_name() : QStringLiteral("nobody"));
    for (const auto& event : day.EventInfo)
        lines += QStringLiteral("event %1 at %2").arg(event.Events->f_name(), event.Map->f_name());
    return lines;
}

/// That day of the run, made as if it had come. Nothing of it stays.
QStringList TellAnother(int number) {
    BG_BasicData& data = Run::BasicData();
    const int today = data.f_Date();
    const auto records = Run::Player().f_EventData();
    const IntList counts =
        records.isEmpty() || !records.first()->f_EventNumbers() ? IntList() : *records.first()->f_EventNumbers();
    data.f_Date(number);
    RandomService::UpdataDaySeeds(number);
    RandomEventService events;
    GameDataService generator(events);
    const auto* day = generator.GetQuestInfo();
    const QStringList lines = day ? Tell(*day) : QStringList();
    data.f_Date(today);
    if (!records.isEmpty()) records.first()->f_EventNumbers(counts);
    RandomService::UpdataDaySeeds(today);
    return lines;
}

}  // namespace

void AddDayStep(Rehearsal& rehearsal) {
    rehearsal.AddStep("day", [&rehearsal](const QStringList& words) {
        QStringList lines;
        if (!words.isEmpty())
            lines = TellAnother(words.first().toInt());
        else if (const auto* day = rehearsal.Get<GameDataService>().GetLatest())
            lines = Tell(*day);
        if (lines.isEmpty()) lines += QStringLiteral("nothing");
        for (const QString& line : lines) rehearsal.Print(line);
    });
}

}  // namespace Tessaryn::Oathvane::Game
