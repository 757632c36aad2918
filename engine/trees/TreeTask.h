#pragma once
#include <QMap>
#include <QString>
#include <type_traits>

#include "engine/database/Table.h"

namespace Tessaryn {

/// What one run of a tree has at hand: who acts, and whatever else its tasks ask about. The game derives its own.
/// Runs nest, and each has a context to itself.
struct TreeContext {};

/// A row that a tree names. Its file has the row's key.
template <class Class>
struct TreeRow {
    BGId id;
    /// Nothing when there is no such row any more.
    Class* Find() const { return Class::GetEntity(id); }
};

/// Reads or writes the parameters of a task, which lists them once:
///
///     void Describe(TreeParameters& parameters) override { parameters("Mode", Mode)("HpPercent", HpPercent); }
class TreeParameters {
public:
    virtual ~TreeParameters() = default;

    /// Every tree must set it.
    template <class Value>
    TreeParameters& operator()(const char* name, Value& value) {
        isRequired = true;
        Visit(name, value);
        return *this;
    }
    /// A tree that doesn't mention it leaves it as the class has it.
    template <class Value>
    TreeParameters& Optional(const char* name, Value& value) {
        isRequired = false;
        Visit(name, value);
        return *this;
    }

protected:
    virtual void Take(const char* name, int& value) = 0;
    virtual void Take(const char* name, float& value) = 0;
    virtual void Take(const char* name, bool& value) = 0;
    virtual void Take(const char* name, QString& value) = 0;
    virtual void Take(const char* name, QMap<QString, float>& value) = 0;
    virtual void TakeMember(const char* name, int& value, const EnumInfo& enumeration) = 0;
    virtual void TakeRow(const char* name, BGId& row, const Table& table) = 0;

    bool isRequired = true;

private:
    template <class Value>
    void Visit(const char* name, Value& value) {
        if constexpr (std::is_enum_v<Value>) {
            int member = static_cast<int>(value);
            TakeMember(name, member, InfoOf(value));
            value = static_cast<Value>(member);
        } else
            Take(name, value);
    }
    template <class Class>
    void Take(const char* name, TreeRow<Class>& row) {
        TakeRow(name, row.id, Class::OwnTable());
    }
};

/// One question or deed of a tree. Its class is found by its name, its parameters come from the tree's file, and it
/// keeps nothing from one run to the next.
class TreeTask {
public:
    virtual ~TreeTask() = default;
    /// Whether the answer is yes, or the deed is done.
    virtual bool Run(TreeContext& context) const = 0;
    virtual void Describe(TreeParameters&) {}
};

}  // namespace Tessaryn
