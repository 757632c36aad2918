#pragma once
#include "battle/rules/relics/HolyRelicDataService.h"
#include "engine/trees/TreeTasks.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

using Project::Services::HolyRelicCountType;
using Project::Services::HolyRelicDataService;

/// What one run of a tree has at hand.
struct BattleTreeContext : TreeContext {
    Entity* role = nullptr;  ///< who acts; nothing outside battle
    HolyRelicDataService& data;
    BG_ActiveHolyRelic* relic = nullptr;  ///< whose tree it is, when it is a relic's

    BattleTreeContext(Entity* role, HolyRelicDataService& data, BG_ActiveHolyRelic* relic)
        : role(role), data(data), relic(relic) {}
};

/// A question. Some change counts when they are answered with yes, so each is asked once a run.
class Condition : public TreeTask {
public:
    bool Run(TreeContext& context) const final { return Holds(static_cast<BattleTreeContext&>(context)); }

protected:
    virtual bool Holds(BattleTreeContext& run) const = 0;
};

/// A deed. It spends one use of the relic whose tree it stands in, while there is one left.
class Action : public TreeTask {
public:
    bool Run(TreeContext& context) const final;
    virtual bool SpendsCharge() const { return true; }

protected:
    virtual void Act(BattleTreeContext& run) const = 0;
};

/// All that trees can be made of. Content names them by their classes.
const TreeTasks& BattleTreeTasks();

}  // namespace Tessaryn::Oathvane::Game::Battlefield
