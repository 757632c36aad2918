#include "tools/pictures/Palette.h"

#include <QFile>
#include <QLinearGradient>
#include <QRegularExpression>

#include "engine/kernel/Log.h"

namespace Tessaryn::Painting {

Palette::Palette(const QString& coloursFile) {
    QFile file(coloursFile);
    if (!file.open(QFile::ReadOnly)) throw Fault("no colours: " + coloursFile);
    static const QRegularExpression property(R"(property color (\w+): "(#\w+)\")");
    const QString text = QString::fromUtf8(file.readAll());
    for (auto found = property.globalMatch(text); found.hasNext();) {
        const auto match = found.next();
        colours.insert(match.captured(1), match.captured(2));
    }
}

void Palette::Add(const Value& tones, const QString& prefix) {
    for (const auto& [name, tone] : tones.Fields()) {
        if (tone.IsText())
            colours.insert(prefix + name, tone.Text());
        else if (tone.IsList() || tone["0"])
            gradients.insert(prefix + name, tone);
        else
            Add(tone, prefix + name + u'.');
    }
}

QColor Palette::Colour(const QString& text) const {
    const QStringList words = text.split(u' ', Qt::SkipEmptyParts);
    if (words.isEmpty()) throw Fault("an empty colour");

    QColor colour;
    if (words[0].startsWith(u'#'))
        colour = QColor(words[0]);
    else if (colours.contains(words[0]))
        colour = Colour(colours[words[0]]);
    if (!colour.isValid()) throw Fault("no colour \"" + text + "\"");

    for (int i = 1; i < words.size(); ++i) {
        if (words[i].endsWith(u'%')) {
            colour.setAlphaF(colour.alphaF() * words[i].chopped(1).toFloat() / 100);
        } else if (i + 1 < words.size() && (words[i] == u"lighter" || words[i] == u"darker")) {
            const int percent = qRound(words[i + 1].toDouble() * 100);
            colour = words[i] == u"lighter" ? colour.lighter(percent) : colour.darker(percent);
            ++i;
        } else {
            throw Fault("what does \"" + text + "\" mean?");
        }
    }
    return colour;
}

QString Palette::Meaning(const QString& recipe) const {
    static const QRegularExpression word(R"([A-Za-z][\w.]*)");
    QString meaning;
    for (auto found = word.globalMatch(recipe); found.hasNext();) {
        const QString name = found.next().captured();
        const QString tone = gradients.contains(name) ? gradients[name].Written() : colours.value(name);
        if (!tone.isEmpty()) meaning += tone + (tone.startsWith(u'#') ? QString() : Meaning(tone));
    }
    return meaning;
}

std::pair<QColor, QColor> Palette::Ends(const Value& fill) const {
    if (fill.IsList()) return {Colour(fill.Items().front().Text()), Colour(fill.Items().back().Text())};
    if (fill.IsMap()) return {Colour(fill.Fields().front().second.Text()), Colour(fill.Fields().back().second.Text())};
    const auto gradient = gradients.find(fill.Text());
    if (gradient != gradients.end()) return Ends(*gradient);
    return {Colour(fill.Text()), Colour(fill.Text())};
}

QBrush Palette::Fill(const Value& fill, const QRectF& area, bool across) const {
    if (fill.IsText()) {
        const auto gradient = gradients.find(fill.Text());
        return gradient == gradients.end() ? QBrush(Colour(fill.Text())) : Fill(*gradient, area, across);
    }
    QLinearGradient gradient(area.topLeft(), across ? area.topRight() : area.bottomLeft());
    if (fill.IsList()) {
        const auto& tones = fill.Items();
        for (std::size_t i = 0; i < tones.size(); ++i)
            gradient.setColorAt(double(i) / double(tones.size() - 1), Colour(tones[i].Text()));
    } else {
        for (const auto& [place, tone] : fill.Fields()) gradient.setColorAt(place.toDouble(), Colour(tone.Text()));
    }
    return gradient;
}

}  // namespace Tessaryn::Painting
