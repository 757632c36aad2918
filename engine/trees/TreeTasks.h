#pragma once
#include <QStringList>
#include <functional>
#include <map>
#include <memory>

#include "engine/kernel/EventText.h"
#include "engine/trees/TreeTask.h"

namespace Tessaryn {

/// The kinds of tasks that trees can be made of, by the names of their classes.
class TreeTasks {
public:
    template <class... Tasks>
    static TreeTasks Of() {
        TreeTasks tasks;
        (tasks.Add<Tasks>(), ...);
        return tasks;
    }
    template <class Task>
    void Add() {
        makers[NameOf(TypeName<Task>())] = [] { return std::make_unique<Task>(); };
    }

    /// Nothing when there is no such class.
    std::unique_ptr<TreeTask> Make(const QString& name) const;
    QStringList Names() const;
    static QString NameOf(const TreeTask& task) { return NameOf(TypeName(typeid(task))); }

private:
    static QString NameOf(const QString& type) { return type.mid(type.lastIndexOf(QLatin1Char(':')) + 1); }
    std::map<QString, std::function<std::unique_ptr<TreeTask>()>> makers;
};

}  // namespace Tessaryn
