#pragma once
#include <QString>
#include <QStringList>
#include <concepts>

class QLocale;

namespace Tessaryn::Oathvane::Project::Database {

/// A number as texts show it: without trailing zeros, with at most seven digits and a point in every language.
QString NumberText(float value);
template <std::integral Number>
QString NumberText(Number value) {
    return QString::number(value);
}

QString FillText(const QString& text, const QStringList& values);

/// A text with its values: `FormatText(row.LocalizedValue(), role.f_HP())` puts the first value in the place of
/// "{0}", the second in that of "{1}". A doubled brace is one brace.
template <class... Values>
QString FormatText(const QString& text, const Values&... values) {
    const auto written = [](const auto& value) {
        if constexpr (std::is_arithmetic_v<std::remove_cvref_t<decltype(value)>>)
            return NumberText(value);
        else
            return QString(value);
    };
    return FillText(text, QStringList{written(values)...});
}

/// Chinese for any Chinese, else English. Called once, before the first text is read; labels that are already set up
/// keep their text.
void UseLanguageOf(const QLocale& locale);

}  // namespace Tessaryn::Oathvane::Project::Database

namespace Tessaryn::Oathvane::Game {
using namespace Oathvane::Project::Database;
}
