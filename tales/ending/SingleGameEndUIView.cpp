#include "tales/ending/SingleGameEndUIView.h"

#include "tables/NamedRows.h"
#include "tables/Texts.h"
#include "tales/ending/DigitWheel.h"

namespace Tessaryn::Oathvane::Game::Project::UI {

using Services::RunProfits;

namespace {

constexpr double NarrowBoard = 1400, WideBoard = 1640;
constexpr double FirstRow = 1;      // seconds until the first row comes in
constexpr double NextRow = 2.3;     // from one row to the next
constexpr double NextDigit = 0.35;  // from one digit to the next

void Show(Text& text, const QString& words) {
    text.setText(words);
}

/// The digits of a total, the first first. There is room for four.
QString DigitsOf(int total) {
    return QString::number(std::max(0, total)).left(4);
}

}  // namespace

void SingleGameEndUIView::InitWithView(Node& view) {
    ViewBase::InitWithView(view);
    for (const char* line : {"lineandword (0)/line", "ProfitsNode/lineandword (1)/line", "Exp/linetop/line",
                             "Exp/lineandword (4)/line", "Medal/lineandword (5)/line", "Medal/lineandword (6)/line"})
        lines.push_back(&board->Get(QLatin1String(line)));
    for (int i = 0; i < 6; ++i) {
        Node& row = view.Get(QStringLiteral("BKimage/ProfitsNode/Profits/Profit (%1)").arg(i));
        ProfitsList.push_back({&row, &row.Get<Text>("Image/Text (1)"), &row.Get("GameObject"),
                               &row.Get<Text>("GameObject/Text (1)"), &row.Get<Text>("GameObject/Text (2)")});
    }
    AddExp = FindTotal("BKimage/Exp/maskView");
    AddMedal = FindTotal("BKimage/Medal/maskView");
}

SingleGameEndUIView::Total SingleGameEndUIView::FindTotal(const QString& path) const {
    Node& mask = View().Get(path);
    Total total{&mask.Get<Text>("add"), {}};
    for (std::size_t i = 0; i < total.digits.size(); ++i) {
        const QString name = QStringLiteral("addExp%1").arg(i + 1);
        total.digits[i] = {&mask.Get<Text>(name), &mask.Get<Text>(name + QStringLiteral(" (1)"))};
    }
    return total;
}

// --- What is shown

void SingleGameEndUIView::ShowResult(bool isWin, const QString& portrait) {
    View().Item().setProperty("won", isWin);
    View()
        .Get<Text>("BKimage/lineandword (0)/result")
        .setText((isWin ? LanguageRows::RunWon : LanguageRows::RunLost)->LocalizedValue());
    // Each hero has a second picture, beside the fallen banner.
    QString address = portrait;
    if (!isWin) address.replace(QStringLiteral("]"), QStringLiteral("Kneeling]"));
    picture->Get<Picture>({}).SetAddress(address);
}

void SingleGameEndUIView::ShowProfits(const RunProfits& profits, GameDifficulty difficulty) {
    static const QStringList signs{"easy", "normal", "hard"};
    const int which = std::clamp(int(difficulty), 0, 2);
    const auto* names = std::array{&LanguageRows::DifficultyEasy, &LanguageRows::DifficultyNormal,
                                   &LanguageRows::DifficultyHard}[std::size_t(which)];
    difficultyNode->Get<Picture>("Image").SetAddress(
        QStringLiteral("SingleGameEnd.spriteatlas[Finish_img_%1icon]").arg(signs[which]));
    Show(difficultyNode->Get<Text>("result"), (*names)->LocalizedValue());
    Show(difficultyNode->Get<Text>("Multiple"),
         FormatText(LanguageRows::RewardFactors->LocalizedValue(), profits.ExperiencePercent, profits.MedalPercent));
    for (std::size_t i = 0; i < ProfitsList.size(); ++i) {
        Show(*ProfitsList[i].Pro1, QStringLiteral("+%1").arg(profits.Rows[i].Experience));
        Show(*ProfitsList[i].Pro2, QStringLiteral("+%1").arg(profits.Rows[i].Medals));
    }
    const auto level = [](int number) { return FormatText(LanguageRows::MainRoleLevel->LocalizedValue(), number); };
    Show(board->Get<Text>("Exp/linetop/level"), level(profits.NewLevel));
    Show(board->Get<Text>("Exp/lastExp"),
         FormatText(LanguageRows::ExperienceMissing->LocalizedValue(), profits.MissingExp));
    Show(LevelUp->Get<Text>("top/oldlevel"), level(profits.OldLevel));
    Show(LevelUp->Get<Text>("top/newlevel"), level(profits.NewLevel));
}

// --- How it comes in

void SingleGameEndUIView::SetupTotal(const RunProfits& profits) {
    for (Node* hidden : {difficultyNode, LastExp, ExpLight}) hidden->Item().setOpacity(0);
    SureBtn->Object().Item().setOpacity(0);
    for (Node* line : lines) line->Item().setOpacity(0);
    for (const Profit& profit : ProfitsList) profit.row->SetActive(false);
    for (const auto& [total, value] :
         {std::pair(&AddExp, profits.tatolExp), std::pair(&AddMedal, profits.tatolMedal)}) {
        const qsizetype count = DigitsOf(value).size();
        total->add->setOpacity(0);
        for (std::size_t i = 0; i < total->digits.size(); ++i)
            for (Text* text : {total->digits[i].first, total->digits[i].second}) {
                text->setText(qsizetype(i) < count ? QStringLiteral("0") : QString());
                text->setOpacity(0);
            }
    }
    ExpSlider->SetValue(0);
    ExpSliderlight->SetValue(0);
    SureBtn->Object().SetShift({0, -50});
    board->Item().setWidth(NarrowBoard);
    BlackImg->Item().setOpacity(1);
    picture->SetShift({-View().Item().width() / 2, 0});
}

Sequence SingleGameEndUIView::SetAnimations(Tweens& tweens, const RunProfits& profits) {
    SetupTotal(profits);
    Sequence sequence = tweens.Row();
    sequence.At(0, tweens.Fade(*BlackImg, 0, 0.5))
        .At(0, tweens.Shift(*picture, {0, 0}, 1).Ease(QEasingCurve::OutCubic))
        .At(0, tweens.Number(board->Item(), "width", WideBoard, 0.6));
    for (Node* line : lines) sequence.At(0, tweens.Fade(*line, 1, 0.8));
    AddTotals(sequence, tweens, profits, AddRows(sequence, tweens, profits));
    return sequence;
}

/// The time at which the last of them is there.
double SingleGameEndUIView::AddRows(Sequence& sequence, Tweens& tweens, const RunProfits& profits) {
    double time = FirstRow;
    for (std::size_t i = 0; i < ProfitsList.size(); ++i) {
        if (profits.Rows[i].Count <= 0) continue;
        AddRow(sequence, tweens, ProfitsList[i], profits.Rows[i].Count, time);
        time += NextRow;
    }
    return time;
}

void SingleGameEndUIView::AddRow(Sequence& sequence, Tweens& tweens, const Profit& profit, int count, double time) {
    Text* number = profit.CountNum;
    number->setText(QStringLiteral("0"));
    profit.row->Item().setOpacity(0);
    profit.row->SetScale(1.3);
    number->parentItem()->setOpacity(0);
    profit.gains->Item().setOpacity(0);
    profit.gains->SetShift({0, 25});
    sequence.CallAt(time, [this, &profit, &tweens] { Insert(profit, tweens); })
        .At(time, tweens.Fade(*profit.row, 1, 0.5))
        .At(time, tweens.Scale(*profit.row, 1, 0.4))
        .At(time, tweens.Number(*number->parentItem(), "opacity", 1, 0.6))
        .At(time + 0.6, tweens.Value(*number, 0, count, 1,
                                     [number](double value) { number->setText(QString::number(int(value + 0.001))); }))
        .At(time + 1.6, tweens.Shift(*profit.gains, {0, 0}, 0.5))
        .At(time + 1.6, tweens.Fade(*profit.gains, 1, 0.7));
}

/// It takes its place in the row, and the others make room.
void SingleGameEndUIView::Insert(const Profit& profit, Tweens& tweens) {
    std::vector<std::pair<Node*, double>> before;
    for (const Profit& other : ProfitsList)
        if (other.row->IsActive()) before.emplace_back(other.row, other.row->Place().x());
    profit.row->SetActive(true);
    board->Arrange();
    for (const auto& [row, x] : before) {
        row->SetShift({x - row->Place().x() + row->Shift().x(), 0});
        tweens.Shift(*row, {0, 0}, 0.4);
    }
}

void SingleGameEndUIView::AddTotals(Sequence& sequence, Tweens& tweens, const RunProfits& profits, double time) {
    sequence.At(time, tweens.Fade(*difficultyNode, 1, 1));
    for (const auto& [total, value] :
         {std::pair(&AddExp, profits.tatolExp), std::pair(&AddMedal, profits.tatolMedal)}) {
        const QString digits = DigitsOf(value);
        sequence.At(time + 1, tweens.Number(*total->add, "opacity", 1, 0.3));
        for (qsizetype i = 0; i < digits.size(); ++i) {
            const auto [lower, upper] = total->digits[std::size_t(i)];
            const double start = time + 1 + NextDigit * double(i);
            for (Text* text : {lower, upper}) sequence.At(start, tweens.Number(*text, "opacity", 1, 0.3));
            sequence.At(start, RollDigit(tweens, *lower, *upper, digits[i].digitValue(), 1.4));
        }
    }
    AddBar(sequence, tweens, profits, time);
}

void SingleGameEndUIView::AddBar(Sequence& sequence, Tweens& tweens, const RunProfits& profits, double time) {
    const auto fill = [&](Slider* bar, float value) { return tweens.Number(*bar, "value", double(value), 0.75); };
    const bool isLevelUp = profits.IsLevelUp();
    if (isLevelUp) {
        sequence.At(time + 3.25, fill(ExpSliderlight, 1))
            .At(time + 4, tweens.Fade(*ExpLight, 1, 0.5))
            .CallAt(time + 4.5,
                    [this] {
                        ExpSlider->SetValue(0);
                        ExpSliderlight->SetValue(0);
                        ExpLight->Item().setOpacity(0);
                    })
            .At(time + 4.5, fill(ExpSliderlight, profits.ExpValue));
    } else {
        sequence.At(time + 3.25, fill(ExpSlider, profits.OldExpValue))
            .CallAt(time + 4, [this, old = profits.OldExpValue] { ExpSliderlight->SetValue(double(old)); })
            .At(time + 4, fill(ExpSliderlight, profits.ExpValue));
    }
    const double last = time + (isLevelUp ? 4.7 : 4);
    sequence.At(last, tweens.Fade(*LastExp, 1, 0.5))
        .At(last + 0.5, tweens.Fade(SureBtn->Object(), 1, 0.5))
        .At(last + 0.5, tweens.Shift(SureBtn->Object(), {0, 0}, 0.5));
}

void SingleGameEndUIView::ShowAll(Tweens& tweens, const RunProfits& profits) {
    for (std::size_t i = 0; i < ProfitsList.size(); ++i) {
        ProfitsList[i].row->SetActive(profits.Rows[i].Count > 0);
        ProfitsList[i].row->SetShift({0, 0});
        Show(*ProfitsList[i].CountNum, QString::number(profits.Rows[i].Count));
    }
    ExpSliderlight->SetValue(double(profits.ExpValue));
    ExpSlider->SetValue(profits.OldExpValue > profits.ExpValue ? 0 : double(profits.OldExpValue));
    ExpLight->Item().setOpacity(0);
    for (const auto& [total, value] :
         {std::pair(&AddExp, profits.tatolExp), std::pair(&AddMedal, profits.tatolMedal)}) {
        const QString digits = DigitsOf(value);
        for (qsizetype i = 0; i < digits.size(); ++i) {
            const auto [lower, upper] = total->digits[std::size_t(i)];
            RollDigit(tweens, *lower, *upper, digits[i].digitValue(), 0.2);
        }
    }
}

}  // namespace Tessaryn::Oathvane::Game::Project::UI
