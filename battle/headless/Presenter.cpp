#include "battle/headless/Presenter.h"

#include "battle/rules/components/RoleComponents.h"
#include "battle/rules/events/Tell.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using namespace Events;
using Project::Events::StartStory;
using Systems::ChangeHp;

RolePictures::RolePictures(EventBus& events, FrameLoop& loop, Tasks& tasks, int framesOfAPicture)
    : AnimationBase(events), loop(loop), tasks(tasks), framesOfAPicture(framesOfAPicture) {
    subscriptions +=
        events.Subscribe<RoleAnimationEvents>([this](const RoleAnimationEvents& skill) { ShowSkill(skill); });
    subscriptions += events.Subscribe<BuffAnimationRequest>([this](const BuffAnimationRequest& request) {
        if (request.AnimationInfos.empty()) return request.OnAnimationFinishCallback();
        this->tasks.Run(PlayBuffs(request));
    });
}

void RolePictures::TakePlaces() {
    for (int position = 1; position <= Components::PredictionTable::Positions; ++position) {
        events.Publish(Systems::UpdateHpCallback{position, [](int) {}});
        events.Publish(BuffUICallback{position, [this](const BuffInfluence&) { events.Publish(CompleteBuffUI{}); }});
    }
}

void RolePictures::ShowSkill(const RoleAnimationEvents& skill) {
    if (skill.TargetRolePos.empty() || skill.TargetRolePos.front().empty()) return;
    const auto kept = std::make_shared<const RoleAnimationEvents>(skill);
    AddAnimation([this, kept] { tasks.Run(PlaySkill(kept)); }, "a skill");
}

Task<> RolePictures::PlaySkill(std::shared_ptr<const RoleAnimationEvents> kept) {
    co_await loop.Frames(framesOfAPicture);
    const RoleAnimationEvents& skill = *kept;
    auto heal = skill.LifeStolen.begin();
    for (std::size_t segment = 0; segment < skill.Results.size(); ++segment)
        for (std::size_t row = 0; row < skill.Results[segment].size(); ++row) {
            const int position = skill.TargetRolePos[segment][row];
            const Vector2 change = skill.Results[segment][row];
            Tell(events, ChangeHp{position, skill.LastHp[segment][row]});
            Tell(events, RoleHitEvents{position, static_cast<int>(change.x), static_cast<int>(change.y)});
            if (heal == skill.LifeStolen.end() || heal->Segment != static_cast<int>(segment) ||
                heal->Row != static_cast<int>(row))
                continue;
            Tell(events, RoleSuckBlood{heal->Healed, heal->LastHp});
            ++heal;
        }
    EndAnimation();
}

Task<> RolePictures::PlayBuffs(BuffAnimationRequest request) {
    co_await loop.Frames(framesOfAPicture);
    for (const auto& [position, steps] : request.AnimationInfos)
        for (const BuffAnimationUnit& step : steps)
            for (const Entity* role : step.EffectRoles)
                Tell(events, ChangeHp{role->Get<Components::AttrComponent>().Position, step.Value});
    request.OnAnimationFinishCallback();
}

Presenter::Presenter(EventBus& events, FrameLoop& loop, Tasks& tasks, Services::PlayerTurn& turn)
    : events(events), loop(loop), tasks(tasks), turn(turn) {
    subscriptions += events.Subscribe<StageBuilt>([this](const StageBuilt&) {
        if (roles) roles->TakePlaces();
        this->turn.Begin();
    });
    subscriptions += events.Subscribe<StartStory>([this](const StartStory& asked) {
        if (!asked.isHeard) this->events.Publish(StageActionEvent{Enums::StageActions::StoryFinish});
    });
    subscriptions += events.Subscribe<ShowReport>(
        [this](const ShowReport& report) { this->tasks.Run(PlayBanner(report.reportType)); });
}

void Presenter::ShowRoles(int framesOfAPicture) {
    framesOfABanner = framesOfAPicture;
    roles.emplace(events, loop, tasks, framesOfAPicture);
}

Task<> Presenter::PlayBanner(Enums::ReportType type) {
    co_await loop.Frames(framesOfABanner);
    events.Publish(ReportOverEvents{type});
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
