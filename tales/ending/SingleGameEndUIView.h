#pragma once
#include "engine/canvas/pictures/Picture.h"
#include "engine/canvas/widgets/Buttons.h"
#include "engine/canvas/widgets/Text.h"
#include "engine/motion/Tweens.h"
#include "run/SingleGameEndService.h"
#include "shell/ViewBase.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

/// The end of a run on the screen: the leader on the ridge, and below it what the road has earned, counted one after
/// the other.
class SingleGameEndUIView : public ViewBase {
public:
    void InitWithView(Node& view) override;

    /// The leader stands in the sun, or kneels beside the fallen banner.
    void ShowResult(bool isWin, const QString& portrait);
    void ShowProfits(const Services::RunProfits& profits, GameDifficulty difficulty);
    /// Counts everything from the start. The one sequence that runs is what the player can skip.
    Sequence SetAnimations(Tweens& tweens, const Services::RunProfits& profits);
    /// Shows at once what the skipped actions would have shown.
    void ShowAll(Tweens& tweens, const Services::RunProfits& profits);

    Node* Thanks = nullptr;
    Button* back = nullptr;
    Button* LinkBtn = nullptr;
    Button* SureBtn = nullptr;
    Node* BlackImg = nullptr;
    Node* LevelUp = nullptr;
    Node* NewCards = nullptr;

private:
    /// Quests of one level, or the events.
    struct Profit {
        Node* row;
        Text* CountNum;
        Node* gains;
        Text* Pro1;
        Text* Pro2;
    };
    /// A total of four digits at most, each of two texts that take turns.
    struct Total {
        Text* add;
        std::array<std::pair<Text*, Text*>, 4> digits;
    };
    Total FindTotal(const QString& path) const;

    void SetupTotal(const Services::RunProfits& profits);
    double AddRows(Sequence& sequence, Tweens& tweens, const Services::RunProfits& profits);
    void AddRow(Sequence& sequence, Tweens& tweens, const Profit& profit, int count, double time);
    void AddTotals(Sequence& sequence, Tweens& tweens, const Services::RunProfits& profits, double time);
    void AddBar(Sequence& sequence, Tweens& tweens, const Services::RunProfits& profits, double time);
    void Insert(const Profit& profit, Tweens& tweens);

    Node* board = nullptr;
    Node* picture = nullptr;
    std::vector<Node*> lines;
    std::vector<Profit> ProfitsList;
    Node* difficultyNode = nullptr;
    Slider* ExpSlider = nullptr;
    Slider* ExpSliderlight = nullptr;
    Node* ExpLight = nullptr;
    Node* LastExp = nullptr;
    Total AddExp{};
    Total AddMedal{};
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
