#pragma once

#include "records/AchieveState.h"
#include "training/ISessionServices.h"
#include "training/ValueByTimeSessionBuffer.h"

#include <memory>

namespace training {

/// Keeps the results of one session: the statistic, achievement progress and points. Main thread.
class ScoreController : public std::enable_shared_from_this<ScoreController> {
public:
    explicit ScoreController(const SessionServices& services) : services(services) {}

    /// Opens the session's record and asks for the stored scores.
    void StartGame();
    void StopGame() { needAutomaticSave = false; }

    /// The newest figures of the session; they replace the earlier ones.
    void ProcessSaveStatistic(const records::StatisticChannel& channel);
    /// What the game has counted so far.
    void ProcessPackSaveAchieve(const std::vector<records::AchieveState>& pack);
    /// Stores the statistic and the score of a running game as they are by now, should the phone end the application.
    /// What is stored later takes their place.
    void KeepSession();
    /// Stores the statistic, its charts and the score, after a game that allowed it. Without figures there is nothing
    /// to store.
    void SaveSession();

    // The session's two charts: the trained value, and the muscles' activity beside it. They exist for what is pushed;
    // the sessions of this application push nothing, and so have none.

    void PushStatisticChartValue(double timeCreate, bool deviceUsed, double value) {
        statisticChartSession.PushData(timeCreate, deviceUsed, value);
    }
    void PushAdditionalStatisticChartValue(double timeCreate, bool deviceUsed, double value) {
        additionStatisticChartSession.PushData(timeCreate, deviceUsed, value);
    }
    /// Where each chart has its line to compare with; below 0 there is none.
    void SetStatisticChartNormalizeValues(double main, double additional);

    /// The achievements that the game can still advance.
    std::vector<records::AchieveState> GetAchieveState() const;

private:
    void ReadScores();
    void GetScoreItemResult(const ISessionStore::ScoreList& list);
    void AddStoredProgress(std::vector<records::AchieveState>& counted) const;
    void ProcessAchieve();
    void ProcessMethodAchieve(const records::AchieveDesc& desc);
    void ProcessGameAchieve(const records::AchieveDesc& desc, const records::AchieveState& state);
    void WriteSession();
    void SaveScore();
    void SaveCharts();
    double UserPoints(const records::ScoreSession& session) const;
    const records::AchieveDesc* FindDesc(int64_t id, records::AchieveType type) const;
    double TopProgress(int64_t achieveId) const;
    double ProgressBefore(const records::AchieveDesc& desc) const;

    SessionServices services;
    std::shared_ptr<records::Statistic> statisticSession;
    std::optional<records::ScoreGame> scoreGame; ///< before this session; none until the stored scores have been read
    std::vector<records::AchieveDesc> achieveDescList;
    std::vector<records::ScoreAchieve> achieveSession;
    std::vector<records::ScoreAchieve> achieveGameSession;
    std::vector<records::AchieveState> waitingAchieves; ///< what the game counted, until the stored scores are there
    ValueByTimeSessionBuffer statisticChartSession{false};
    ValueByTimeSessionBuffer additionStatisticChartSession{false};
    double mainNormalizeValue = -1;
    double additionalNormalizeValue = -1;
    bool isScoreWaiting = false; ///< the session was to be saved without them
    bool needAutomaticSave = false; ///< the game still runs
};

} // namespace training
