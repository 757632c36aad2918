#include <algorithm>

#include "run/days/Departure.h"
#include "tools/simulate/runs/Day.h"

namespace Tessaryn::Oathvane::Game::Runs {

/// Takes the easiest.
void ChooseQuest(Day& day) {
    if (day.IsOver()) return;
    const auto& quests = day.offered->QuestInfo;
    day.quest = *std::min_element(quests.begin(), quests.end(), [](const auto& a, const auto& b) {
        return a.Quest->f_QuestLevel() < b.Quest->f_QuestLevel();
    });
    if (!day.quest->Enemies) throw Fault(QStringLiteral("the quest has no enemies: ") + day.quest->Quest->Name());

    day.likeness.Meet(*day.quest->Quest);
    World::SetOut(*day.quest, [&day] { HearStories(day, StoryTriggerPoint::InQuestChoose); });
}

}  // namespace Tessaryn::Oathvane::Game::Runs
