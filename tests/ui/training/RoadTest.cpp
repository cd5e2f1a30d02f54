#include "ReadyStart.h"

#include "engine/core/Files.h"
#include "pilot/Scripts.h"

#include <gtest/gtest.h>

#include <unistd.h>

namespace {

/// Plays a script of this folder in an application that begins with the methods menu.
int Play(const std::string& name) {
    engine::RegisterComponents<ui::training::ReadyStart>();
    auto data = std::filesystem::path(testing::TempDir()) / ("road" + std::to_string(getpid()));
    engine::SetDataFolder(data);
    const std::string folder = SOURCE_FOLDER "/tests/ui/training/";
    int status = pilot::RunScripts({{name, engine::ReadText(folder + name)}}, folder + "content");
    engine::Delete(data);
    return status;
}

} // namespace

/// From the menu into a game, and back with its results.
TEST(TrainingRoad, LeadsToAGameAndBack) {
    EXPECT_EQ(Play("road.pilot"), 0);
}

TEST(TrainingRoad, ChoicesStayWhereTheyBelong) {
    EXPECT_EQ(Play("choices.pilot"), 0);
}

TEST(TrainingRoad, GamesOpenOnlyWithAStillFinger) {
    EXPECT_EQ(Play("tiles.pilot"), 0);
}
