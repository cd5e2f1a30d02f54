#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace pilot {

struct Script {
    std::string name;
    std::string lines;
};

/// Runs the scripts one after the other. Each one starts the application in a new process, with the data that the
/// previous ones have stored. Stops at the first line that fails. Returns 0 for success, 1 for a failed line, or the
/// status that a shell reports for a crash. Files in `assets` take precedence over the application's own; the path may
/// be empty.
int RunScripts(const std::vector<Script>& scripts, const std::filesystem::path& assets);

} // namespace pilot
