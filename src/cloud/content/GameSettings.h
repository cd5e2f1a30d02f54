#pragma once

#include "records/RelaxSettings.h"

#include <map>
#include <memory>
#include <string>

namespace cloud {

/// What the content says about how games behave: the relax games' records, and the text for the others.
struct GameSettings {
    std::string relaxGSJson;
    std::string emgGSJson;
    records::FBFBControlSettings eegVAVControlSettings;
    std::map<int, std::shared_ptr<const records::FControlSettings>> eegGameSettings; ///< by game
    std::map<int, std::shared_ptr<const records::FImageGameSettings>> eegImageGameSettings;

    /// These settings with what the files say; a section that they lack stays as it is. Throws for a damaged file, and
    /// for two records of one game.
    GameSettings With(const std::string& relax, const std::string& plane) const;

    /// Defaults for a game that has none.
    std::shared_ptr<const records::FControlSettings> GetFControlSettings(int gameId) const;
    std::shared_ptr<const records::FImageGameSettings> GetFImageSettings(int gameId) const;
};

} // namespace cloud
