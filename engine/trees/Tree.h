#pragma once
#include <QByteArray>
#include <memory>
#include <utility>
#include <vector>

#include "engine/trees/TreeTasks.h"

namespace Tessaryn {

/// Several tasks or groups, run in order: all of them until one fails, or the first that succeeds.
class TreeGroup : public TreeTask {
public:
    enum class Kind { All, First };
    explicit TreeGroup(Kind kind) : kind(kind) {}

    bool Run(TreeContext& context) const override;
    void Add(std::unique_ptr<TreeTask> part) { parts.push_back(std::move(part)); }
    const std::vector<std::unique_ptr<TreeTask>>& Parts() const { return parts; }
    Kind Which() const { return kind; }

private:
    Kind kind;
    std::vector<std::unique_ptr<TreeTask>> parts;
};

/// How a relic, a combo or an ability behaves: questions and deeds that content has put together. A run is one pass,
/// over when the call returns: nothing in it repeats, waits or is asked again. It may be run again inside a run.
class Tree {
public:
    Tree(QString address, std::unique_ptr<TreeTask> root) : address(std::move(address)), root(std::move(root)) {}

    /// "ThornBadge.asset". It is what the tree is known by everywhere.
    const QString& Address() const { return address; }
    bool Run(TreeContext& context) const { return root->Run(context); }

    /// All tasks of a kind, in the order of the file.
    template <class Task = TreeTask>
    std::vector<const Task*> Find() const {
        std::vector<const Task*> found;
        Visit(*root, found);
        return found;
    }

    /// Many trees as bytes, and back. Tasks that are unknown by now are a fault.
    static QByteArray Write(const std::vector<std::shared_ptr<const Tree>>& trees);
    static std::vector<std::shared_ptr<const Tree>> Read(const QByteArray& bytes, const TreeTasks& tasks);

private:
    template <class Task>
    static void Visit(const TreeTask& part, std::vector<const Task*>& found) {
        if (const auto* group = dynamic_cast<const TreeGroup*>(&part)) {
            for (const auto& inner : group->Parts()) Visit(*inner, found);
        } else if (const auto* task = dynamic_cast<const Task*>(&part))
            found.push_back(task);
    }

    QString address;
    std::unique_ptr<TreeTask> root;
};

}  // namespace Tessaryn
