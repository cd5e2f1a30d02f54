#include "ui/training/ScoreReading.h"

#include "cloud/data/RealtimeDatabaseManager.h"

namespace ui::training {

void ScoreReading::Start(std::function<void(const Scores&)> onCompleted, std::function<void()> onFaulted) {
    completed = std::move(onCompleted);
    faulted = std::move(onFaulted);
    auto& database = cloud::RealtimeDatabaseManager::Instance();
    database.ReadScoreGameListOnCompleted.AddOnce({this, &ScoreReading::Completed});
    database.ReadScoreGameListOnFaulted.AddOnce({this, &ScoreReading::Faulted});
    database.ReadScoreGameList();
}

void ScoreReading::Stop() {
    auto& database = cloud::RealtimeDatabaseManager::Instance();
    database.ReadScoreGameListOnCompleted.Remove({this, &ScoreReading::Completed});
    database.ReadScoreGameListOnFaulted.Remove({this, &ScoreReading::Faulted});
}

void ScoreReading::Completed(const Scores& scores) {
    Stop();
    completed(scores);
}

void ScoreReading::Faulted() {
    Stop();
    faulted();
}

const records::ScoreGame* ScoreReading::Find(const Scores& scores, uint32_t methodId, uint32_t gameId) {
    for (auto& score : scores)
        if (score.methodId == methodId && score.gameId == gameId)
            return &score;
    return nullptr;
}

} // namespace ui::training
