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

    Part<Node> Thanks{*this, "thanksUi"};
    Part<Button> back{*this, "thanksUi/backBtn"};
    Part<Button> LinkBtn{*this, "thanksUi/linkBtn"};
    Part<Button> SureBtn{*this, "BKimage/sure"};
    Part<Node> BlackImg{*this, "black"};
    Part<Node> LevelUp{*this, "LevelUp"};
    Part<Node> NewCards{*this, "LevelUp/Image (4)/skillList/Viewport/Content"};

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

    Part<Node> board{*this, "BKimage"};
    Part<Node> picture{*this, "Image"};
    std::vector<Node*> lines;
    std::vector<Profit> ProfitsList;
    Part<Node> difficultyNode{*this, "BKimage/difficulty"};
    Part<Slider> ExpSlider{*this, "BKimage/Exp/Slider"};
    Part<Slider> ExpSliderlight{*this, "BKimage/Exp/Sliderlight"};
    Part<Node> ExpLight{*this, "BKimage/Exp/light"};
    Part<Node> LastExp{*this, "BKimage/Exp/lastExp"};
    Total AddExp{};
    Total AddMedal{};
};

}  // namespace Tessaryn::Oathvane::Game::Project::UI
