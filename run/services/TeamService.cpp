#include "run/services/TeamService.h"

#include "battle/rules/Run.h"
#include "tables/BG_Doctor.h"

namespace Tessaryn::Oathvane::Game::World::Services {

namespace Run = Battlefield::Run;

namespace {

void Place(BG_Mates& mate, int position, MatesStatus status) {
    mate.f_Position(position);
    mate.f_MatesStatus(status);
}

}  // namespace

bool TeamService::Move(const Drop& drop) {
    if (!drop.mate) return false;
    BG_Mates& mate = *drop.mate;
    const int position = mate.f_Position();
    const MatesStatus status = mate.f_MatesStatus();
    if (drop.isIntoBox && status != MatesStatus::InCamp) {
        Place(mate, 0, MatesStatus::InCamp);
    } else if (drop.onMate) {
        Place(mate, drop.onMate->f_Position(), drop.onMate->f_MatesStatus());
        Place(*drop.onMate, position, status);
    } else if (drop.onPlace != 0) {
        Place(mate, drop.onPlace, drop.isFromBox ? MatesStatus::GoToBattle : status);
    } else {
        return false;
    }
    return true;
}

QList<BG_Mates*> TeamService::GetFallen() {
    QList<BG_Mates*> fallen = Run::Player().f_Mates();
    erase_if(fallen,
             [](const BG_Mates* mate) { return mate->f_MatesType() != MatesType::NPC || mate->f_CurHP() != 0; });
    return fallen;
}

int TeamService::GetRescueCost() {
    return Run::BasicData().f_RescueCost();
}

bool TeamService::Revive(BG_Mates& mate) {
    BG_BasicData& data = Run::BasicData();
    const BG_Doctor& doctor = BG_Doctor::GetEntity(0);
    if (data.f_Money() < data.f_RescueCost()) return false;
    data.f_Money(data.f_Money() - data.f_RescueCost());
    mate.f_CurHP(static_cast<int>(doctor.f_RescueAdd() * static_cast<float>(mate.f_MaxHp())));
    data.f_RescueCost(data.f_RescueCost() + doctor.f_RescueCostAdd());
    return true;
}

}  // namespace Tessaryn::Oathvane::Game::World::Services
