#pragma once
#include <QHash>
#include <QPainterPath>
#include <QString>
#include <QStringList>

namespace Tessaryn::Painting {

/// The silhouettes of the icon set, by name ("archer"), each in a box of 512 x 512.
class Glyphs {
public:
    static constexpr double Box = 512;

    /// Reads the set's own file. Throws a Fault when it isn't there.
    explicit Glyphs(const QString& iconsFile);

    /// All names, in the order of the alphabet.
    QStringList Names() const;
    bool Has(const QString& name) const { return outlines.contains(name); }
    /// Throws a Fault for a name that the set doesn't have.
    QPainterPath Path(const QString& name) const;
    /// The outline as text, for those who only want to know whether it changed.
    QString Outline(const QString& name) const { return outlines.value(name); }

private:
    QHash<QString, QString> outlines;
};

}  // namespace Tessaryn::Painting
