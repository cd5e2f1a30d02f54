#include "game_host/core/SavesManager.h"

#include "engine/core/Text.h"

namespace game_host {

void SavesManager::Rename(const std::string& gameName, const std::string& newGameName) {
    engine::RunGuarded("[SavesManager] Can't rename the data of " + gameName, [&] {
        const std::string before = GetSaveName(gameName), after = GetSaveName(newGameName);
        if (const std::filesystem::path folder = UserFolder(); !folder.empty()) {
            if (exists(folder / before))
                rename(folder / before, folder / after);
        } else if (const auto text = engine::Preferences::Get().Find(before)) {
            engine::Preferences::Get().Set(after, *text);
            engine::Preferences::Get().Delete(before);
        }
    });
}

std::string SavesManager::GetSaveName(const std::string& gameName) {
    return "state" + (engine::Trim(gameName).empty() ? "" : gameName) + ".bin";
}

} // namespace game_host
