#pragma once

#include "backend/common/Failure.h"
#include "backend/database/Database.h"
#include "engine/core/Worker.h"

#include <condition_variable>
#include <functional>
#include <map>
#include <mutex>
#include <optional>

namespace backend {

/// Runs database calls on one thread. Calls without a delay run in the order in which they were made. The destructor
/// waits for all calls that are due. Thread-safe.
class DatabaseThread {
public:
    static constexpr const char* databaseName = "backend.db";

    using Work = std::function<void(Database&)>;

    /// `folder` contains all files of the backend. Other users of this computer can't access it.
    explicit DatabaseThread(std::filesystem::path folder);
    ~DatabaseThread() { worker.Stop(); }

    const std::filesystem::path& Folder() const { return folder; }

    /// Runs `work` on the database thread after `delay` seconds, then calls `done` on the main thread. If this object
    /// is destroyed before the delay is over, the call fails with Cancelled.
    ///
    /// If `work` finds the database damaged, replaces the database with its copy and runs `work` again.
    void Do(Work work, Done done, double delay = 0);

    /// Like Do(), but passes the result of `work` to `reply`.
    template <class T>
    void Ask(std::function<T(Database&)> work, Reply<T> reply, double delay = 0) {
        auto result = std::make_shared<T>();
        Do([work = std::move(work), result](Database& database) { *result = work(database); },
           Done([reply = std::move(reply), result](const Error& error) { reply(error, *result); }), delay);
    }

private:
    struct Call {
        Work work;
        Done done;
    };

    void Run(std::stop_token stop);
    std::optional<Call> Take(std::stop_token stop);
    Error Try(const Work& work);
    static void Answer(Call call, Error error);

    const std::filesystem::path folder;
    Database database{folder / databaseName}; ///< closed if there are no tasks for a while

    std::mutex mutex;
    std::condition_variable_any added;
    std::multimap<int64_t, Call> calls; ///< keys: due times in nanoseconds, or 0 for calls that are due at once
    engine::WorkerThread worker;
};

} // namespace backend
