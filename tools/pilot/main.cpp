#include "engine/core/Files.h"
#include "engine/core/Text.h"
#include "engine/host/Crash.h"
#include "engine/host/Phone.h"
#include "Pilot.h"

#include <unistd.h>

#include <algorithm>
#include <iostream>

/// Runs the script's lines; false after the first one that does not hold.
static bool RunScript(const std::string& name, const std::string& script, const std::filesystem::path& assets) {
    pilot::Pilot pilot(assets);
    int number = 0;
    for (auto& line : engine::Split(script, "\n")) {
        ++number;
        try {
            pilot.Run(line);
        } catch (const std::exception& error) {
            std::cerr << name << ":" << number << ": " << line << "\n  " << error.what() << "\n";
            return false;
        }
    }
    return true;
}

/// Takes "--name FOLDER" out of the words; empty when it isn't there.
static std::filesystem::path TakeFolder(std::vector<std::string>& words, const std::string& name) {
    auto found = std::ranges::find(words, name);
    if (found == words.end() || found + 1 == words.end())
        return {};
    auto folder = std::filesystem::absolute(found[1]);
    words.erase(found, found + 2);
    return folder;
}

/// pilot [--data FOLDER] [--assets FOLDER] SCRIPT: what the application stores goes to the first folder, or is
/// forgotten at the end; files of the second one come before the application's own.
int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    auto kept = TakeFolder(words, "--data");
    auto assets = TakeFolder(words, "--assets");
    auto script = words.size() == 1 ? engine::TryReadText(words[0]) : std::nullopt;
    if (!script) {
        std::cerr << "Use: pilot [--data FOLDER] [--assets FOLDER] SCRIPT\n";
        return 2;
    }
    engine::ReportCrashes();
    engine::Phone::Get().SetSystemLanguage("English");
    auto temporary = std::filesystem::temp_directory_path() / ("pilot-" + std::to_string(getpid()));
    engine::SetDataFolder(kept.empty() ? temporary : kept);
    bool held = RunScript(words[0], *script, assets);
    engine::Delete(temporary);
    return held ? 0 : 1;
}
