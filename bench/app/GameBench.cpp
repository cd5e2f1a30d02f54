#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "PlayedFrames.h"

#include <map>

/// Returns the size in megabytes of a game's bundle, which must be downloaded before the game can be played.
static double BundleMegabytes(const std::string& bundle) {
    double bytes = 0;
    for (auto& file : std::filesystem::recursive_directory_iterator(engine::AssetsFolder() / "cdn"))
        if (file.is_regular_file() && file.path().stem() == bundle)
            bytes += double(file.file_size());
    return bytes / (1 << 20);
}

/// Returns a script for the pilot that starts a game.
static std::vector<std::string> ScriptToStart(const std::string& scene) {
    using Buttons = std::vector<std::string>;
    static const std::map<std::string, Buttons> waysIn{
        {"Film", {"pages/card/buttons/accept"}},
        {"Pictures", {"pages/card/buttons/decline", "question/card/buttons/accept"}},
    };
    const auto way = waysIn.find(scene);
    std::vector<std::string> lines{"speed 20", "scene Games", "until " + scene + " within 300", "tap " + scene,
                                   "sensor relax 0.35"};
    for (auto& button : way == waysIn.end() ? Buttons{"calibrateButton"} : way->second)
        lines.insert(lines.end(), {"until " + button + " within 900", "wait 1", "tap " + button});
    return lines;
}

/// Measures CPU time, memory and the size of the game's bundle while a simulated user plays well. Budget: 1 ms of CPU
/// time per frame, 200 MB of memory, and 4 MB for the bundle, or 20 MB if the game shows a film.
static void FrameOfGame(benchmark::State& state, const std::string& scene, const std::string& bundle) {
    MeasureFrames(state, ScriptToStart(scene));
    state.counters["bundle_MB"] = BundleMegabytes(bundle);
}

/// Measures the frames per second in a window. Budget with software rendering on four cores: 40.
static void WindowOfGame(benchmark::State& state, const std::string& scene) {
    MeasureWindow(state, ScriptToStart(scene));
}

/// Registers a benchmark for each game in the catalogue.
static const bool registered = [] {
    const auto catalogue =
        engine::ParseJsonText(engine::ReadText(SOURCE_FOLDER "/content/BuildInContent/game_info.json"));
    for (auto& game : catalogue["gameInfos"]) {
        const std::string scene = game["sceneName"];
        const auto add = [&](const char* name, auto... measure) {
            benchmark::RegisterBenchmark((name + scene).c_str(), measure...)
                ->UseManualTime()
                ->Iterations(1)
                ->Unit(benchmark::kMicrosecond);
        };
        add("FrameOfGame/", FrameOfGame, scene, std::string(game["contentBundle"]));
        add("WindowOfGame/", WindowOfGame, scene);
    }
    return true;
}();
