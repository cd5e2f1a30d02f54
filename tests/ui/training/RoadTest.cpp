#include "ReadyStart.h"

#include "engine/core/Files.h"
#include "pilot/Scripts.h"

#include <gtest/gtest.h>

#include <unistd.h>

namespace {

/// Runs it in an application that begins with the methods menu.
int Play(const std::string& script) {
    engine::RegisterComponents<ui::training::ReadyStart>();
    auto data = std::filesystem::path(testing::TempDir()) / ("road" + std::to_string(getpid()));
    engine::SetDataFolder(data);
    int status = pilot::RunScripts({{"road", script}}, SOURCE_FOLDER "/tests/ui/training/content");
    engine::Delete(data);
    return status;
}

} // namespace

/// From the menu into a game, and back with its results.
TEST(TrainingRoad, LeadsToAGameAndBack) {
    EXPECT_EQ(Play(engine::ReadText(SOURCE_FOLDER "/tests/ui/training/road.pilot")), 0);
}
