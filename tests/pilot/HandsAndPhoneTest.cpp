#include "engine/core/Files.h"
#include "pilot/Scripts.h"
#include "pilot/Witness.h"

#include <gtest/gtest.h>

namespace {

/// Runs the scripts in a scene that shows the simulated phone's state and the input that the application receives.
/// Returns 0 if all scripts succeed.
int Play(const std::vector<std::string>& scripts) {
    engine::RegisterComponents<pilot::Witness>();
    auto data = std::filesystem::temp_directory_path() / "hands";
    engine::SetDataFolder(data);
    std::vector<pilot::Script> named;
    for (auto& script : scripts)
        named.push_back({"script " + std::to_string(named.size() + 1), "speed 20\nscene Witness\n" + script});
    int status = pilot::RunScripts(named, SOURCE_FOLDER "/tests/pilot/content");
    engine::Delete(data);
    return status;
}

} // namespace

TEST(Pilot, SimulatesTouchesAndKeys) {
    EXPECT_EQ(Play({R"(
press low
press high 2
until fingers 2 within 1
move 150 0 2
until percent 75% within 1
release
until fingers 1 within 1
release 2
until fingers 0 within 1
type name Anna
key Backspace
until name Ann within 1
key Shift+Home
key Delete
until name "" within 1
tap "=Send it"
)"}),
              0);
}

TEST(Pilot, PausesTheApplicationAndChangesItsDate) {
    EXPECT_EQ(Play({R"(
phone volume 7
phone screen 1080 2340
phone date 2027-01-05
until phone "2027-01-05 12:00 1080x2340 7" within 1
press low
pause
phone date 2028-02-29 23:59
wait 5
until phone "2027-01-05 12:00 1080x2340 7" within 1
resume
until pauses 1 within 1
until fingers 0 within 1
until phone "2028-03-01 00:00 1080x2340 7" within 70
press low
)"}),
              0);
}

TEST(Pilot, RestartsTheApplicationForEachScript) {
    EXPECT_EQ(Play({"until starts I within 1", "until starts II within 1"}), 0);
    testing::internal::CaptureStderr();
    EXPECT_EQ(Play({"until starts II within 0.1", "until starts II within 0.1"}), 1);
    auto output = testing::internal::GetCapturedStderr();
    EXPECT_NE(output.find("script 1:3: until starts II"), output.npos) << output;
    EXPECT_EQ(output.find("script 2"), output.npos) << output;
}
