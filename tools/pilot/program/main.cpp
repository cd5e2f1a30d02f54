#include "engine/core/Files.h"
#include "pilot/Scripts.h"

#include <cstdlib>
#include <iostream>

/// pilot [--data FOLDER] [--assets FOLDER] SCRIPT…: runs the scripts. The application stores its data in the --data
/// folder. If this option is missing, a temporary folder is used. Files in the --assets folder take precedence over the
/// application's own.
int main(int count, char** arguments) {
    std::vector<std::string> names(arguments + 1, arguments + count);
    auto dataFolder = engine::ExtractFolderOption(names, "--data");
    auto assets = engine::ExtractFolderOption(names, "--assets");
    std::vector<pilot::Script> scripts;
    for (auto& name : names)
        if (auto lines = engine::TryReadText(name))
            scripts.push_back({name, *lines});
        else
            std::cerr << "Can't read the script " << name << ".\n";
    if (scripts.empty() || scripts.size() < names.size()) {
        std::cerr << "Usage: pilot [--data FOLDER] [--assets FOLDER] SCRIPT...\n";
        return 2;
    }
    std::string temporary = std::filesystem::temp_directory_path() / "pilot-XXXXXX";
    if (!mkdtemp(temporary.data())) {
        std::cerr << "Can't create the folder " << temporary << ".\n";
        return 2;
    }
    engine::SetDataFolder(dataFolder.empty() ? std::filesystem::path(temporary) : dataFolder);
    int status = pilot::RunScripts(scripts, assets);
    engine::Delete(temporary);
    return status;
}
