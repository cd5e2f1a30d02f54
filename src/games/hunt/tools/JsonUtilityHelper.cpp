#include "games/hunt/tools/JsonUtilityHelper.h"

#include "engine/assets/AssetFiles.h"

#include <stdexcept>

namespace games::hunt {

std::filesystem::path JsonUtilityHelper::GetJsonFilePath(const std::string& fileName) {
    if (!engine::IsSafeAssetName(fileName))
        throw std::invalid_argument("'" + fileName + "' isn't a relative path inside the assets folder");
    return engine::AssetsFolder() / fileName;
}

} // namespace games::hunt
