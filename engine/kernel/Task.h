#pragma once
#include <coroutine>
#include <exception>
#include <memory>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

namespace Tessaryn {

namespace Detail {

/// One task that somebody started, with everything it awaits inside.
struct TaskRun {
    std::coroutine_handle<> root;
    int depth = 0;  // > 0 while any of it is running
    bool finished = false;
    bool orphaned = false;  // the owner has gone: it ends at its next wait

    void Settle();
};
inline std::shared_ptr<TaskRun> running;  ///< the innermost one; nothing outside of tasks

/// How a wait goes on: it knows the coroutine that waits and the task to which that belongs.
class Wake {
public:
    Wake() = default;
    explicit Wake(std::coroutine_handle<> waiting, std::shared_ptr<TaskRun> run = running)
        : waiting(waiting), run(std::move(run)) {}
    /// Once.
    void operator()();

private:
    std::coroutine_handle<> waiting;
    std::shared_ptr<TaskRun> run;
};

template <class Result>
struct TaskPromiseBase {
    std::coroutine_handle<> awaiting;
    std::exception_ptr error;

    std::suspend_always initial_suspend() noexcept { return {}; }
    struct BackToAwaiting {
        bool await_ready() noexcept { return false; }
        template <class Promise>
        std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> ended) noexcept {
            return ended.promise().awaiting ? ended.promise().awaiting : std::noop_coroutine();
        }
        void await_resume() noexcept {}
    };
    BackToAwaiting final_suspend() noexcept { return {}; }
    void unhandled_exception() { error = std::current_exception(); }
};

}  // namespace Detail

/// Work that waits: for frames, seconds, loads, answers. It runs inside `co_await` or `Tasks::Run` up to its
/// first real wait. Destroying a waiting task destroys its locals and withdraws its wait, so nothing wakes up
/// in a dead screen.
///
/// Write tasks as functions with parameters, never as lambdas with captures: the captures die before the task. And give
/// a lambda that captures more than pointers and numbers a name before the `co_await` that it is passed to: GCC 12
/// destroys such captures twice.
template <class Result = void>
class [[nodiscard]] Task {
public:
    struct promise_type : Detail::TaskPromiseBase<Result> {
        std::optional<Result> result;
        Task get_return_object() { return Task(std::coroutine_handle<promise_type>::from_promise(*this)); }
        template <class Value>
        void return_value(Value&& value) {
            result.emplace(std::forward<Value>(value));
        }
        Result Take() { return std::move(*result); }
    };

    Task(Task&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Task& operator=(Task&&) = delete;
    ~Task() {
        if (handle) handle.destroy();
    }

    bool await_ready() const noexcept { return false; }
    std::coroutine_handle<> await_suspend(std::coroutine_handle<> awaiting) noexcept {
        handle.promise().awaiting = awaiting;
        return handle;
    }
    Result await_resume() {
        if (handle.promise().error) std::rethrow_exception(handle.promise().error);
        return handle.promise().Take();
    }

private:
    explicit Task(std::coroutine_handle<promise_type> handle) : handle(handle) {}
    std::coroutine_handle<promise_type> handle;
};

template <>
struct Task<void>::promise_type : Detail::TaskPromiseBase<void> {
    Task get_return_object() { return Task(std::coroutine_handle<promise_type>::from_promise(*this)); }
    void return_void() {}
    void Take() {}
};

/// The tasks of one owner: a scope, a screen, a bound view. When it ends, tasks that wait are destroyed, and
/// one that is just running goes on to its next wait.
class Tasks {
public:
    Tasks() = default;
    ~Tasks() { End(); }
    Tasks(const Tasks&) = delete;
    Tasks& operator=(const Tasks&) = delete;

    /// Runs the task up to its first wait. What escapes from it is logged.
    void Run(Task<> task);
    void End();

private:
    std::vector<std::weak_ptr<Detail::TaskRun>> runs;
};

/// A value that will be there later: a loaded scene, the player's answer. Whoever awaits it goes on inside
/// `Give`, in the order of asking; a wait for what has been given already is none.
template <class Value>
class Later {
public:
    Later() : state(std::make_shared<State>()) {}

    void Give(Value value) {
        if (state->value) return;
        state->value.emplace(std::move(value));
        const auto held = state;
        while (!held->waits.empty()) {
            Wait* first = held->waits.front();
            held->waits.erase(held->waits.begin());
            first->state = nullptr;
            auto wake = std::move(first->wake);
            wake();
        }
    }
    bool IsThere() const { return state->value.has_value(); }
    const Value& Get() const { return *state->value; }

    auto operator co_await() const { return Wait(state); }

private:
    struct State;
    struct Wait {
        explicit Wait(std::shared_ptr<State> asked) : kept(std::move(asked)) {}
        Wait(const Wait&) = delete;
        ~Wait() {
            if (state) std::erase(state->waits, this);
        }
        bool await_ready() const noexcept { return kept->value.has_value(); }
        void await_suspend(std::coroutine_handle<> waiting) {
            wake = Detail::Wake(waiting);
            state = kept.get();
            state->waits.push_back(this);
        }
        Value await_resume() const { return *kept->value; }

        std::shared_ptr<State> kept;
        State* state = nullptr;
        Detail::Wake wake;
    };
    struct State {
        std::optional<Value> value;
        std::vector<Wait*> waits;
    };

    std::shared_ptr<State> state;
};

}  // namespace Tessaryn
