#include "backend/EmbeddedBackend.h"
#include "cloud/auth/AuthManager.h"
#include "cloud/data/RealtimeDatabaseManager.h"
#include "cloud/PersistentDataManager.h"
#include "engine/core/Files.h"
#include "engine/core/Guid.h"
#include "engine/core/Log.h"

#include <benchmark/benchmark.h>

#include <unistd.h>

#include <thread>

using cloud::RealtimeDatabaseManager;

namespace {

/// A user with ten thousand stored sessions, all of the same game.
struct Veteran : engine::LifetimeTracked {
    Veteran() {
        engine::SetDataFolder(folder);
        engine::Log::SetPrintingEnabled(false);
        backend::Backend::Use(server.AsBackend());
        cloud::AuthManager::Initialize();
        cloud::PersistentDataManager::Initialize();
        cloud::PersistentDataManager::Instance()->LoadDataSync();
        auto& accounts = *backend::Backend::Get().accounts;
        std::string link;
        server.GetAccounts()->onMailStored.Add({this, [&](const backend::Mail& mail) { link = mail.link; }});
        Wait([&](auto done) { accounts.SignUp("ann@example.org", "correct horse battery", done); });
        Wait([&](auto done) { accounts.SendVerificationMail(done); });
        Wait([&](auto done) { server.GetAccounts()->ConfirmAddress(link, done); });
        Wait([&](auto done) { accounts.Reload(done); });
        cloud::PersistentDataManager::Instance()->UserData()->SetUser({.authSystem = records::AuthType::EMAIL});
        cloud::AuthManager::Instance()->InitialSignIn();
        auto user = accounts.CurrentUser()->id;
        records::Statistic session{
            .userId = user, .methodId = 1, .gameId = 2, .channelList = {{.timeSession = 300000}}};
        records::ScoreGame score{.id = "score", .userId = user, .gameId = 2, .methodId = 1};
        for (int i = 0; i < 10000; ++i) {
            session.id = engine::Guid::New().Text();
            score.gameScoreLst.push_back({session.id, 30, 200, {}});
            for (const int achievement : {2, 3, 4, 5, 100, 101, 300})
                score.gameScoreLst.back().scoreAchieveList.push_back({session.id, achievement, false, double(i)});
            backend::Backend::Get().records->Write(user + "/Statistics/" + session.id,
                                                   [session] { return engine::ToJson(session); }, {});
        }
        Wait([&](auto done) {
            backend::Backend::Get().records->Write(
                user + "/ScoreGame/score", [score] { return engine::ToJson(score); }, done);
        });
    }
    ~Veteran() {
        engine::World::Get().UnloadAll();
        backend::Backend::Use({});
        engine::Delete(folder);
    }

    template <class Call>
    void Wait(Call call) {
        bool ended = false;
        call(backend::Done([&](const backend::Error&) { ended = true; }));
        while (!ended)
            RunQueue();
    }
    /// Runs the functions queued for the main thread. Returns the time taken, in seconds.
    static double RunQueue() {
        const auto start = std::chrono::steady_clock::now();
        engine::MainQueue::Get().Run();
        const std::chrono::duration<double> busy = std::chrono::steady_clock::now() - start;
        std::this_thread::sleep_for(std::chrono::microseconds(200));
        return busy.count();
    }

    const std::filesystem::path folder =
        std::filesystem::path("/dev/shm") / ("sessions-bench-" + std::to_string(getpid()));
    backend::EmbeddedBackend server{{.folder = folder / "backend"}};
};

/// Measures the time to load all sessions (budget: 0.5 s). "longest_ms" is the longest time for which the main thread
/// was blocked (budget: 3 ms).
void ReadTenThousandSessions(benchmark::State& state) {
    Veteran veteran;
    auto& database = RealtimeDatabaseManager::Instance();
    bool isRead = false;
    database.ReloadToCacheOnCompleted.Add({&veteran, [&] { isRead = true; }});
    double longest = 0;
    for (auto _ : state) {
        isRead = false;
        database.ReloadToCache();
        while (!isRead)
            longest = std::max(longest, Veteran::RunQueue());
    }
    state.counters["longest_ms"] = longest * 1000;
}
BENCHMARK(ReadTenThousandSessions)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace
