#include "run/days/StoryRules.h"

#include <map>

#include "run/Run.h"
#include "run/chance/RandomService.h"
#include "tables/BG_PreStoryList.h"
#include "tables/BG_Quest.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

using Battlefield::Services::RandomService;
namespace Run = Battlefield::Run;

namespace {

bool BelongsToDay(StoryTriggerPoint triggerPoint) {
    return triggerPoint == StoryTriggerPoint::InMap || triggerPoint == StoryTriggerPoint::InCamp;
}

QList<BG_Story*> StoriesOfDay(StoryTriggerPoint triggerPoint) {
    const int day = Run::BasicData().f_Date();
    return BG_Story::FindEntities(
        [&](const BG_Story& story) { return story.f_TriggerDay() == day && story.f_TriggerPoint() == triggerPoint; });
}

QList<BG_Story*> StoriesOfQuest(StoryTriggerPoint triggerPoint) {
    const BG_Quest* quest = Run::Stage().f_CurQuest();
    if (!quest) return {};
    switch (triggerPoint) {
        case StoryTriggerPoint::InBattle:
            return quest->f_StartBattleStory();
        case StoryTriggerPoint::OutBattle:
            return quest->f_EndBattleStory();
        default:
            return quest->f_ChooseQuestStory();
    }
}

/// One of its lists of stories has been told completely.
bool HasPrelude(const BG_Story& story, const QList<BG_Story*>& told) {
    const auto lists = story.f_PreStoryList();
    return std::any_of(lists.begin(), lists.end(), [&](const BG_PreStoryList* list) {
        const QList<BG_Story*> wanted = list->f_PreStory();
        return std::all_of(wanted.begin(), wanted.end(), [&](BG_Story* one) { return told.contains(one); });
    });
}

bool IsDue(const BG_Story& story, StoryTriggerPoint triggerPoint, const QList<BG_Story*>& told) {
    const bool asksForStories = !story.f_PreStoryList().isEmpty();
    if (asksForStories && !HasPrelude(story, told)) return false;
    const bool comesAgain = asksForStories && !BelongsToDay(triggerPoint);
    return comesAgain || !told.contains(const_cast<BG_Story*>(&story));
}

}  // namespace

std::deque<BG_Story*> StoryRules::GetStory(StoryTriggerPoint triggerPoint) const {
    const bool isTeaching = Run::System().f_TeachingEnable();
    const BG_Role* hero = Run::BasicData().f_MainRole();
    const QList<BG_Story*> told = Run::Player().f_PlayerSucceedStory();

    std::map<int, BG_Story*> due;
    for (BG_Story* story : BelongsToDay(triggerPoint) ? StoriesOfDay(triggerPoint) : StoriesOfQuest(triggerPoint)) {
        if (story->f_TriggerMainRole() != hero || story->f_IsTeaching() != isTeaching) continue;
        if (!IsDue(*story, triggerPoint, told)) continue;
        if (!due.emplace(story->f_StoryIndex(), story).second)
            LogError(story->f_name() + QStringLiteral("剧情的index出现重复"));
    }
    std::deque<BG_Story*> queue;
    for (const auto& [index, story] : due) queue.push_back(story);
    return queue;
}

void StoryRules::Over(BG_Story* story) {
    if (!story) throw Fault(QStringLiteral("Can not add a related entity, cause value is null"));
    Run::Player().f_PlayerSucceedStory_Add(story);
}

bool StoryRules::CanAddHolyRelic(const BG_OptionalAward& choice, const QList<OptionalAward>& drawn,
                                 QList<BG_HolyRelic*>& left) const {
    left.clear();
    if (choice.f_HolyRelicProbability() == 0) return false;
    for (BG_HolyRelic* relic : choice.f_HolyRelicPool()) {
        const bool isDrawn = std::any_of(drawn.begin(), drawn.end(),
                                         [&](const auto& one) { return one.template As<BG_HolyRelic>() == relic; });
        if (!isDrawn && !Run::HasRelic(relic)) left += relic;
    }
    return !left.isEmpty();
}

bool StoryRules::CanAddMate(const BG_OptionalAward& choice, const QList<OptionalAward>& drawn,
                            QList<BG_Role*>& left) const {
    left.clear();
    if (choice.f_RoleProbability() == 0) return false;
    for (BG_Role* role : choice.f_RolePool()) {
        const bool isDrawn = std::any_of(drawn.begin(), drawn.end(),
                                         [&](const auto& one) { return one.template As<BG_Role>() == role; });
        if (!isDrawn && !Run::IsMate(role)) left += role;
    }
    return !left.isEmpty();
}

QList<OptionalAward> StoryRules::GetOptionalResult(const BG_OptionalAward& choice) const {
    struct Kind {
        int weight;
        QList<OptionalAward> things;
    };
    const auto draw = [](qsizetype count) {
        return RandomService::GetRandomByType(RandomType::StoryAward, 0, int(count));
    };
    const auto of = [](const auto& rows) {
        QList<OptionalAward> things;
        for (auto* row : rows) things += OptionalAward{row};
        return things;
    };
    const QList<OptionalAward> cards = of(choice.f_SkillPool());
    QList<OptionalAward> drawn;
    while (drawn.size() < choice.f_AwardNum()) {
        QList<BG_HolyRelic*> relics;
        QList<BG_Role*> roles;
        std::vector<Kind> kinds;
        if (CanAddHolyRelic(choice, drawn, relics)) kinds.push_back({choice.f_HolyRelicProbability(), of(relics)});
        if (CanAddMate(choice, drawn, roles)) kinds.push_back({choice.f_RoleProbability(), of(roles)});
        if (choice.f_SkillProbability() != 0 && !cards.isEmpty()) kinds.push_back({choice.f_SkillProbability(), cards});

        int sum = 0;
        for (const Kind& kind : kinds) sum += kind.weight;
        const auto picked = std::find_if(kinds.begin(), kinds.end(), [&](const Kind& kind) {
            if (draw(sum) < kind.weight) return true;
            sum -= kind.weight;
            return false;
        });
        // Where nothing else is left, there are cards.
        const QList<OptionalAward>& things = picked != kinds.end() ? picked->things : cards;
        if (things.isEmpty()) break;
        drawn += things[draw(things.size())];
    }
    return drawn;
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
