#include "game_host/core/SavesManager.h"

#include "engine/core/Text.h"

namespace game_host {

std::string SavesManager::GetSaveName(const std::string& gameName) {
    return "state" + (engine::Trim(gameName).empty() ? "" : gameName) + ".bin";
}

} // namespace game_host
