#pragma once
#include "run/profile/CultivateService.h"
#include "tables/BG_Mates.h"
#include "tables/BG_PlayerDice.h"
#include "tables/BG_Skill.h"

namespace Tessaryn::Oathvane::Game::Project::Services {

/// Gives the running run cards and mates, wherever it gains them.
class ItemService {
public:
    explicit ItemService(CultivateService& cultivateService) : cultivateService(cultivateService) {}

    bool GetSkillItem(BG_Skill& skill);
    bool GetDiceItem(BG_PlayerDice& dice);
    /// Fields the mate, or sends it to the camp when three are fielded. False when there is no place either: then the
    /// player may replace somebody.
    bool GetMateItem(BG_Role& role);
    /// A mate that belongs to nobody yet: its `f_Player` makes it one of the run. Delete it when it is refused.
    BG_Mates& NewMate(BG_Role& role, MatesStatus status, MatesType type, int position);
    /// Gives up a mate for one that belongs to nobody yet, who takes the place. False when there is no such mate in the
    /// run: then nobody comes.
    bool ReplaceMate(const BG_Mates& leaving, BG_Mates& newcomer);

private:
    CultivateService& cultivateService;
};

/// Orders mates by their places.
struct ComparerMate {
    static int Compare(const BG_Mates& x, const BG_Mates& y) { return x.f_Position() - y.f_Position(); }
    bool operator()(const BG_Mates* x, const BG_Mates* y) const { return Compare(*x, *y) < 0; }
};

}  // namespace Tessaryn::Oathvane::Game::Project::Services
