#pragma once
#include <QString>
#include <array>

#include "engine/kernel/Random.h"
#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Services {

/// The random numbers that a run repeats: 27 streams, one for each kind of decision, all made from the run's short
/// seed text and the day. The same text on the same day gives the same numbers in every stream, whatever the other
/// streams did. A continued run begins its day's streams anew.
///
/// What no run needs to repeat draws from `GeneralRandom()`.
class RandomService {
public:
    /// A whole number from `minInclusive` up to, but not including, `maxExclusive`; `minInclusive` when there is none.
    /// Every call moves the stream. Who picks from an empty list makes no call.
    static int GetRandomByType(RandomType stream, int minInclusive, int maxExclusive);

    /// One of a list, drawn from that stream. From an empty one nothing, without a draw.
    template <class List>
    static typename List::value_type OneOf(RandomType stream, const List& list) {
        return list.empty() ? typename List::value_type() : list[GetRandomByType(stream, 0, int(list.size()))];
    }

    /// Gives the run (row 0, which has its `BG_Random` row) a new seed text and starts the streams for its day.
    static void InitSeeds();
    /// Starts all streams anew for a day. In memory only.
    static void UpdataDaySeeds(int day);
    /// Goes on with the states that the run has stored. States that can't be read are made anew for the run's day.
    static void GetSeedsByDatabase();

    static int GetSeedByOriginalSeedstr(const QString& seedText);
    /// The seed text of all new runs from now on, in place of one from the clock; nothing: the clock again.
    /// For rehearsals.
    static void UseSeedText(const QString& seedText);

private:
    static constexpr int streamCount = static_cast<int>(RandomType::Count);
    using Streams = std::array<RandomSource, streamCount>;

    static void SaveSeeds();

    static Streams seeds;
    static Streams oldSeeds;  // each stream as it was before its latest draw
    static QString givenSeedText;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Services
