#include "tools/pictures/Glyphs.h"

#include <QFile>
#include <QJsonDocument>
#include <QJsonObject>

#include "engine/kernel/Log.h"
#include "tools/pictures/SvgPath.h"

namespace Tessaryn::Painting {

Glyphs::Glyphs(const QString& iconsFile) {
    QFile file(iconsFile);
    if (!file.open(QFile::ReadOnly)) throw Fault("no icon set: " + iconsFile + " (npm install brings it)");

    const QJsonObject icons = QJsonDocument::fromJson(file.readAll())["icons"].toObject();
    for (auto icon = icons.begin(); icon != icons.end(); ++icon) {
        // A silhouette is a single path: <path fill="currentColor" d="…"/>
        const QString body = icon.value().toObject()["body"].toString();
        const auto start = body.indexOf(u" d=\"") + 4;
        outlines.insert(icon.key(), body.mid(start, body.indexOf(u'"', start) - start));
    }
    if (outlines.isEmpty()) throw Fault(iconsFile + " holds no icons");
}

QStringList Glyphs::Names() const {
    QStringList names = outlines.keys();
    names.sort();
    return names;
}

QPainterPath Glyphs::Path(const QString& name) const {
    const auto outline = outlines.find(name);
    if (outline == outlines.end()) throw Fault("the icon set has no \"" + name + "\"");
    return ReadSvgPath(*outline);
}

}  // namespace Tessaryn::Painting
