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
    virtual std::vector<std::string> GetGameCalibrationRequests() const = 0; ///< likewise
};

/// The settings of the relax games.
class IGameConfigProvider {
public:
    virtual ~IGameConfigProvider() = default;
    virtual bool FControlSettingsExists(int gameId) const = 0;
    virtual std::shared_ptr<const records::FControlSettings> GetFControlSettings(int gameId) const = 0;
    virtual bool FImageSettingsExists(int gameId) const = 0;
    virtual std::shared_ptr<const records::FImageGameSettings> GetFImageSettings(int gameId) const = 0;
};

/// What the host needs of the content and its user. The application has it.
class IGameContent : public IGameContentData, public IGameConfigProvider {
public:
    virtual std::shared_ptr<const records::GameInfo> SelectedGame() const = 0; ///< none when nothing is selected
    virtual std::string PlaneGameSettings() const = 0; ///< the other games' settings as JSON; empty when there are none
    virtual std::string UserId() const = 0; ///< empty when nobody is signed in
};

} // namespace game_host
