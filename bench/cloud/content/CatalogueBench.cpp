#include "cloud/content/ContentDataManager.h"
#include "cloud/PersistentDataManager.h"
#include "cloud/WebRequestManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"

#include <benchmark/benchmark.h>

#include <unistd.h>

using cloud::ContentDataManager;

/// Measures how long it takes to load the built-in catalogue of training methods with a warm cache. This includes
/// creating the manager objects, and a request for the content manifest. Budget: 0.3 s.
static void WarmStartToCatalogue(benchmark::State& state) {
    const auto folder = std::filesystem::temp_directory_path() / ("catalogue-bench-" + std::to_string(getpid()));
    engine::SetDataFolder(folder);
    engine::SetAssetsFolder(BUILD_FOLDER "/assets");
    engine::Log::SetPrintingEnabled(false);
    for (auto _ : state) {
        engine::World::Get().UnloadAll();
        cloud::PersistentDataManager::Initialize();
        cloud::WebRequestManager::Initialize();
        ContentDataManager::Initialize();
        cloud::PersistentDataManager::Instance()->LoadDataSync();
        ContentDataManager::Instance()->InitialLoading();
        while (!ContentDataManager::Instance()->Methodologes()) {
            engine::Clock::Get().BeginFrame();
            engine::MainQueue::Get().Run();
            engine::World::Get().RunFrame();
        }
    }
    engine::World::Get().UnloadAll();
    engine::Delete(folder);
}
BENCHMARK(WarmStartToCatalogue)->Unit(benchmark::kMillisecond)->UseRealTime();
