#pragma once
#include <QHashFunctions>
#include <QString>
#include <compare>
#include <cstdint>
#include <optional>

namespace Tessaryn {

/// The name of a row for good: it stays when rows move, and saved games, conversations and behaviour trees
/// refer to rows by it.
struct BGId {
    std::uint64_t first = 0;
    std::uint64_t second = 0;

    /// No row has the id that is all zero.
    bool IsZero() const { return first == 0 && second == 0; }
    auto operator<=>(const BGId&) const = default;

    /// 22 characters, as in "7jVeOzcYDk+7LZz6XbpczQ".
    QString Text() const;
    /// Nothing when the text is no id.
    static std::optional<BGId> FromText(QStringView text);
    /// Of a text that has to be an id: anything else is a fault.
    static BGId Parse(const QString& text);

    /// The id that a row of the content has by its table and key ("BG_Skill", "Frostblade"). Ids of tables and
    /// fields are made in the same way. Saved games hold such ids: never change how they are made.
    static BGId Of(QStringView table, QStringView key);
    /// An id that no row has had.
    static BGId New();

    std::uint32_t Hash() const {
        const std::uint64_t both = first ^ second;
        return static_cast<std::uint32_t>(both ^ (both >> 32));
    }
};

inline std::size_t qHash(const BGId& id, std::size_t seed = 0) {
    return id.Hash() ^ seed;
}
inline QString ToText(const BGId& id) {
    return id.Text();
}

}  // namespace Tessaryn

template <>
struct std::hash<Tessaryn::BGId> {
    std::size_t operator()(const Tessaryn::BGId& id) const { return id.Hash(); }
};
