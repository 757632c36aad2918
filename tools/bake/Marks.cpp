#include "tools/bake/Marks.h"

#include <QRegularExpression>

namespace Tessaryn::Oathvane::Baking {

QString Marks::Fill(const QString& text, QString& mistake) const {
    static const QRegularExpression form("\\{([a-z]+) ([^{}]+)\\}");
    static const QRegularExpression plainNumber("^[+-]?[0-9.]+(-[0-9.]+)?%?$");
    QString filled;
    qsizetype end = 0;
    for (const auto& mark : form.globalMatch(text)) {
        const QString ink = mark.captured(1), word = mark.captured(2);
        std::optional<QString> shown;
        if (ink == QLatin1String("key")) {
            shown = keyword(word);
            if (!shown) mistake = QStringLiteral("no keyword is called \"%1\"").arg(word);
        } else if (ink == QLatin1String("hurt") || ink == QLatin1String("guard") || ink == QLatin1String("heal")) {
            shown = plainNumber.match(word).hasMatch() ? word : number(word);
            if (!shown) mistake = QStringLiteral("no effect here is called \"%1\" (as: %1)").arg(word);
        } else
            mistake = QStringLiteral("there is no mark {%1 …}, only hurt, guard, heal and key").arg(ink);
        if (!shown) return text;
        filled += QStringView(text).mid(end, mark.capturedStart() - end);
        filled += QStringLiteral("{%1 %2}").arg(ink, *shown);
        end = mark.capturedEnd();
    }
    return filled += QStringView(text).mid(end);
}

}  // namespace Tessaryn::Oathvane::Baking
