#include "startup/SessionContent.h"

#include "cloud/content/ContentDataManager.h"
#include "cloud/PersistentDataManager.h"

namespace startup {

static cloud::ContentDataManager& Content() {
    return *cloud::ContentDataManager::Instance();
}

std::optional<records::Methodology> SessionContent::SelectedMethodology() const {
    auto method = Content().GetSelectedMethodology();
    return method ? std::optional(*method) : std::nullopt;
}

std::optional<records::GameDesc> SessionContent::SelectedGameDesc() const {
    try {
        return *Content().GetSelectedGameInfo().gameDesc;
    } catch (const std::exception&) {
        return std::nullopt; // no game is selected
    }
}

std::vector<records::FrameDesc> SessionContent::FrameDescs() const {
    return Content().FrameDescs();
}

double SessionContent::HardPhaseDurationMultiplier() const {
    return Content().GetCurrentGameMultiplierLevels();
}

std::vector<records::AchieveDesc> SessionContent::Achievements(uint32_t gameId, uint32_t methodId) const {
    return Content().GetAchievement(int(gameId), int(methodId));
}

void SessionContent::LoadDataSync() {
    cloud::PersistentDataManager::Instance()->LoadDataSync();
}

void SessionContent::LoadAllFromBuildIn(bool isLoadGame) {
    Content().LoadAllFromBuildIn(isLoadGame);
}

std::map<uint32_t, std::vector<records::GameInfoEntry>> SessionContent::GameInfoEntries() const {
    auto& entries = Content().GameInfoEntries();
    return {entries.begin(), entries.end()};
}

records::GroupMethodologesModel SessionContent::Methodologes() const {
    auto catalogue = Content().Methodologes();
    return catalogue ? *catalogue : records::GroupMethodologesModel();
}

records::GameInfoEntry SessionContent::GetSelectedGameInfo() const {
    return Content().GetSelectedGameInfo();
}

} // namespace startup
