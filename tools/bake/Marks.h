#pragma once
#include <QString>
#include <functional>
#include <optional>

namespace Tessaryn::Oathvane::Baking {

/// Fills in what texts of the rules leave to the numbers: "Deal {hurt blow} damage" becomes "Deal {hurt 7} damage",
/// "{key Burn}" gets the keyword's name. The marks themselves stay, for the screen to colour.
struct Marks {
    /// "7" or "5-9" for a named number; nothing when there is none. "blow.count" asks for its hits.
    std::function<std::optional<QString>(const QString& name)> number;
    /// The keyword's name in the language of the text.
    std::function<std::optional<QString>(const QString& key)> keyword;

    /// What is wrong goes to `mistake`; the text is then as it was.
    QString Fill(const QString& text, QString& mistake) const;
};

}  // namespace Tessaryn::Oathvane::Baking
