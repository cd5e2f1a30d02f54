#pragma once

#include "engine/core/Callback.h"
#include "training/ISessionServices.h"

namespace startup {

/// Stores session results in the backend.
class SessionStore : public training::ISessionStore, public engine::LifetimeTracked {
public:
    std::string UserId() const override;
    void ReadScoreGameList(std::function<void(const ScoreList&)> onRead) override;
    void WriteStatisticItem(const records::Statistic& item) override;
    void WriteStatisticChartItem(const records::StatisticChart& item) override;
    void WriteScoreGameItem(const records::ScoreGame& item) override;

private:
    void OnScoreGameListRead(const std::vector<records::ScoreGame>& list) { Answer(list); }
    void OnFaulted() { Answer(std::nullopt); }
    void Answer(const ScoreList& list);

    std::vector<std::function<void(const ScoreList&)>> waiting;
};

} // namespace startup
