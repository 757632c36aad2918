#include "engine/kernel/Task.h"

#include "engine/kernel/Log.h"

namespace Tessaryn {

namespace Detail {

void TaskRun::Settle() {
    if (depth > 0 || !root || !(finished || orphaned)) return;
    std::exchange(root, nullptr).destroy();
}

void Wake::operator()() {
    // The wait that owns this object lives inside the coroutine and may be gone before the call returns.
    const auto belongs = std::move(run);
    const auto next = std::exchange(waiting, nullptr);
    if (!next || (belongs && !belongs->root)) return;
    auto outer = std::exchange(running, belongs);
    if (belongs) ++belongs->depth;
    next.resume();
    running = std::move(outer);
    if (belongs) {
        --belongs->depth;
        belongs->Settle();
    }
}

namespace {
struct Root {
    struct promise_type {
        Root get_return_object() { return {std::coroutine_handle<promise_type>::from_promise(*this)}; }
        std::suspend_always initial_suspend() noexcept { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() {}
    };
    std::coroutine_handle<promise_type> handle;
};

Root Carry(Task<> task, std::shared_ptr<TaskRun> run) {
    try {
        co_await task;
    } catch (const std::exception& error) {
        LogEscaped("task", &error);
    } catch (...) {
        LogEscaped("task", nullptr);
    }
    run->finished = true;
}
}  // namespace
}  // namespace Detail

void Tasks::Run(Task<> task) {
    auto run = std::make_shared<Detail::TaskRun>();
    const auto root = Detail::Carry(std::move(task), run).handle;
    run->root = root;
    std::erase_if(runs, [](const auto& old) { return old.expired(); });
    runs.push_back(run);
    Detail::Wake(root, std::move(run))();
}

void Tasks::End() {
    for (const auto& weak : std::exchange(runs, {})) {
        if (const auto run = weak.lock()) {
            run->orphaned = true;
            run->Settle();
        }
    }
}

}  // namespace Tessaryn
