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
    /// Games by method id, in the order of the file.
    framework::SafeDictionary<uint32_t, std::vector<records::GameInfoEntry>> entries;
    std::map<std::string, records::GameInfoRaw> raw; ///< games by the part of their bundle's name before the first "_"
    std::map<records::EDifficultyLevel, double> multiplierLevels;

    /// Reads the games from the text of "game_info.json". Throws JsonError if the text is invalid.
    static GameCatalogue Read(const std::string& text, const std::vector<records::AssetBundleMetadata>& cached,
                              const std::vector<records::AssetBundleMetadata>& offered);

    double GetGameMultiplierLevelsFor(records::EDifficultyLevel level) const; ///< NaN if the level isn't configured

    /// Compares the game's bundles in both lists. Returns NotInstalled if a list lacks the ".map" bundle, Installed if
    /// both bundles are equal, otherwise NeedUpdate.
    static records::GameInfoState StateOf(const std::string& contentBundle,
                                          const std::vector<records::AssetBundleMetadata>& cached,
                                          const std::vector<records::AssetBundleMetadata>& offered);
};

} // namespace cloud
