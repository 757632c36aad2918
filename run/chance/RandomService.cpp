#include "run/chance/RandomService.h"

#include <algorithm>
#include <chrono>
#include <cstring>

#include "run/Run.h"
#include "tables/BG_Random.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {
namespace {

/// The seed of a stream is seed number × `perSeed` + day × `perDay` + `plus`.
struct SeedRule {
    std::uint32_t perSeed, perDay, plus;
};
constexpr SeedRule rules[] = {
    {31, 1, 1},     // Task
    {30, 1, 0},     // TaskAcquisitionGold
    {30, 1, 39},    // TaskAcquisitionDice
    {30, 1, 110},   // TaskAcquisitionSkill
    {90, 3, 0},     // TaskAcquisitionRelic
    {32, 1, 3},     // Events
    {30, 1, 11},    // EventsAcquisitionGold
    {30, 1, 28},    // EventsAcquisitionDice
    {60, 2, 0},     // EventsAcquisitionSkill
    {120, 4, 0},    // EventsAcquisitionRelic
    {31, 1, 0},     // StoreWeight
    {32, 1, 0},     // StoreDice
    {33, 1, 0},     // StoreSkill
    {34, 1, 0},     // StoreRelic
    {60, 2, 10},    // StoreDiscount
    {34, 1, 5},     // Tavern
    {40, 1, 100},   // Campsite
    {62, 2, 0},     // SkillTarget
    {72, 2, 0},     // SkillNumber
    {65, 2, 8},     // Skill
    {92, 3, 0},     // Dice
    {69, 2, 18},    // AiSkill
    {70, 2, 70},    // AiTarget
    {37, 1, 1024},  // Talent
    {72, 2, 200},   // Ultimate
    {35, 1, 35},    // RelicBattle
    {40, 1, 49},    // StoryAward
};
static_assert(std::size(rules) == static_cast<std::size_t>(RandomType::Count));

BG_Random& StoredSeeds() {
    return Run::First(Run::Player().f_Random(), "random state");
}

QString NewSeedText() {
    static const QString letters = QStringLiteral("0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ");
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    RandomSource clock(
        static_cast<std::uint32_t>(std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() / 100));
    QString text;
    // The last letter never comes up: its place is the bound that a draw doesn't reach.
    for (int i = 0; i < 8; ++i) text += letters[clock.Range(0, int(letters.size()) - 1)];
    return text;
}

}  // namespace

RandomService::Streams RandomService::seeds;
RandomService::Streams RandomService::oldSeeds;
QString RandomService::givenSeedText;

int RandomService::GetRandomByType(RandomType stream, int minInclusive, int maxExclusive) {
    RandomSource& source = seeds[static_cast<int>(stream)];
    oldSeeds[static_cast<int>(stream)] = source;
    // An empty range moves the stream like any other.
    return maxExclusive > minInclusive ? source.Range(minInclusive, maxExclusive) : (source.Range(0, 1), minInclusive);
}

void RandomService::InitSeeds() {
    StoredSeeds().f_OriginalSeed(givenSeedText.isNull() ? NewSeedText() : givenSeedText);
    UpdataDaySeeds(Run::BasicData().f_Date());
    SaveSeeds();
}

void RandomService::UpdataDaySeeds(int day) {
    const auto number = static_cast<std::uint32_t>(GetSeedByOriginalSeedstr(StoredSeeds().f_OriginalSeed()));
    for (int i = 0; i < streamCount; ++i) {
        const SeedRule& rule = rules[i];
        // Wraps around in 32 bits, which is part of the rule.
        const std::uint32_t seed = rule.perSeed * number + rule.perDay * static_cast<std::uint32_t>(day) + rule.plus;
        oldSeeds[i] = seeds[i] = RandomSource(seed);
    }
}

int RandomService::GetSeedByOriginalSeedstr(const QString& seedText) {
    std::uint32_t number = 0;
    for (QChar letter : seedText) number = (number + letter.unicode() % 10) * 10;
    return static_cast<std::int32_t>(number) / 10;
}

void RandomService::UseSeedText(const QString& seedText) {
    givenSeedText = seedText;
}

void RandomService::SaveSeeds() {
    std::array<std::uint64_t, streamCount> states;
    std::transform(oldSeeds.begin(), oldSeeds.end(), states.begin(), [](const auto& source) { return source.State(); });
    StoredSeeds().f_Seeds(QByteArray(reinterpret_cast<const char*>(states.data()), sizeof states));
}

void RandomService::GetSeedsByDatabase() {
    const Shared<QByteArray>& states = StoredSeeds().f_Seeds();
    if (!states || states->size() != qsizetype(streamCount * sizeof(std::uint64_t))) {
        LogError(QStringLiteral("the run's random state can't be read and is made anew from its seed"));
        return UpdataDaySeeds(Run::BasicData().f_Date());
    }
    for (int i = 0; i < streamCount; ++i) {
        std::uint64_t state;
        std::memcpy(&state, states->constData() + i * sizeof state, sizeof state);
        oldSeeds[i] = seeds[i] = RandomSource::FromState(state);
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
