#pragma once

#include "records/RelaxSettings.h"

#include <map>
#include <memory>
#include <string>

namespace cloud {

/// Game settings from two JSON files. Contains the text of both files, and the records that were parsed from the first
/// one.
struct GameSettings {
    std::string relaxGSJson;
    std::string emgGSJson;
    records::FBFBControlSettings eegVAVControlSettings;
    std::map<int, std::shared_ptr<const records::FControlSettings>> eegGameSettings; ///< settings by game id
    std::map<int, std::shared_ptr<const records::FImageGameSettings>> eegImageGameSettings;

    /// Returns a copy with new settings. `relax` and `plane` are the texts of the two JSON files. If a section is
    /// missing in `relax`, its current settings are kept. Throws if `relax` is invalid or has two records for one game.
    GameSettings With(const std::string& relax, const std::string& plane) const;

    /// Returns the game's settings, or default settings if it has none.
    std::shared_ptr<const records::FControlSettings> GetFControlSettings(int gameId) const;
    std::shared_ptr<const records::FImageGameSettings> GetFImageSettings(int gameId) const;
};

} // namespace cloud
