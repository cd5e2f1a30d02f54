#pragma once

#include "records/AchieveState.h"
#include "training/ISessionServices.h"
#include "training/ValueByTimeSessionBuffer.h"

#include <memory>

namespace training {

/// Collects and stores the results of one session: statistics, achievement progress and points. Main thread only.
class ScoreController : public std::enable_shared_from_this<ScoreController> {
public:
    explicit ScoreController(const SessionServices& services) : services(services) {}

    /// Creates the session's record, and requests the stored scores.
    void StartGame();
    void StopGame() { needAutomaticSave = false; }

    /// Replaces the session's statistics with newer ones.
    void ProcessSaveStatistic(const records::StatisticChannel& channel);
    /// Updates the achievements with the progress that the game has counted so far.
    void ProcessPackSaveAchieve(const std::vector<records::AchieveState>& pack);
    /// Stores the statistics and the score of the running game, in case the system ends the application. Later calls
    /// overwrite them.
    void SaveInterimSession();
    /// Stores the statistics, charts and score after a game. Does nothing if there are no statistics.
    void SaveSession();

    // These functions add values to the session's two charts, one for the quantity that the training method measures
    // and one for the muscle activity. This application never calls them, so its sessions have no charts.

    void PushStatisticChartValue(double timeCreate, bool deviceUsed, double value) {
        statisticChartSession.PushData(timeCreate, deviceUsed, value);
    }
    void PushAdditionalStatisticChartValue(double timeCreate, bool deviceUsed, double value) {
        additionStatisticChartSession.PushData(timeCreate, deviceUsed, value);
    }
    /// Sets the value of each chart's reference line. Values of 0 or less hide the line.
    void SetStatisticChartNormalizeValues(double main, double additional);

    /// Returns the achievements that can still make progress in this game.
    std::vector<records::AchieveState> GetAchieveState() const;

private:
    void ReadScores();
    void GetScoreItemResult(const ISessionStore::ScoreList& list);
    void AddStoredProgress(std::vector<records::AchieveState>& counted) const;
    void ProcessAchieve();
    void ProcessMethodAchieve(const records::AchieveDesc& desc);
    void ProcessGameAchieve(const records::AchieveDesc& desc, const records::AchieveState& state);
    void SaveStatisticsAndScore();
    void SaveScore();
    void SaveCharts();
    double EarnedAchievementPoints(const records::ScoreSession& session) const;
    const records::AchieveDesc* FindDesc(int64_t id, records::AchieveType type) const;
    double HighestStoredProgress(int64_t achieveId) const;
    double ProgressBeforeSession(const records::AchieveDesc& desc) const;

    SessionServices services;
    std::shared_ptr<records::Statistic> statisticSession;
    /// The score before this session. Nullopt until the stored scores have been read.
    std::optional<records::ScoreGame> scoreGame;
    std::vector<records::AchieveDesc> achieveDescList;
    std::vector<records::ScoreAchieve> achieveSession;
    std::vector<records::ScoreAchieve> achieveGameSession;
    /// Progress that the game reported before the stored scores were read.
    std::vector<records::AchieveState> pendingAchieves;
    ValueByTimeSessionBuffer statisticChartSession{false};
    ValueByTimeSessionBuffer additionStatisticChartSession{false};
    double mainNormalizeValue = -1;
    double additionalNormalizeValue = -1;
    bool isScoreSavePending = false; ///< true if SaveScore() was called before the stored scores were read
    bool needAutomaticSave = false; ///< true while the game is running; despite its name, doesn't trigger a save
};

} // namespace training
