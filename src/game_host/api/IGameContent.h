#pragma once

#include "records/GameInfo.h"
#include "records/RelaxSettings.h"

#include <memory>
#include <string>
#include <vector>

namespace game_host {

/// The selected game's texts in the user's language.
class IGameContentData {
public:
    virtual ~IGameContentData() = default;
    virtual std::string GetGameCalibrationLabel() const = 0; ///< text shown during the calibration; may be empty
    /// Returns the texts to show before the calibration. The list may be empty.
    virtual std::vector<std::string> GetGameCalibrationRequests() const = 0;
};

/// Settings of the relax games, which show a film or pictures.
class IGameConfigProvider {
public:
    virtual ~IGameConfigProvider() = default;
    virtual bool FControlSettingsExists(int gameId) const = 0;
    virtual std::shared_ptr<const records::FControlSettings> GetFControlSettings(int gameId) const = 0;
    virtual bool FImageSettingsExists(int gameId) const = 0;
    virtual std::shared_ptr<const records::FImageGameSettings> GetFImageSettings(int gameId) const = 0;
};

/// Content and user data that the application provides to the game host.
class IGameContent : public IGameContentData, public IGameConfigProvider {
public:
    virtual std::shared_ptr<const records::GameInfo> SelectedGame() const = 0; ///< null if no game is selected
    /// Returns the settings of all games except the relax games, or an empty string if the content has none.
    virtual std::string GameSettingsJson() const = 0;
    virtual std::string UserId() const = 0; ///< empty if no user is signed in
};

} // namespace game_host
