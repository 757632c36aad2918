#pragma once
#include <QString>
#include <exception>
#include <functional>
#include <stdexcept>
#include <utility>

namespace Tessaryn {

/// One line in the log. An error line is all that a player's mishap leaves behind: the game goes on.
void LogInfo(const QString& line);
void LogError(const QString& line);

/// While it lives, log lines go to the given function instead of the log. For tests and rehearsals.
class LogCatcher {
public:
    using Sink = std::function<void(const QString& line, bool isError)>;
    explicit LogCatcher(Sink sink);
    ~LogCatcher();
    LogCatcher(const LogCatcher&) = delete;
    LogCatcher& operator=(const LogCatcher&) = delete;

private:
    Sink previous;
};

/// A fault that names itself: a missing widget, a missing scope, a row that should be there.
class Fault : public std::runtime_error {
public:
    explicit Fault(const QString& what) : std::runtime_error(what.toStdString()) {}
};

/// Writes the error line for an exception that ended `where`.
void LogEscaped(const char* where, const std::exception* error);

/// Every way in from outside runs its work in here: what escapes is logged, and the game goes on.
template <class Work>
void Guarded(const char* where, Work&& work) {
    try {
        std::forward<Work>(work)();
    } catch (const std::exception& error) {
        LogEscaped(where, &error);
    } catch (...) {
        LogEscaped(where, nullptr);
    }
}

}  // namespace Tessaryn
