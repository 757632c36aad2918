#include "tests/battle/BattleTest.h"

#include <algorithm>

#include "run/Run.h"
#include "run/chance/RandomService.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

void BattleTest::Start() {
    battles.Start();
    battles.PassFrames(10);
}

void BattleTest::EndTurn() {
    battles->EndTurn();
    battles.Settle();
}

int BattleTest::LayersOf(int position, const BG_Buff& buff) {
    const auto* held = At(position).Find<Components::BuffComponent>();
    return held ? held->AllBuffs.Layers(buff) : 0;
}

void BattleTest::Give(int position, BG_Buff& buff, int layers) {
    battles.Get<Services::CalcService>().AddBuff(At(position), buff, layers);
}

void BattleTest::Release(int position, BG_Skill& skill, int target) {
    Components::SkillReleasedComponent released;
    released.SkillId = skill.Id();
    released.DefenceRole = target ? &At(target) : nullptr;
    At(position).Add<Components::SkillReleasedComponent>(released);
}

void BattleTest::ListenFromNow() {
    log.clear();
    battles.Watch([this](const QString& event) { log += event; });
}

QStringList BattleTest::Events(const QStringList& names) {
    QStringList seen = std::exchange(log, {});
    if (names.isEmpty()) return seen;
    erase_if(seen, [&](const QString& line) { return !names.contains(line.section(QLatin1Char(' '), 0, 0)); });
    return seen;
}

std::vector<int> BattleTest::DrawsOf(const std::vector<RandomType>& streams) {
    using Services::RandomService;
    constexpr int wide = 1 << 30, most = 100000;
    std::vector<int> next, draws;
    for (const RandomType stream : streams) next.push_back(RandomService::GetRandomByType(stream, 0, wide));
    RandomService::UpdataDaySeeds(Run::BasicData().f_Date());
    for (std::size_t i = 0; i < streams.size(); ++i) {
        int count = 0;
        while (RandomService::GetRandomByType(streams[i], 0, wide) != next[i])
            if (++count == most) throw Fault(QStringLiteral("the stream has lost its way"));
        draws.push_back(count);
    }
    RandomService::UpdataDaySeeds(Run::BasicData().f_Date());
    return draws;
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield
