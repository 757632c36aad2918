#include "battle/screens/rewards/RollingNumber.h"

namespace Tessaryn::Oathvane::Game::Battlefield::Components {

namespace {
constexpr int Digits = 10;
constexpr double SecondsForAStep = 0.2;
constexpr double SecondsBetweenPlaces = 0.2;
}  // namespace

void JumpingText::SetNumber(int digit) {
    roll.Kill();
    QList<QQuickText*> numbers;
    for (QQuickItem* item : textObj->childItems())
        if (auto* number = qobject_cast<QQuickText*>(item)) numbers += number;
    if (numbers.size() < Digits) throw Fault(QStringLiteral("a rolling digit has fewer than ten texts"));
    const double height = numbers.first()->height();
    if (curNumber == digit) ++curNumber;
    // The column holds ten digits from top to bottom. It begins with the one on show, or with 0 when it need not go
    // past 9.
    const bool passesNine = curNumber > digit;
    const int first = passesNine ? curNumber : 0;
    const int steps = passesNine ? digit - curNumber + Digits : digit - curNumber;
    for (int i = 0; i < numbers.size(); ++i) numbers[i]->setText(QString::number((first + i) % Digits));
    const double start = passesNine ? 0 : -height * curNumber;
    textObj->setY(start);
    roll = tweens->Number(*textObj, "y", start - height * steps, SecondsForAStep * steps).Ease(QEasingCurve::OutBack);
    curNumber = digit;
}

void SetTextValue::AddValue(int amount) {
    curValue += amount;
    count.emplace();
    count->Run(AddAnimate());
}

Task<> SetTextValue::AddAnimate() {
    const auto places = Object().All<JumpingText>();
    int rest = std::abs(curValue);
    for (JumpingText* place : places) {
        place->Object().SetActive(true);
        place->SetNumber(rest % Digits);
        rest /= Digits;
        co_await Loop().Seconds(SecondsBetweenPlaces);
        if (rest == 0) break;
    }
}

}  // namespace Tessaryn::Oathvane::Game::Battlefield::Components
