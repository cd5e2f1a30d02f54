#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "PlayedFrames.h"

#include <map>

/// One frame of a game that is played well: at most 1 ms, and 200 MB.
static void FrameOfGame(benchmark::State& state, const std::string& scene) {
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
    MeasureFrames(state, lines);
}

/// One for each game of the catalogue.
static const bool registered = [] {
    const auto catalogue =
        engine::ParseJsonText(engine::ReadText(SOURCE_FOLDER "/content/BuildInContent/game_info.json"));
    for (auto& game : catalogue["gameInfos"]) {
        const std::string scene = game["sceneName"];
        benchmark::RegisterBenchmark(("FrameOfGame/" + scene).c_str(), FrameOfGame, scene)
            ->UseManualTime()
            ->Iterations(1)
            ->Unit(benchmark::kMicrosecond);
    }
    return true;
}();
