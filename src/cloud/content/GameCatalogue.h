#pragma once

#include "framework/SafeDictionary.h"
#include "records/ContentManifest.h"
#include "records/GameInfoEntry.h"

#include <map>
#include <string>
#include <vector>

namespace cloud {

/// Which games each method offers, and whether they are on this phone.
struct GameCatalogue {
    framework::SafeDictionary<uint32_t, std::vector<records::GameInfoEntry>> entries; ///< by method, in file order
    std::map<std::string, records::GameInfoRaw> raw; ///< by the part of the bundle's name before its first "_"
    std::map<records::EDifficultyLevel, double> multiplierLevels;

    /// From the text of "game_info.json"; throws JsonError.
    static GameCatalogue Read(const std::string& text, const std::vector<records::AssetBundleMetadata>& cached,
                              const std::vector<records::AssetBundleMetadata>& offered);

    double GetGameMultiplierLevelsFor(records::EDifficultyLevel level) const; ///< not a number: none

    /// Without its scenes a game is not installed. It is up to date when both of its bundles are those on offer.
    static records::GameInfoState StateOf(const std::string& contentBundle,
                                          const std::vector<records::AssetBundleMetadata>& cached,
                                          const std::vector<records::AssetBundleMetadata>& offered);
};

} // namespace cloud
