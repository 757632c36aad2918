#include "tools/pictures/Value.h"

#include <yaml-cpp/yaml.h>

#include <QDir>

#include "engine/kernel/Log.h"

namespace Tessaryn::Painting {

namespace {

Value Convert(const YAML::Node& node) {
    switch (node.Type()) {
        case YAML::NodeType::Scalar:
            return QString::fromStdString(node.Scalar());
        case YAML::NodeType::Sequence: {
            std::vector<Value> items;
            for (const auto& item : node) items.push_back(Convert(item));
            return items;
        }
        case YAML::NodeType::Map: {
            Value map(std::vector<Value::Field>{});
            for (const auto& field : node) {
                const QString name = QString::fromStdString(field.first.Scalar());
                const Value value = Convert(field.second);
                if (name == u"<<")  // "all that stands there, and then the following"
                    for (const auto& [inner, taken] : value.Fields()) map.Set(inner, taken);
                else
                    map.Set(name, value);
            }
            return map;
        }
        default:
            return QString();
    }
}

}  // namespace

Value::Value(std::vector<Field> fields) : fields(std::move(fields)), kind(Kind::Map) {}

Value Value::ReadFile(const QString& file) {
    try {
        return Convert(YAML::LoadFile(file.toStdString()));
    } catch (const YAML::Exception& error) {
        throw Fault(QString("%1:%2: %3").arg(file).arg(error.mark.line + 1).arg(QString::fromStdString(error.msg)));
    }
}

QStringList Value::Files(const QString& folder, const QString& name) {
    QStringList files{folder + u'/' + name + ".yaml"};
    for (const QString& more : QDir(folder).entryList({name + "-*.yaml"}, QDir::Files, QDir::Name))
        files += folder + u'/' + more;
    return files;
}

Value Value::ReadFiles(const QString& folder, const QString& name) {
    Value all(std::vector<Field>{});
    for (const QString& file : Files(folder, name)) {
        const Value part = ReadFile(file);
        for (const auto& [entry, value] : part.Fields()) {
            if (all[entry]) throw Fault(file + ": there is another " + entry);
            all.Set(entry, value);
        }
    }
    return all;
}

double Value::Number() const {
    bool isNumber = false;
    const double number = text.toDouble(&isNumber);
    if (!isNumber) throw Fault("\"" + Written() + "\" is no number");
    return number;
}

std::vector<double> Value::Numbers() const {
    if (IsText()) return {Number()};
    std::vector<double> numbers;
    for (const Value& item : items) numbers.push_back(item.Number());
    return numbers;
}

const Value& Value::operator[](const QString& name) const {
    static const Value none;
    for (const Field& field : fields) {
        if (field.first == name) return field.second;
    }
    return none;
}

void Value::Set(const QString& name, Value value) {
    kind = Kind::Map;
    for (Field& field : fields) {
        if (field.first == name) {
            field.second = std::move(value);
            return;
        }
    }
    fields.emplace_back(name, std::move(value));
}

QString Value::Written() const {
    QString out;
    if (IsText()) return text;
    if (IsList()) {
        for (const Value& item : items) out += (out.isEmpty() ? "" : ", ") + item.Written();
        return "[" + out + "]";
    }
    for (const Field& field : fields) out += (out.isEmpty() ? "" : ", ") + field.first + ": " + field.second.Written();
    return "{" + out + "}";
}

}  // namespace Tessaryn::Painting
