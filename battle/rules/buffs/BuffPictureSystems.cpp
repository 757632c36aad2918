#include "battle/rules/buffs/BuffPictureSystems.h"

#include "battle/rules/components/BuffComponents.h"
#include "battle/rules/components/RoleComponents.h"
#include "battle/rules/events/Tell.h"
#include "tables/NamedRows.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Systems {

using namespace Events;

namespace {
int PositionOf(const Entity& role) {
    return role.Get<Components::AttrComponent>().Position;
}

/// With what the role holds now. A relic may have answered, or a blow have settled, what is told only afterwards. The
/// rope is only a sign, which nobody holds.
BuffInfluence AsTheyAre(BuffInfluence changes, const Entity& role) {
    const auto* held = role.Find<Components::BuffComponent>();
    for (qsizetype i = 0; i < changes.Buff.size(); ++i)
        if (changes.Buff[i] != &*BuffRows::OnOneRope)
            changes.NewLayer[i] = held ? held->AllBuffs.Layers(*changes.Buff[i]) : 0;
    return changes;
}
}  // namespace

void BuffUISystem::StartSystem() {
    subscriptions += events.Subscribe<BuffUICallback>([this](const BuffUICallback& widget) {
        auto& callback = buffRefreshCallbacks.at(widget.Position);
        if (callback) throw Fault(QStringLiteral("two bars of buffs at position %1").arg(widget.Position));
        callback = widget.CallBack;
        if (!changes)
            changes = events.Subscribe<BuffUIInfo>([this](const BuffUIInfo& info) {
                for (const InfluencePtr& influence : info.Influences) Queue(*influence);
            });
    });
    subscriptions += events.Subscribe<CompleteBuffUI>([this](const CompleteBuffUI&) { CompleteOne(); });
}

void BuffUISystem::Queue(const Influence& influence) {
    const bool isAboutBuffs = influence.Type == InfluenceType::Buff || influence.Type == InfluenceType::Purify ||
                              influence.Type == InfluenceType::Dispel;
    if (influence.BuffInfluences.empty()) {
        if (isAboutBuffs && !influence.Roles.empty()) LogError(QStringLiteral("发了一行空数据"));
        return;
    }
    Bars bars;
    for (int i = 0; i < influence.Roles.size() && i < influence.BuffInfluences.size(); ++i) {
        const BuffInfluence& changes = influence.BuffInfluences[i];
        if (changes.IsEmpty()) continue;
        const int position = PositionOf(*influence.Roles[i]);
        // A role may wait off the field, where it has no widget.
        if (!buffRefreshCallbacks.at(position)) continue;
        // Whom it concerns twice changes twice.
        if (bars.contains(position)) Add(std::exchange(bars, {}));
        bars[position] = AsTheyAre(changes, *influence.Roles[i]);
    }
    Add(std::move(bars));
}

void BuffUISystem::Add(Bars bars) {
    if (!bars.empty()) AddAnimation([this, bars = std::move(bars)] { Show(bars); }, "bars of buffs");
}

void BuffUISystem::Show(const Bars& bars) {
    changing = bars.size();
    for (const auto& [position, changes] : bars)
        if (!Attempt([] { return QStringLiteral("a bar of buffs"); },
                     [&] { buffRefreshCallbacks[std::size_t(position)](changes); }))
            CompleteOne();
}

void BuffUISystem::CompleteOne() {
    if (changing > 0 && --changing == 0) EndAnimation();
}

void BuffAnimationSystem::StartSystem() {
    subscriptions += events.Subscribe<BuffAnimationInfo>([this](const BuffAnimationInfo& info) { Queue(info); });
}

void BuffAnimationSystem::Queue(const BuffAnimationInfo& info) {
    std::map<int, std::deque<BuffAnimationUnit>> batch;
    for (const BuffAnimationUnit& unit : info.AllInfos)
        if (unit.BuffRoles) batch[PositionOf(*unit.BuffRoles)].push_back(unit);
    if (batch.empty()) return;
    AddAnimation(
        [this, batch] {
            events.Publish(BuffAnimationRequest{batch, [this] { EndAnimation(); }});
        },
        "what buffs did");
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Systems
