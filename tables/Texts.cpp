#include "tables/Texts.h"

#include <QLocale>

#include "tables/GameDatabase.h"

namespace Tessaryn::Oathvane::Project::Database {

QString NumberText(float value) {
    return QString::number(static_cast<double>(value), 'g', 7);
}

QString FillText(const QString& text, const QStringList& values) {
    QString filled;
    for (qsizetype i = 0; i < text.size(); ++i) {
        const QChar letter = text[i];
        const bool isBrace = letter == u'{' || letter == u'}';
        if (isBrace && i + 1 < text.size() && text[i + 1] == letter) {
            filled += letter;
            ++i;
            continue;
        }
        const int number = letter == u'{' && i + 2 < text.size() && text[i + 2] == u'}' ? text[i + 1].digitValue() : -1;
        if (number >= 0 && number < values.size()) {
            filled += values[number];
            i += 2;
        } else
            filled += letter;
    }
    return filled;
}

void UseLanguageOf(const QLocale& locale) {
    GameDatabase().SetLocale(locale.language() == QLocale::Chinese ? QStringLiteral("CN") : QStringLiteral("EN"));
}

}  // namespace Tessaryn::Oathvane::Project::Database
