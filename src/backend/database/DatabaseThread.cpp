#include "backend/database/DatabaseThread.h"

#include "engine/core/Clock.h"

#include <algorithm>
#include <limits>

namespace backend {

DatabaseThread::DatabaseThread(std::filesystem::path folder)
    : folder(std::move(folder)), worker("backend", [this](std::stop_token stop) { Run(stop); }) {}

void DatabaseThread::Do(Work work, Done done, double delay) {
    const auto& clock = engine::Clock::Get();
    const int64_t due = delay > 0 ? clock.Now() + int64_t(delay * engine::Clock::second) : 0;
    {
        const std::lock_guard lock(mutex);
        calls.emplace(due, Call{std::move(work), std::move(done)});
    }
    added.notify_one();
}

void DatabaseThread::Run(std::stop_token stop) {
    while (auto call = Take(stop)) {
        Error error = Try(call->work);
        Answer(std::move(*call), std::move(error));
    }
    for (auto& [due, call] : calls)
        Answer(std::move(call), {ErrorCode::Cancelled, "the backend was shut down"});
    calls.clear();
}

/// Waits until a call is due, and returns it. Returns nullopt if the thread has to stop and no call is due. If no call
/// is due for half a second, closes the database, so that other processes can use it. Opening it again also helps if
/// the open file became unusable, for example because a network disk was disconnected.
std::optional<DatabaseThread::Call> DatabaseThread::Take(std::stop_token stop) {
    constexpr int64_t maxIdleTime = engine::Clock::second / 2;
    const auto& clock = engine::Clock::Get();
    std::unique_lock lock(mutex);
    const auto isDue = [&] { return !calls.empty() && calls.begin()->first <= clock.Now(); };
    const int64_t closingTime = clock.Now() + maxIdleTime;
    while (!isDue()) {
        if (stop.stop_requested())
            return std::nullopt;
        if (database.IsOpen() && clock.Now() >= closingTime) {
            lock.unlock(); // because closing the database takes time, and Do() mustn't wait
            database.Close();
            lock.lock();
            continue;
        }
        const size_t known = calls.size();
        int64_t until = calls.empty() ? std::numeric_limits<int64_t>::max() : calls.begin()->first;
        if (database.IsOpen())
            until = std::min(until, closingTime);
        clock.WaitUntil(added, lock, stop, until, [&] { return calls.size() != known; });
    }
    return std::move(calls.extract(calls.begin()).mapped());
}

Error DatabaseThread::Try(const Work& work) {
    try {
        try {
            work(database);
        } catch (const Damage&) {
            database.CheckAndRestore();
            work(database);
        }
        return {};
    } catch (...) {
        return ErrorFromCurrentException();
    }
}

/// Calls the callback on the main thread and destroys it there, because the objects that it uses aren't thread-safe.
void DatabaseThread::Answer(Call call, Error error) {
    call.work = nullptr;
    engine::Post([done = std::move(call.done), error = std::move(error)] { done(error); });
}

} // namespace backend
