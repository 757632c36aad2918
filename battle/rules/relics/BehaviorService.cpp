#include "battle/rules/relics/BehaviorService.h"

#include <QVarLengthArray>
#include <algorithm>

#include "tables/BG_HolyRelic.h"
#include "tables/BG_Player.h"

namespace Tessaryn::Oathvane::Game::Project::Services {
namespace {

struct RelicOfTree {
    bool isHeld = false;
    BG_ActiveHolyRelic* usable = nullptr;  ///< the last one that is not used up
};

RelicOfTree FindRelic(const QString& treeName) {
    RelicOfTree found;
    if (BG_Player::CountEntities() == 0) return found;
    const BG_Player& run = BG_Player::GetEntity(0);
    for (int i = 0; BG_ActiveHolyRelic* relic = run.f_ActiveHolyRelic(i); ++i) {
        if (!relic->f_Relic() || relic->f_Relic()->f_TreeName() != treeName) continue;
        found.isHeld = true;
        if (relic->f_Layer() != 0) found.usable = relic;
    }
    return found;
}

}  // namespace

BehaviorService::TreePtr BehaviorService::Load(const QString& treeName) {
    if (treeName.isEmpty()) LogError(QStringLiteral("行为树名称为空！"));
    return trees.Take(treeName);
}

void BehaviorService::AddBehaviorTree(const QString& treeName, Entity* role, TimePoints timePoint, TreeKind kind) {
    if (auto tree = Load(treeName)) registered.at(std::size_t(timePoint)).push_back({std::move(tree), role, kind});
}

void BehaviorService::RunBehaviorTree(const QString& treeName, Entity* role) {
    if (const auto tree = Load(treeName)) Run(*tree, role, nullptr);
}

void BehaviorService::RunTimePoint(TimePoints timePoint, Entity* role) {
    const auto& waiting = registered.at(std::size_t(timePoint));
    if (waiting.empty()) return;
    // Trees may bring further ones, which act from the next time on.
    QVarLengthArray<Registered, 8> acting;
    for (const Registered& one : waiting)
        if (one.kind == TreeKind::Combo || one.role == role) acting.push_back(one);
    for (const auto& [tree, itsRole, kind] : acting) {
        const RelicOfTree relic = kind == TreeKind::Relic ? FindRelic(tree->Address()) : RelicOfTree();
        if (!relic.isHeld || relic.usable) Run(*tree, itsRole, relic.usable);
    }
}

void BehaviorService::Run(const Tree& tree, Entity* role, BG_ActiveHolyRelic* relic) {
    const std::pair run(&tree, role);
    if (std::find(running.begin(), running.end(), run) != running.end()) return;
    running.push_back(run);
    BG_ActiveHolyRelic* const outer = std::exchange(holyRelicDataService.RunningHolyRelic, relic);

    Battlefield::BattleTreeContext context(role, holyRelicDataService, relic);
    Guarded("running a tree", [&] { tree.Run(context); });

    holyRelicDataService.RunningHolyRelic = outer;
    running.pop_back();
}

template <class Test>
void BehaviorService::Remove(const Test& goes) {
    for (auto& waiting : registered) std::erase_if(waiting, goes);
}

void BehaviorService::RemoveComboTree() {
    Remove([](const Registered& one) { return one.kind != TreeKind::Relic; });
}

void BehaviorService::RemoveRoleTrees() {
    Remove([](const Registered& one) { return one.role != nullptr; });
}

void BehaviorService::RemoveTree(TimePoints timePoint, const QString& treeName) {
    auto& waiting = registered.at(std::size_t(timePoint));
    std::erase_if(waiting, [&](const Registered& one) { return one.tree->Address() == treeName; });
}

void BehaviorService::TakeUpRelics() {
    for (const BG_ActiveHolyRelic* held : BG_Player::GetEntity(0).f_ActiveHolyRelic())
        if (const BG_HolyRelic* relic = held->f_Relic(); relic && relic->f_TargetType() == ActionTargetType::Null)
            AddBehaviorTree(relic->f_TreeName(), nullptr, relic->f_TreeRunTimepoint(), TreeKind::Relic);
}

void BehaviorService::ClearData() {
    Remove([](const Registered&) { return true; });
}

}  // namespace Tessaryn::Oathvane::Game::Project::Services
