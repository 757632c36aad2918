#include "tools/bake/Numbers.h"

#include <QRegularExpression>
#include <cmath>

#include "tables/Enums.h"

namespace Tessaryn::Oathvane::Baking {
namespace {

using Project::Database::GameDifficulty;

float ReadNumber(const QString& text, const Written& value) {
    bool isNumber = false;
    const float number = text.toFloat(&isNumber);
    if (!isNumber) throw Mistake{value.Where(), QStringLiteral("\"%1\" is no number").arg(value.Text())};
    return number;
}

}  // namespace

void Numbers::ReadGrowths(const Written& written) {
    for (const auto& [name, factors, place] : written.Fields()) {
        auto& growth = growths[name];
        for (int i = 0; i < difficulties; ++i) {
            const QString difficulty = ToText(GameDifficulty(i));
            const Written* factor = factors.Find(difficulty);
            if (!factor) throw Mistake{place, name + QStringLiteral(" lacks a factor for ") + difficulty};
            growth[i] = ReadNumber(factor->Word(), *factor);
        }
    }
}

Numbers::Grown Numbers::Split(const Written& value, std::optional<int> difficulty) const {
    static const QRegularExpression form("^(.+) \\* ([A-Za-z]+)$");
    if (!value.IsWord()) throw Mistake{value.Where(), value.Text() + QStringLiteral(" is no number")};
    const auto found = form.match(value.Word());
    if (!found.hasMatch()) return {value.Word()};
    const auto growth = growths.find(found.captured(2));
    if (growth == growths.end())
        throw Mistake{value.Where(), QStringLiteral("nothing grows by \"%1\"").arg(found.captured(2))};
    if (!difficulty)
        throw Mistake{
            value.Where(),
            QStringLiteral("\"%1\" grows by difficulty, but this is the same in all of them").arg(value.Word())};
    return {found.captured(1), (*growth)[*difficulty], true};
}

float Numbers::Number(const Written& value, std::optional<int> difficulty) const {
    const Grown grown = Split(value, difficulty);
    return ReadNumber(grown.number, value) * grown.factor;
}

int Numbers::Whole(const Written& value, std::optional<int> difficulty) const {
    const Grown grown = Split(value, difficulty);
    if (grown.isGrown) return int(std::lround(ReadNumber(grown.number, value) * grown.factor));
    bool isWhole = false;
    const int number = grown.number.toInt(&isWhole);
    if (!isWhole) throw Mistake{value.Where(), QStringLiteral("\"%1\" is no whole number").arg(value.Text())};
    return number;
}

std::array<float, 2> Numbers::Range(const Written& value, std::optional<int> difficulty) const {
    static const QRegularExpression form("^(-?[0-9.]+)-(-?[0-9.]+)$");
    if (value.IsList()) {
        if (value.Items().size() != 2) throw Mistake{value.Where(), QStringLiteral("a range has two ends")};
        return {Number(value.Items()[0], difficulty), Number(value.Items()[1], difficulty)};
    }
    const Grown grown = Split(value, difficulty);
    const auto found = form.match(grown.number);
    std::array<float, 2> ends;
    if (found.hasMatch())
        ends = {ReadNumber(found.captured(1), value), ReadNumber(found.captured(2), value)};
    else
        ends[0] = ends[1] = ReadNumber(grown.number, value);
    if (grown.isGrown)
        for (float& end : ends) end = std::round(end * grown.factor);
    return ends;
}

bool Numbers::Grows(const Written& value) const {
    if (value.IsWord()) {
        const qsizetype star = value.Word().lastIndexOf(QLatin1String(" * "));
        return star > 0 && growths.contains(value.Word().mid(star + 3));
    }
    for (const Written& item : value.Items())
        if (Grows(item)) return true;
    for (const auto& field : value.Fields())
        if (Grows(field.value)) return true;
    return false;
}

}  // namespace Tessaryn::Oathvane::Baking
