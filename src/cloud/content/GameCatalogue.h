#pragma once

#include "framework/SafeDictionary.h"
#include "records/ContentManifest.h"
#include "records/GameInfoEntry.h"

#include <map>
#include <string>
#include <vector>

namespace cloud {

/// The games that each training method offers, with their installation state.
struct GameCatalogue {
    /// Games by the id of their training method, in the order of "game_info.json".
    framework::SafeDictionary<uint32_t, std::vector<records::GameInfoEntry>> entries;
    /// Games by the part of their bundle name before the first "_".
    std::map<std::string, records::GameInfoRaw> raw;
    std::map<records::EDifficultyLevel, double> multipliersByLevel;

    /// Reads the games from the text of "game_info.json". Throws JsonError if the text is invalid.
    static GameCatalogue Read(const std::string& text, const std::vector<records::AssetBundleMetadata>& cached,
                              const std::vector<records::AssetBundleMetadata>& offered);

    double GetGameMultiplierLevelsFor(records::EDifficultyLevel level) const; ///< NaN if the level isn't configured

    /// Compares the hashes of the game's ".map" and ".assets" bundles in the two lists. Returns NotInstalled if a list
    /// lacks the ".map" bundle, Installed if the hashes are equal, and otherwise NeedUpdate.
    static records::GameInfoState StateOf(const std::string& contentBundle,
                                          const std::vector<records::AssetBundleMetadata>& cached,
                                          const std::vector<records::AssetBundleMetadata>& offered);
};

} // namespace cloud
