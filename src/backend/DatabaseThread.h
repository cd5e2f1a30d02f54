#pragma once

#include "backend/Database.h"
#include "backend/Failure.h"
#include "engine/core/Worker.h"

#include <condition_variable>
#include <functional>
#include <map>
#include <mutex>
#include <optional>

namespace backend {

/// The backend's thread and its database. Runs one call at a time, in the order in which they were made. The destructor
/// waits until all calls that are due have run. Thread-safe.
class DatabaseThread {
public:
    static constexpr const char* databaseName = "backend.db";

    using Work = std::function<void(Database&)>;

    /// The folder has all files of the backend. Only its owner may read it.
    explicit DatabaseThread(std::filesystem::path folder);
    ~DatabaseThread() { worker.Stop(); }

    const std::filesystem::path& Folder() const { return folder; }

    /// Runs `work` after `delay` seconds, then `done` on the main thread. Calls whose delay isn't over when this object
    /// is destroyed are cancelled.
    void Do(Work work, Done done, double delay = 0);

    /// Like Do(), for work with a result.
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
    Database& Open();
    static void Answer(Call call, Error error);

    const std::filesystem::path folder;
    std::optional<Database> database; ///< opened by the first call; if that fails, the next call tries again

    std::mutex mutex;
    std::condition_variable_any added;
    std::multimap<int64_t, Call> calls; ///< by the time when they are due, 0 for at once
    engine::WorkerThread worker;
};

} // namespace backend
