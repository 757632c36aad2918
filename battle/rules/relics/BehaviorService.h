#pragma once
#include <array>
#include <memory>
#include <vector>

#include "battle/rules/relics/HolyRelicDataService.h"
#include "battle/rules/trees/BattleTrees.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Whose a tree is, which decides when it runs and how long it stays.
enum class TreeKind {
    Combo,    ///< of a mate: runs whoever reaches its moment
    Relic,    ///< runs for its role only, and only while the relic is not used up
    Ability,  ///< of a card that was played: runs for its role only, until the battle is over
};

/// The trees that wait for a moment of the battle, and the way to run one at once. Trees are known by their
/// addresses. They load inside the call.
class BehaviorService {
public:
    BehaviorService(BattleTrees& trees, HolyRelicDataService& holyRelicDataService)
        : trees(trees), holyRelicDataService(holyRelicDataService) {}

    /// From the next such moment on the tree acts for the role. Without a role it acts at moments without one.
    void AddBehaviorTree(const QString& treeName, Entity* role, TimePoints timePoint, TreeKind kind);
    /// Runs a tree once, now.
    void RunBehaviorTree(const QString& treeName, Entity* role);
    /// Runs all that wait for this moment, in the order in which they came.
    void RunTimePoint(TimePoints timePoint, Entity* role);

    /// The battle's reward has been taken: only relics stay.
    void RemoveComboTree();
    /// The roles of a battle go: with them all trees that act for them.
    void RemoveRoleTrees();
    void RemoveTree(TimePoints timePoint, const QString& treeName);
    /// A saved run goes on: its relics that act outside battles wait for their moments again.
    void TakeUpRelics();
    void ClearData();

private:
    using TreePtr = std::shared_ptr<const Tree>;
    struct Registered {
        TreePtr tree;
        Entity* role;
        TreeKind kind;
    };
    TreePtr Load(const QString& treeName);
    void Run(const Tree& tree, Entity* role, BG_ActiveHolyRelic* relic);
    template <class Test>
    void Remove(const Test& goes);

    BattleTrees& trees;
    HolyRelicDataService& holyRelicDataService;
    std::array<std::vector<Registered>, static_cast<std::size_t>(TimePoints::Null) + 1> registered;
    std::vector<std::pair<const Tree*, Entity*>> running;  // a run within a run comes last
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
