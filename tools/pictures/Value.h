#pragma once
#include <QString>
#include <QStringList>
#include <utility>
#include <vector>

namespace Tessaryn::Painting {

/// What stands in a recipe file: a text, a list or a map whose order is kept. Unlike a node of the YAML library it can
/// be read from several threads.
class Value {
public:
    using Field = std::pair<QString, Value>;

    Value() = default;
    Value(QString text) : text(std::move(text)), kind(Kind::Text) {}
    Value(std::vector<Value> items) : items(std::move(items)), kind(Kind::List) {}
    Value(std::vector<Field> fields);

    /// Throws a Fault that names file and line.
    static Value ReadFile(const QString& file);
    /// All that stands in `name`.yaml and its continuations, `name`-….yaml. Throws a Fault for what stands there twice.
    static Value ReadFiles(const QString& folder, const QString& name);
    /// Their paths, the first file before its continuations.
    static QStringList Files(const QString& folder, const QString& name);

    explicit operator bool() const { return kind != Kind::None; }
    bool IsText() const { return kind == Kind::Text; }
    bool IsList() const { return kind == Kind::List; }
    bool IsMap() const { return kind == Kind::Map; }

    const QString& Text() const { return text; }
    /// Throws a Fault for a text that is no number.
    double Number() const;
    double Number(double otherwise) const { return *this ? Number() : otherwise; }
    std::vector<double> Numbers() const;

    const std::vector<Value>& Items() const { return items; }
    const std::vector<Field>& Fields() const { return fields; }
    /// An empty value when there is no such field.
    const Value& operator[](const QString& name) const;
    void Set(const QString& name, Value value);

    /// The same content always gives the same text.
    QString Written() const;

private:
    enum class Kind { None, Text, List, Map };

    QString text;
    std::vector<Value> items;
    std::vector<Field> fields;
    Kind kind = Kind::None;
};

}  // namespace Tessaryn::Painting
