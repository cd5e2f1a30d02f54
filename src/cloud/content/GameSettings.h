#pragma once

#include "records/RelaxSettings.h"

#include <map>
#include <memory>
#include <string>

namespace cloud {

/// Game settings from "relax-gamesettings.json" and "plane-gamesettings.json". Contains the text of both files, and the
/// records parsed from `relaxGSJson`.
struct GameSettings {
    std::string relaxGSJson;
    std::string emgGSJson;
    records::FBFBControlSettings eegVAVControlSettings;
    std::map<int, std::shared_ptr<const records::FControlSettings>> eegGameSettings; ///< settings by game id
    std::map<int, std::shared_ptr<const records::FImageGameSettings>> eegImageGameSettings;

    /// Returns a copy with new settings. `relax` and `plane` are the contents of the two files. Sections missing from
    /// `relax` keep their current settings. Throws if `relax` is invalid or has two records for one game.
    GameSettings With(const std::string& relax, const std::string& plane) const;

    /// Returns the game's settings, or default settings if it has none.
    std::shared_ptr<const records::FControlSettings> GetFControlSettings(int gameId) const;
    std::shared_ptr<const records::FImageGameSettings> GetFImageSettings(int gameId) const;
};

} // namespace cloud
