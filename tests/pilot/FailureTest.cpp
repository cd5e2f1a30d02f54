#include "engine/core/Files.h"

#include <gmock/gmock.h>

#include <cstdio>
#include <sys/wait.h>

using testing::HasSubstr;

namespace {

struct Outcome {
    int status;
    std::string output;
};

Outcome RunPilot(const std::string& script) {
    auto file = std::filesystem::temp_directory_path() / "failure.pilot";
    engine::WriteFile(file, script);
    std::string command =
        BUILD_FOLDER "/bin/pilot --assets " SOURCE_FOLDER "/tests/pilot/content '" + file.string() + "'";
    Outcome outcome;
    FILE* pipe = popen((command + " 2>&1").c_str(), "r");
    for (char part[4096]; size_t size = fread(part, 1, sizeof part, pipe);)
        outcome.output.append(part, size);
    outcome.status = WEXITSTATUS(pclose(pipe));
    engine::Delete(file);
    return outcome;
}

} // namespace

TEST(Pilot, ReportsTheFailedLineAndTheReason) {
    const std::pair<const char*, std::vector<const char*>> cases[] = {
        {"jump", {"unknown command", "tap PATH"}},
        {"wait soon", {"\"soon\" is not a number"}},
        {"scene Nowhere", {"scenes/Nowhere.scene.xml: not found"}},
        {"until percent 99% within 0.2", {"the object shows \"none\""}},
        {"until nothing within 0.2", {"no object is called \"nothing\"", "desk/percent: \"none\""}},
        {"tap row", {"several objects are called \"row\""}},
        {"tap covered", {"\"desk/lid\" covers the object"}},
        {"tap secret", {"\"desk/secret\" is inactive"}},
        {"type row[2] text", {"the object is not a text field"}},
        {"tap broken", {"the application logged a fault", "no animation is called \"Wave\""}},
        {"phone screen 1080", {"expected: phone screen WIDTH HEIGHT"}},
        {"phone screen 0 1920", {"must be between 100 and 8000 pixels"}},
        {"phone mood 1", {"unknown phone setting \"mood\"", "language NAME"}},
        {"phone date 2027-02-30", {"there is no such date"}},
        {"phone network dead", {"expected: phone network on|slow|off"}},
        {"key Escape", {"unknown key \"Escape\"", "Back Enter"}},
        {"release 2", {"this finger is not on the screen"}},
        {"tap =Start", {"no object is called \"=Start\"", "desk/percent: \"none\""}},
        {"sensor mood 1", {"unknown sensor setting"}},
    };
    for (auto& [line, messages] : cases) {
        auto outcome = RunPilot(std::string("speed 20\nscene Desk\n") + line + "\nwait 0\n");
        EXPECT_EQ(outcome.status, 1) << line;
        EXPECT_THAT(outcome.output, HasSubstr(std::string(".pilot:3: ") + line));
        for (auto* message : messages)
            EXPECT_THAT(outcome.output, HasSubstr(message));
    }
}
