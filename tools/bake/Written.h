#pragma once
#include <yaml-cpp/yaml.h>

#include <QString>
#include <memory>
#include <vector>

namespace Tessaryn::Oathvane::Baking {

/// Where something stands in the content, for whoever has to mend it.
struct Place {
    QString file;
    int line = 0;
    QString Text() const { return line > 0 ? QStringLiteral("%1:%2").arg(file).arg(line) : file; }
};

/// What stands in a content file: a word, a list, or a map that keeps its order; or nothing, after a colon.
/// Short forms are written out by changing it before rows are made of it.
class Written {
public:
    struct Field;

    Written() = default;
    Written(QString word, Place place) : kind(Kind::Word), word(std::move(word)), place(std::move(place)) {}
    static Written List(std::vector<Written> items, Place place);
    static Written Map(Place place);

    /// Throws a Fault that names file and line.
    static Written ReadFile(const QString& path, const QString& shownAs);

    bool IsNothing() const { return kind == Kind::Nothing; }
    bool IsWord() const { return kind == Kind::Word; }
    bool IsList() const { return kind == Kind::List; }
    bool IsMap() const { return kind == Kind::Map; }

    const Place& Where() const { return place; }
    const QString& Word() const { return word; }
    const std::vector<Written>& Items() const { return items; }
    std::vector<Written>& Items() { return items; }
    const std::vector<Field>& Fields() const { return fields; }
    std::vector<Field>& Fields() { return fields; }

    /// None when there is no such field.
    const Written* Find(QAnyStringView name) const;
    Written* Find(QAnyStringView name);
    /// Takes the field out; nothing when there was none.
    Written Take(QAnyStringView name);
    /// Adds a field, or changes the one that is there.
    void Set(const QString& name, Written value);
    /// A word of its own, at the same place.
    Written Says(QString other) const { return {std::move(other), place}; }
    /// A list as it is, one thing as a list of one, nothing as an empty one.
    std::vector<Written> AsList() const;

    /// As it would stand on one line.
    QString Text() const;
    /// For readers of their own, such as the one of behaviour trees.
    YAML::Node Node() const { return node ? *node : YAML::Node(); }

private:
    enum class Kind { Nothing, Word, List, Map };
    struct Around;
    static Written Convert(const YAML::Node& node, const QString& file, const Around* around);

    Kind kind = Kind::Nothing;
    QString word;
    std::vector<Written> items;
    std::vector<Field> fields;
    Place place;
    std::shared_ptr<const YAML::Node> node;  // assigning a node of that library changes what it stood for
};

struct Written::Field {
    QString name;
    Written value;
    Place place;
};

}  // namespace Tessaryn::Oathvane::Baking
