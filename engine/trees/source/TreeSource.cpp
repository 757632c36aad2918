#include "engine/trees/source/TreeSource.h"

namespace Tessaryn {
namespace {

QString Text(const YAML::Node& node) {
    return QString::fromStdString(node.Scalar());
}

class Reading : public TreeParameters {
public:
    Reading(const TreeSource& source, const YAML::Node& written, int line, QString task, bool& isSound)
        : source(source), written(written), line(line), task(std::move(task)), isSound(isSound) {}

    void Read(TreeTask& into) {
        if (!written.IsNull() && !written.IsMap())
            return Complain(line, QStringLiteral("%1 takes {Name: value, …}").arg(task));
        into.Describe(*this);
        if (!written.IsMap()) return;
        for (const auto& entry : written)
            if (!known.contains(Text(entry.first)))
                Complain(entry.first, QStringLiteral("%1 has no %2, but %3")
                                          .arg(task, Text(entry.first), known.join(QStringLiteral(", "))));
    }

private:
    template <class Value>
    void TakePlain(const char* name, Value& value, const char* kind) {
        const YAML::Node node = Find(name);
        if (!node) return;
        try {
            value = node.as<Value>();
        } catch (const YAML::Exception&) {
            Complain(node, QStringLiteral("%1 of %2 is %3").arg(QLatin1String(name), task, QLatin1String(kind)));
        }
    }
    void Take(const char* name, int& value) override { TakePlain(name, value, "a whole number"); }
    void Take(const char* name, float& value) override { TakePlain(name, value, "a number"); }
    void Take(const char* name, bool& value) override { TakePlain(name, value, "true or false"); }
    void Take(const char* name, QString& value) override {
        if (const YAML::Node node = Find(name)) value = Text(node);
    }
    void Take(const char* name, QMap<QString, float>& value) override {
        std::map<std::string, float> entries;
        TakePlain(name, entries, "{Name: number, …}");
        for (const auto& [key, number] : entries) value[QString::fromStdString(key)] = number;
    }
    void TakeMember(const char* name, int& value, const EnumInfo& enumeration) override {
        const YAML::Node node = Find(name);
        if (!node) return;
        if (const EnumMember* member = enumeration.Find(Text(node)))
            value = member->value;
        else
            Complain(node, QStringLiteral("%1 has no %2").arg(QLatin1String(enumeration.name), Text(node)));
    }
    void TakeRow(const char* name, BGId& row, const Table& table) override {
        const YAML::Node node = Find(name);
        if (!node) return;
        if (const auto found = source.findRow(table, Text(node)))
            row = *found;
        else
            Complain(node, QStringLiteral("there is no %1 %2").arg(QLatin1String(table.Info().name), Text(node)));
    }

    YAML::Node Find(const char* name) {
        known += QLatin1String(name);
        const YAML::Node node = written.IsMap() ? written[name] : YAML::Node(YAML::NodeType::Undefined);
        if (!node && isRequired) Complain(line, QStringLiteral("%1 lacks its %2").arg(task, QLatin1String(name)));
        return node;
    }
    void Complain(const YAML::Node& where, const QString& mistake) { Complain(where.Mark().line + 1, mistake); }
    void Complain(int where, const QString& mistake) {
        isSound = false;
        source.complain(where, mistake);
    }

    const TreeSource& source;
    const YAML::Node& written;
    int line;
    QString task;
    bool& isSound;
    QStringList known;
};

std::unique_ptr<TreeTask> ReadPart(const TreeSource& source, const YAML::Node& written, bool& isSound) {
    const auto refuse = [&](const QString& mistake) {
        isSound = false;
        source.complain(written.Mark().line + 1, mistake);
        return nullptr;
    };
    const bool isNameOnly = written.IsScalar();
    if (!isNameOnly && (!written.IsMap() || written.size() != 1))
        return refuse(QStringLiteral("a part of a tree is one task, or \"all\" or \"first\" with a list"));
    const QString name = Text(isNameOnly ? written : written.begin()->first);
    const YAML::Node inner = isNameOnly ? YAML::Node() : written.begin()->second;

    if (name == u"all" || name == u"first") {
        if (!inner.IsSequence() || inner.size() == 0) return refuse(QStringLiteral("\"%1\" takes a list").arg(name));
        auto group = std::make_unique<TreeGroup>(name == u"all" ? TreeGroup::Kind::All : TreeGroup::Kind::First);
        for (const YAML::Node& part : inner)
            if (auto read = ReadPart(source, part, isSound)) group->Add(std::move(read));
        return group;
    }
    auto task = source.tasks.Make(name);
    if (!task) return refuse(QStringLiteral("there is no task %1").arg(name));
    Reading(source, inner, written.Mark().line + 1, name, isSound).Read(*task);
    return task;
}

}  // namespace

std::shared_ptr<const Tree> TreeSource::Read(const QString& name, const YAML::Node& written) const {
    bool isSound = true;
    auto root = ReadPart(*this, written, isSound);
    return isSound ? std::make_shared<Tree>(name + QStringLiteral(".asset"), std::move(root)) : nullptr;
}

std::vector<std::shared_ptr<const Tree>> TreeSource::ReadAll(const YAML::Node& file) const {
    std::vector<std::shared_ptr<const Tree>> trees;
    for (const auto& entry : file)
        if (auto tree = Read(Text(entry.first), entry.second)) trees.push_back(std::move(tree));
    return trees;
}

}  // namespace Tessaryn
