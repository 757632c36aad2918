// Trees as bytes: their number, then each one's address and root. A part begins with a letter: 'a' or 'f' for a group,
// followed by the number of its parts and these, 't' for a task, followed by its class and its parameters in the
// order in which the class lists them.
#include "engine/trees/Tree.h"

#include <QDataStream>

#include "engine/kernel/Log.h"

namespace Tessaryn {
namespace {

class Writer : public TreeParameters {
public:
    explicit Writer(QDataStream& stream) : stream(stream) {}

private:
    void Take(const char*, int& value) override { stream << value; }
    void Take(const char*, float& value) override { stream << value; }
    void Take(const char*, bool& value) override { stream << value; }
    void Take(const char*, QString& value) override { stream << value; }
    void Take(const char*, QMap<QString, float>& value) override { stream << value; }
    void TakeMember(const char*, int& value, const EnumInfo&) override { stream << value; }
    void TakeRow(const char*, BGId& row, const Table&) override { stream << quint64(row.first) << quint64(row.second); }

    QDataStream& stream;
};

class Reader : public TreeParameters {
public:
    explicit Reader(QDataStream& stream) : stream(stream) {}

private:
    void Take(const char*, int& value) override { stream >> value; }
    void Take(const char*, float& value) override { stream >> value; }
    void Take(const char*, bool& value) override { stream >> value; }
    void Take(const char*, QString& value) override { stream >> value; }
    void Take(const char*, QMap<QString, float>& value) override { stream >> value; }
    void TakeMember(const char*, int& value, const EnumInfo&) override { stream >> value; }
    void TakeRow(const char*, BGId& row, const Table&) override {
        quint64 first = 0, second = 0;
        stream >> first >> second;
        row = {first, second};
    }

    QDataStream& stream;
};

QDataStream& Prepare(QDataStream& stream) {
    stream.setVersion(QDataStream::Qt_6_0);
    stream.setFloatingPointPrecision(QDataStream::SinglePrecision);
    return stream;
}

void WritePart(QDataStream& stream, TreeTask& part) {
    if (auto* group = dynamic_cast<TreeGroup*>(&part)) {
        stream << qint8(group->Which() == TreeGroup::Kind::All ? 'a' : 'f') << qint32(group->Parts().size());
        for (const auto& inner : group->Parts()) WritePart(stream, *inner);
        return;
    }
    stream << qint8('t') << TreeTasks::NameOf(part);
    Writer writer(stream);
    part.Describe(writer);
}

std::unique_ptr<TreeTask> ReadPart(QDataStream& stream, const TreeTasks& tasks) {
    qint8 letter = 0;
    stream >> letter;
    if (letter == 'a' || letter == 'f') {
        auto group = std::make_unique<TreeGroup>(letter == 'a' ? TreeGroup::Kind::All : TreeGroup::Kind::First);
        qint32 count = 0;
        stream >> count;
        for (; count > 0 && stream.status() == QDataStream::Ok; --count) group->Add(ReadPart(stream, tasks));
        return group;
    }
    QString name;
    if (letter == 't') stream >> name;
    auto task = tasks.Make(name);
    if (!task) throw Fault(QStringLiteral("no tree can be made of \"%1\"").arg(name));
    Reader reader(stream);
    task->Describe(reader);
    return task;
}

}  // namespace

bool TreeGroup::Run(TreeContext& context) const {
    const bool goesOnAfter = kind == Kind::All;
    for (const auto& part : parts)
        if (part->Run(context) != goesOnAfter) return !goesOnAfter;
    return goesOnAfter;
}

std::unique_ptr<TreeTask> TreeTasks::Make(const QString& name) const {
    const auto found = makers.find(name);
    return found == makers.end() ? nullptr : found->second();
}

QStringList TreeTasks::Names() const {
    QStringList names;
    for (const auto& [name, maker] : makers) names += name;
    return names;
}

QByteArray Tree::Write(const std::vector<std::shared_ptr<const Tree>>& trees) {
    QByteArray bytes;
    QDataStream stream(&bytes, QDataStream::WriteOnly);
    Prepare(stream) << qint32(trees.size());
    for (const auto& tree : trees) {
        stream << tree->address;
        WritePart(stream, *tree->root);
    }
    return bytes;
}

std::vector<std::shared_ptr<const Tree>> Tree::Read(const QByteArray& bytes, const TreeTasks& tasks) {
    QDataStream stream(bytes);
    qint32 count = 0;
    Prepare(stream) >> count;
    std::vector<std::shared_ptr<const Tree>> trees;
    for (; count > 0; --count) {
        QString address;
        stream >> address;
        auto root = ReadPart(stream, tasks);
        if (stream.status() != QDataStream::Ok) throw Fault(QStringLiteral("the trees are cut off"));
        trees.push_back(std::make_shared<Tree>(address, std::move(root)));
    }
    return trees;
}

}  // namespace Tessaryn
