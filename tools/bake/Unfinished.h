#pragma once
#include <QHash>
#include <QString>

namespace Tessaryn::Oathvane::Baking {

/// content/unfinished.txt: the rules that the content may break for now, each with its reason. What they find is told,
/// but fails nothing.
class Unfinished {
public:
    /// One rule a line, "C72 Relics come with the shop"; "#" begins a comment. Throws a Fault.
    explicit Unfinished(const QString& file);

    bool Allows(int rule) const { return reasons.contains(rule); }
    const QHash<int, QString>& Reasons() const { return reasons; }

private:
    QHash<int, QString> reasons;
};

}  // namespace Tessaryn::Oathvane::Baking
