#include "games/hunt/tools/JsonUtilityHelper.h"

#include "engine/assets/AssetFiles.h"

#include <stdexcept>

namespace games::hunt {

std::filesystem::path JsonUtilityHelper::GetJsonFilePath(const std::string& fileName) {
    if (!engine::IsSafeAssetName(fileName))
        throw std::invalid_argument("'" + fileName + "' is no name of a shipped file");
    return engine::AssetsFolder() / fileName;
}

} // namespace games::hunt
