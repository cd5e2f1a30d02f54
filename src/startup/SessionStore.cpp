#include "startup/SessionStore.h"

#include "cloud/auth/AuthManager.h"
#include "cloud/data/RealtimeDatabaseManager.h"

namespace startup {

using cloud::RealtimeDatabaseManager;

std::string SessionStore::UserId() const {
    return cloud::AuthManager::Instance()->UserId();
}

void SessionStore::ReadScoreGameList(std::function<void(const ScoreList&)> onRead) {
    waiting.push_back(std::move(onRead));
    auto& database = RealtimeDatabaseManager::Instance();
    database.ReadScoreGameListOnCompleted.AddUnique({this, &SessionStore::OnScoreGameListRead});
    database.ReadScoreGameListOnFaulted.AddUnique({this, &SessionStore::OnFaulted});
    database.ReadNewestScoreGameList();
}

void SessionStore::Answer(const ScoreList& list) {
    auto& database = RealtimeDatabaseManager::Instance();
    database.ReadScoreGameListOnCompleted.Remove({this, &SessionStore::OnScoreGameListRead});
    database.ReadScoreGameListOnFaulted.Remove({this, &SessionStore::OnFaulted});
    for (auto& onRead : std::exchange(waiting, {}))
        onRead(list);
}

void SessionStore::WriteStatisticItem(const records::Statistic& item) {
    RealtimeDatabaseManager::Instance().WriteStatisticItem(item);
}

void SessionStore::WriteStatisticChartItem(const records::StatisticChart& item) {
    RealtimeDatabaseManager::Instance().WriteStatisticChartItem(item);
}

void SessionStore::WriteScoreGameItem(const records::ScoreGame& item) {
    RealtimeDatabaseManager::Instance().WriteScoreGameItem(item);
}

} // namespace startup
