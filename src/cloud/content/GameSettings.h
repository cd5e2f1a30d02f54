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
    std::map<int, std::shared_ptr<const records::FControlSettings>> eegGameSettings; ///< by game id
    std::map<int, std::shared_ptr<const records::FImageGameSettings>> eegImageGameSettings;

    /// Returns a copy updated from the texts of the settings files. Missing sections keep their values. Throws for a
    /// damaged file, or for two records of one game.
    GameSettings With(const std::string& relax, const std::string& plane) const;

    /// Returns defaults for a game without settings.
    std::shared_ptr<const records::FControlSettings> GetFControlSettings(int gameId) const;
    std::shared_ptr<const records::FImageGameSettings> GetFImageSettings(int gameId) const;
};

} // namespace cloud
