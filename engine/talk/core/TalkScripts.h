#pragma once
#include <QString>
#include <functional>
#include <map>
#include <variant>

#include "engine/kernel/Subscription.h"

struct lua_State;

namespace Tessaryn {

/// Runs the scripts and conditions that stand in conversations, written in Lua. They know `math`, `table`, `string`,
/// the functions that the game has registered, and the table `Variable`, which they share with the game. They can't
/// reach files, load code, run for ever or take all memory; what they try beyond that fails, is logged, and does
/// nothing.
class TalkScripts {
public:
    /// What a function gives back; nothing, yes or no, or a number.
    using Result = std::variant<std::monostate, bool, double>;
    using Function = std::function<Result(const QString& argument)>;

    TalkScripts();
    ~TalkScripts();
    TalkScripts(const TalkScripts&) = delete;
    TalkScripts& operator=(const TalkScripts&) = delete;

    /// Scripts can call it by this name from now on, and it gets their first argument as a text.
    void Register(const QString& name, Function function);

    /// `where` stands in the error line if it fails; then the answer is false.
    bool Run(const QString& script, const QString& where);
    /// An expression; an empty one holds. `hasFailed` becomes true when nobody can tell.
    bool Holds(const QString& condition, const QString& where, bool* hasFailed = nullptr);
    /// What is wrong with how it is written; empty: nothing.
    QString MistakeIn(const QString& code, bool isCondition);

    void SetVariable(const QString& name, Result value);
    Result Variable(const QString& name);
    /// False as well when it isn't there.
    bool IsSet(const QString& name);

private:
    struct Machine;
    bool Call(const QString& code, const QString& where, int results);
    void Renew();

    std::map<QByteArray, Function> functions;
    std::unique_ptr<Machine> machine;
};

}  // namespace Tessaryn
