#pragma once

#include "game_host/api/IGameContent.h"

namespace game_host {

/// The selected game's texts and settings, from the application's content.
class CatalogueGameContent : public IGameContent {
public:
    std::string GetGameCalibrationLabel() const override;
    std::vector<std::string> GetGameCalibrationRequests() const override;
    bool FControlSettingsExists(int gameId) const override;
    std::shared_ptr<const records::FControlSettings> GetFControlSettings(int gameId) const override;
    bool FImageSettingsExists(int gameId) const override;
    std::shared_ptr<const records::FImageGameSettings> GetFImageSettings(int gameId) const override;
    std::shared_ptr<const records::GameInfo> SelectedGame() const override;
    std::string GameSettingsJson() const override;
    std::string UserId() const override;
};

} // namespace game_host
