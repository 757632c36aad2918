#pragma once
#include "battle/headless/Battleground.h"
#include "engine/kernel/Random.h"

namespace Tessaryn::Oathvane::Game::Battlefield {

/// Somebody who plays battles alone, to learn what decks and enemies are worth, and whether every battle ends.
class AutoPlayer {
public:
    enum class Style {
        Random,    ///< any card at any target, as long as the energy lasts: to see what can happen
        Beginner,  ///< the same, but often ends the turn with energy left and forgets the ultimate
        Greedy,    ///< looks at the intents, and always plays what promises most for its energy
        Careful,   ///< plans the whole turn: survives first, then takes out whoever is most dangerous
    };
    static constexpr int mostCards = 200;  ///< of a turn, even if it could go on for ever
    explicit AutoPlayer(Style style, std::uint64_t seed = 1) : style(style), random(seed) {}

    /// Plays cards and the ultimate, then ends the turn.
    void TakeTurn(Battleground& battle);
    /// Plays a battle that has started to its end. False when it is still going on after so many rounds.
    bool Finish(Battleground& battle, int mostRounds = 100);
    /// The most cards that were played in a turn so far.
    int GetLongestTurn() const { return longestTurn; }

private:
    struct Move {
        Services::RuntimeCard* card = nullptr;
        int price = 0;
        Entity* target = nullptr;
        float worth = 0;
    };
    /// Some of the cards that could be played.
    struct Choice {
        int energy;  ///< that it leaves
        float worth;
        const Move* first;  ///< the most valuable one; nothing: none
    };
    /// What it needs to know, looked up once a turn.
    struct Sight {
        explicit Sight(Battleground& battle);
        Services::CardPlayService& playing;
        Services::HandCardService& cards;
        Services::CalcService& calc;
        Services::StageService& stage;
    };
    class Judge;
    /// Somebody without experience overlooks things.
    bool Overlooks() { return style == Style::Beginner && random.Range(0, 3) == 0; }
    Move ChooseMove(const Sight& sight);
    Move FirstOfTheBestTurn(int energyToSpend);
    void UseUltimate(Battleground& battle);

    Style style;
    RandomSource random;
    int longestTurn = 0;
    // Kept from choice to choice, for their memory only.
    std::vector<Move> moves;
    std::vector<Move> options;
    std::vector<Choice> choices;
};

}  // namespace Tessaryn::Oathvane::Game::Battlefield
