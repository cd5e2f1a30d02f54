#pragma once

#include "records/RelaxSettings.h"

#include <map>
#include <memory>
#include <string>

namespace cloud {

/// Game settings from the content: parsed records for the relax games, JSON text for the others.
struct GameSettings {
    std::string relaxGSJson;
    std::string emgGSJson;
    records::FBFBControlSettings eegVAVControlSettings;
    std::map<int, std::shared_ptr<const records::FControlSettings>> eegGameSettings; ///< settings by game id
    std::map<int, std::shared_ptr<const records::FImageGameSettings>> eegImageGameSettings;

    /// Returns a copy that is updated from the texts of the settings files. Sections that are missing keep their
    /// values. Throws if `relax` is damaged or has two records for one game.
    GameSettings With(const std::string& relax, const std::string& plane) const;

    /// Returns the game's settings, or default settings if it has none.
    std::shared_ptr<const records::FControlSettings> GetFControlSettings(int gameId) const;
    std::shared_ptr<const records::FImageGameSettings> GetFImageSettings(int gameId) const;
};

} // namespace cloud
