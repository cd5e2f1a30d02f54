#include "engine/core/Files.h"
#include "engine/core/Text.h"
#include "engine/host/Crash.h"
#include "engine/host/Phone.h"
#include "Pilot.h"

#include <unistd.h>

#include <iostream>

/// Runs the script's lines; false after the first one that does not hold.
static bool RunScript(const std::string& name, const std::string& script) {
    pilot::Pilot pilot;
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

/// pilot [--data FOLDER] SCRIPT: what the application stores goes to the folder, or is forgotten at the end.
int main(int count, char** arguments) {
    std::vector<std::string> words(arguments + 1, arguments + count);
    std::filesystem::path kept;
    if (words.size() == 3 && words[0] == "--data") {
        kept = std::filesystem::absolute(words[1]);
        words.erase(words.begin(), words.begin() + 2);
    }
    auto script = words.size() == 1 ? engine::TryReadText(words[0]) : std::nullopt;
    if (!script) {
        std::cerr << "Use: pilot [--data FOLDER] SCRIPT\n";
        return 2;
    }
    engine::ReportCrashes();
    engine::Phone::Get().systemLanguage = "English";
    auto temporary = std::filesystem::temp_directory_path() / ("pilot-" + std::to_string(getpid()));
    engine::SetDataFolder(kept.empty() ? temporary : kept);
    bool held = RunScript(words[0], *script);
    engine::Delete(temporary);
    return held ? 0 : 1;
}
