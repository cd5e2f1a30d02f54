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

/// Where the backend does its work: one thread, one database, one call after the other in the order of their coming.
/// Its end waits until all of them are done. Everything may be called from any thread.
class Desk {
public:
    static constexpr const char* databaseName = "backend.db";

    using Work = std::function<void(Database&)>;

    /// All files of the backend lie in this folder, which only its owner may read.
    explicit Desk(std::filesystem::path folder);
    ~Desk() { loop.Stop(); }

    const std::filesystem::path& Folder() const { return folder; }

    /// Does the work after so many seconds; its end goes to the main thread. What still waits for its time when the
    /// desk ends is cancelled.
    void Do(Work work, Done done, double delay = 0);

    /// The same for work that has a result.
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
    std::optional<Database> database; ///< opened by the first call that needs it, and tried again after a failure

    std::mutex mutex;
    std::condition_variable_any added;
    std::multimap<int64_t, Call> calls; ///< by the time when they are due, 0 for at once
    engine::Loop loop;
};

} // namespace backend
