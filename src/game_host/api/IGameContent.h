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
    virtual std::string GetGameCalibrationLabel() const = 0; ///< may be empty
    virtual std::vector<std::string> GetGameCalibrationRequests() const = 0; ///< may be empty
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

/// The content and the user's data, as the application provides them to the host.
class IGameContent : public IGameContentData, public IGameConfigProvider {
public:
    virtual std::shared_ptr<const records::GameInfo> SelectedGame() const = 0; ///< null if no game is selected
    virtual std::string PlaneGameSettings() const = 0; ///< of all games but the relax games, as JSON; may be empty
    virtual std::string UserId() const = 0; ///< empty if no user is signed in
};

} // namespace game_host
