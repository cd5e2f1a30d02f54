#include "ReadyStart.h"

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Text.h"
#include "pilot/Scripts.h"
#include "records/GameInfo.h"

#include <gtest/gtest.h>

namespace {

const std::string folder = SOURCE_FOLDER "/tests/ui/training/";

/// Runs a script of simulated user actions from this folder. The application starts at the methods menu. Replaces
/// "GAME" in the script with `game`. Returns 0 if the script succeeds.
int Play(const std::string& name, size_t game = 0) {
    engine::RegisterComponents<ui::training::ReadyStart>();
    auto data = std::filesystem::temp_directory_path() / "road";
    engine::SetDataFolder(data);
    auto lines = engine::Replace(engine::ReadText(folder + name), "GAME", std::to_string(game));
    int status = pilot::RunScripts({{name, lines}}, folder + "content");
    engine::Delete(data);
    return status;
}

std::vector<std::string> GamesOfTheCatalogue() {
    auto catalogue = engine::ReadText(SOURCE_FOLDER "/content/BuildInContent/game_info.json");
    std::vector<std::string> names;
    for (auto& game : engine::ParseJson<records::GameInfoArray>(catalogue).gameInfos)
        names.push_back(game.sceneName);
    return names;
}

/// Runs each test once for every game. The parameter is the game's index in the catalogue.
class Training : public testing::TestWithParam<size_t> {};

INSTANTIATE_TEST_SUITE_P(Every, Training, testing::Range<size_t>(0, GamesOfTheCatalogue().size()),
                         [](auto& info) { return GamesOfTheCatalogue()[info.param]; });

} // namespace

TEST_P(Training, PlaysGameAndStoresResults) {
    const auto own = GamesOfTheCatalogue()[GetParam()] + ".pilot"; // script for a game that needs different steps
    EXPECT_EQ(Play(std::filesystem::exists(folder + own) ? own : "game.pilot", GetParam() + 1), 0);
}

TEST(TrainingFlow, SelectionsSurviveNavigation) {
    EXPECT_EQ(Play("choices.pilot"), 0);
}

TEST(TrainingFlow, TapWithSmallMovementOpensGame) {
    EXPECT_EQ(Play("tiles.pilot"), 0);
}
