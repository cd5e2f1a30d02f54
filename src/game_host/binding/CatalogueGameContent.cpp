#include "game_host/binding/CatalogueGameContent.h"

#include "cloud/auth/AuthManager.h"
#include "cloud/content/ContentDataManager.h"

namespace game_host {

static cloud::ContentDataManager& Content() {
    return *cloud::ContentDataManager::Instance();
}

std::string CatalogueGameContent::GetGameCalibrationLabel() const {
    return Content().GetGameCalibrationLabel();
}

std::vector<std::string> CatalogueGameContent::GetGameCalibrationRequests() const {
    return Content().GetGameCalibrationRequests();
}

bool CatalogueGameContent::FControlSettingsExists(int gameId) const {
    return Content().FControlSettingsExists(gameId);
}

std::shared_ptr<const records::FControlSettings> CatalogueGameContent::GetFControlSettings(int gameId) const {
    return Content().GetFControlSettings(gameId);
}

bool CatalogueGameContent::FImageSettingsExists(int gameId) const {
    return Content().FImageSettingsExists(gameId);
}

std::shared_ptr<const records::FImageGameSettings> CatalogueGameContent::GetFImageSettings(int gameId) const {
    return Content().GetFImageSettings(gameId);
}

std::shared_ptr<const records::GameInfo> CatalogueGameContent::SelectedGame() const {
    std::shared_ptr<const records::GameInfo> game;
    engine::RunGuarded("[CatalogueGameContent] Can't find the selected game",
                       [&] { game = Content().GetSelectedGameInfo().gameInfo; });
    return game;
}

std::string CatalogueGameContent::GameSettingsJson() const {
    std::string settings;
    Content().LoadPlaneGameSettings([&](const std::string& text) { settings = text; });
    return settings;
}

std::string CatalogueGameContent::UserId() const {
    auto* accounts = cloud::AuthManager::Instance();
    return accounts ? accounts->UserId() : "";
}

} // namespace game_host
