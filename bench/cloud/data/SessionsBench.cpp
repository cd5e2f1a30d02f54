#include "backend/EmbeddedBackend.h"
#include "cloud/auth/AuthManager.h"
#include "cloud/data/RealtimeDatabaseManager.h"
#include "cloud/PersistentDataManager.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"

#include <benchmark/benchmark.h>

#include <unistd.h>

#include <thread>

using cloud::RealtimeDatabaseManager;

namespace {

/// A user with ten thousand trainings.
struct Veteran : engine::Tracked {
    Veteran() {
        engine::SetDataFolder(folder);
        engine::Log::SetOutput(false);
        backend::Backend::Use(server.Sides());
        cloud::AuthManager::Initialize();
        cloud::PersistentDataManager::Initialize();
        cloud::PersistentDataManager::Instance()->LoadDataSync();
        auto& accounts = *backend::Backend::Get().accounts;
        std::string link;
        server.GetAccounts()->onMailKept.Add({this, [&](const backend::Mail& mail) { link = mail.link; }});
        Wait([&](auto done) { accounts.SignUp("ann@example.org", "correct horse battery", done); });
        Wait([&](auto done) { accounts.SendVerificationMail(done); });
        Wait([&](auto done) { server.GetAccounts()->ConfirmAddress(link, done); });
        Wait([&](auto done) { accounts.Reload(done); });
        cloud::PersistentDataManager::Instance()->UserData()->SetUser({.authSystem = records::AuthType::EMAIL});
        cloud::AuthManager::Instance()->InitialSignIn();
        auto user = accounts.CurrentUser()->id;
        records::Statistic session{
            .userId = user, .methodId = 1, .gameId = 2, .channelList = {{.timeSession = 300000}}};
        for (int i = 0; i < 10000; ++i) {
            session.id = std::to_string(i);
            auto write = [&](auto done) {
                backend::Backend::Get().records->Write(user + "/Statistics/" + session.id, engine::ToJson(session),
                                                       done);
            };
            i < 9999 ? write(backend::Done()) : Wait(write);
        }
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
    static void RunQueue() {
        engine::MainQueue::Get().Run();
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }

    const std::filesystem::path folder =
        std::filesystem::path("/dev/shm") / ("sessions-bench-" + std::to_string(getpid()));
    backend::EmbeddedBackend server{{.folder = folder / "backend"}};
};

/// Measures the time from the request to the list that screens get. Budget: 0.5 s.
void ReadTenThousandSessions(benchmark::State& state) {
    Veteran veteran;
    auto& database = RealtimeDatabaseManager::Instance();
    size_t read = 0;
    database.ReadStatisticListOnCompleted.Add(
        {&veteran, [&](const std::vector<records::Statistic>& list) { read = list.size(); }});
    for (auto _ : state) {
        read = 0;
        database.ReadStatisticList("methodId", 1);
        while (!read)
            Veteran::RunQueue();
    }
    state.counters["sessions"] = double(read);
}
BENCHMARK(ReadTenThousandSessions)->Unit(benchmark::kMillisecond)->UseRealTime();

} // namespace
