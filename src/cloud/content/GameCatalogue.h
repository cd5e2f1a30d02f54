#pragma once

#include "framework/SafeDictionary.h"
#include "records/ContentManifest.h"
#include "records/GameInfoEntry.h"

#include <map>
#include <string>
#include <vector>

namespace cloud {

/// The games that each method offers, with their installation state.
struct GameCatalogue {
    framework::SafeDictionary<uint32_t, std::vector<records::GameInfoEntry>> entries; ///< by method id, in file order
    std::map<std::string, records::GameInfoRaw> raw; ///< by the part of the bundle's name before its first "_"
    std::map<records::EDifficultyLevel, double> multiplierLevels;

    /// Parses the content of "game_info.json". Throws JsonError.
    static GameCatalogue Read(const std::string& text, const std::vector<records::AssetBundleMetadata>& cached,
                              const std::vector<records::AssetBundleMetadata>& offered);

    double GetGameMultiplierLevelsFor(records::EDifficultyLevel level) const; ///< NaN if not configured

    /// NotInstalled unless both lists have the game's ".map" bundle. Installed if both bundles match, else NeedUpdate.
    static records::GameInfoState StateOf(const std::string& contentBundle,
                                          const std::vector<records::AssetBundleMetadata>& cached,
                                          const std::vector<records::AssetBundleMetadata>& offered);
};

} // namespace cloud
