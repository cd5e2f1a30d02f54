#include "cloud/content/GameSettings.h"

#include "engine/core/Json.h"
#include "engine/core/Log.h"

#include <stdexcept>

namespace cloud {

namespace {

template <class Record>
std::map<int, std::shared_ptr<const Record>> IndexByGameId(const std::vector<Record>& list) {
    std::map<int, std::shared_ptr<const Record>> records;
    for (const Record& record : list)
        if (!records.emplace(record.GameID, std::make_shared<const Record>(record)).second)
            throw std::runtime_error("relax-gamesettings.json: game " + std::to_string(record.GameID) +
                                     " appears twice");
    return records;
}

template <class Record>
std::shared_ptr<const Record> Find(const std::map<int, std::shared_ptr<const Record>>& records, int gameId,
                                   const std::string& place) {
    if (const auto found = records.find(gameId); found != records.end())
        return found->second;
    engine::Log::Info("[ContentDataManager][" + place + "] not found for gameId=" + std::to_string(gameId) +
                      ", load default");
    return std::make_shared<const Record>();
}

} // namespace

GameSettings GameSettings::With(const std::string& relax, const std::string& plane) const {
    const auto read = engine::ParseJson<records::RelaxGameSettingsArray>(relax);
    GameSettings next = *this;
    next.relaxGSJson = relax;
    next.emgGSJson = plane;
    if (read.vAVControlSettings)
        next.eegVAVControlSettings = *read.vAVControlSettings;
    if (read.gameSettings)
        next.eegGameSettings = IndexByGameId(*read.gameSettings);
    if (read.imageGameSettings)
        next.eegImageGameSettings = IndexByGameId(*read.imageGameSettings);
    return next;
}

std::shared_ptr<const records::FControlSettings> GameSettings::GetFControlSettings(int gameId) const {
    return Find(eegGameSettings, gameId, "GetFControlSettings");
}

std::shared_ptr<const records::FImageGameSettings> GameSettings::GetFImageSettings(int gameId) const {
    return Find(eegImageGameSettings, gameId, "GetFImageSettings");
}

} // namespace cloud
