#pragma once
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <QCoreApplication>
#include <QElapsedTimer>

#include "engine/kernel/EventBus.h"
#include "shell/Modules.h"
#include "shell/NetworkClasses.h"

inline void PrintTo(const QString& text, std::ostream* out) {
    *out << text.toStdString();
}

namespace Tessaryn {

/// How a request ended.
template <class T>
struct Outcome {
    std::optional<T> value;
    QString error;
    int code = 0;
    bool isRefusal = false;
    bool IsThere() const { return value || !error.isEmpty(); }
};

/// A game that has nothing but its network, bound as in the real one. Its steps and Qt's events run while a test waits.
class Network : public testing::Test {
protected:
    Network();
    ~Network() override;

    /// False when it doesn't come true within some seconds.
    bool Until(const std::function<bool()>& holds, int seconds = 20);
    /// Lets what is under way arrive.
    void Rest(int milliseconds);

    template <class T>
    Outcome<T> Await(Task<T> task) {
        Outcome<T> outcome;
        Tasks tasks;
        tasks.Run(Collect(std::move(task), outcome));
        Until([&] { return outcome.IsThere(); });
        return outcome;
    }

    /// Error lines since the last call.
    QStringList Errors() { return std::exchange(errors, {}); }

    QStringList errors;
    FrameLoop loop;
    Scope scope;

private:
    template <class T>
    static Task<> Collect(Task<T> task, Outcome<T>& outcome) {
        try {
            outcome.value = co_await task;
        } catch (const HttpException& error) {
            outcome.error = QString::fromUtf8(error.what());
            outcome.code = error.ErrorCode;
            outcome.isRefusal = dynamic_cast<const HttpMessageException*>(&error) != nullptr;
        } catch (const std::exception& error) {
            outcome.error = QString::fromUtf8(error.what());
        }
    }

    LogCatcher catcher;
};

}  // namespace Tessaryn
