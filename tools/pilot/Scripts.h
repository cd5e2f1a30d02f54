#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace pilot {

struct Script {
    std::string name;
    std::string lines;
};

/// Runs the scripts in a row, each with a fresh start of the application, in a process of its own, on what the former
/// ones have stored. Ends with the first line that does not hold: then 1, otherwise 0, and what a shell would say of a
/// crash. Files of the folder `assets`, if one is given, come before the application's own.
int RunScripts(const std::vector<Script>& scripts, const std::filesystem::path& assets);

} // namespace pilot
