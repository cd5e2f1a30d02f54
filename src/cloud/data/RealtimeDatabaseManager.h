#pragma once

#include "backend/IRecordTree.h"
#include "cloud/DatabaseCacheData.h"
#include "framework/IDataLoadSequenceItem.h"
#include "framework/Singleton.h"
#include "records/AchieveDesc.h"
#include "records/ScoreGame.h"
#include "records/Statistic.h"
#include "records/StatisticChart.h"
#include "records/User.h"

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace cloud {

/// The signed-in user's records at the service: sessions, scores, charts, achievements. Each read ends with one of its
/// two events, each failed write with its own. Lists that were read are kept, so that screens may ask again and again.
/// Main thread only.
class RealtimeDatabaseManager : public framework::Singleton<RealtimeDatabaseManager>,
                                public framework::IDataLoadSequenceItem,
                                public engine::Tracked {
public:
    engine::Event<const records::User&> ReadUserInformationOnCompleted;
    engine::Event<> ReadUserInformationOnFaulted;
    engine::Event<const std::vector<records::Statistic>&> ReadStatisticListOnCompleted;
    engine::Event<> ReadStatisticListOnFaulted;
    engine::Event<const std::optional<records::Statistic>&> ReadStatisticItemOnCompleted; ///< none: not stored
    engine::Event<> ReadStatisticItemOnFaulted;
    engine::Event<const records::StatisticChart&> ReadStatisticChartItemOnCompleted;
    engine::Event<const std::string&> ReadStatisticChartItemOnFaulted; ///< with the chart's id; also when there is none
    engine::Event<const std::vector<records::AchieveDesc>&> ReadAchievementsListOnCompleted;
    engine::Event<> ReadAchievementsListOnFaulted;
    engine::Event<const std::optional<records::AchieveDesc>&> ReadAchievementItemOnCompleted;
    engine::Event<> ReadAchievementItemOnFaulted;
    engine::Event<const std::optional<records::ScoreGame>&> ReadScoreGameItemOnCompleted;
    engine::Event<> ReadScoreGameItemOnFaulted;
    engine::Event<const std::vector<records::ScoreGame>&> ReadScoreGameListOnCompleted;
    engine::Event<> ReadScoreGameListOnFaulted;
    engine::Event<> WriteStatisticOnFaulted;
    engine::Event<> WriteStatisticChartOnFaulted;
    engine::Event<> WriteScoreGameOnFaulted;

    // Whole lists come from the cache while it is clean. Without a user they are what the cache holds.

    void ReadStatisticList();
    void ReadScoreGameList();
    void ReadStatisticChartItem(const std::string& IdChartItem); ///< asks the service only once for each chart
    std::optional<records::StatisticChart> GetStatisticChartItemFromCache(const std::string& IdChartItem) const;

    // Those whose field has that value: a text, a number or a truth value. Always from the service.

    void ReadStatisticList(const std::string& ChildName, const engine::Json& value);
    void ReadScoreGameList(const std::string& ChildName, const engine::Json& value);
    void ReadAchievementsList();
    void ReadAchievementsList(const std::string& ChildName, const engine::Json& value);

    void ReadUserInformation();
    void ReadStatisticItem(const std::string& idStatisticItem);
    void ReadAchievementItem(uint32_t idAchievement);
    void ReadScoreGameItem(const std::string& idScoreGame);

    /// The latest write found no room. Its record waits for some.
    bool IsRoomMissing() const { return isRoomMissing; }
    /// The user's session has ended under the running application, and they were told: nothing can be read until they
    /// sign in again.
    bool IsSessionOver() const { return isSessionOver; }

    void WriteUserInformation(const records::User& item);
    void WriteStatisticItem(const records::Statistic& item);
    void WriteStatisticItemWithChart(const records::Statistic& item, const records::StatisticChart& chart);
    void WriteStatisticChartItem(const records::StatisticChart& item);
    void WriteAchievementsList(const std::vector<records::AchieveDesc>& items);
    void WriteAchievementItem(const records::AchieveDesc& item);
    void WriteScoreGameItem(const records::ScoreGame& item);

    bool StatisticCacheLoaded() const { return !statistics.cache.IsDirty(); }
    bool ScoreGameCacheLoaded() const { return !scores.cache.IsDirty(); }
    bool AllCacheLoaded() const { return StatisticCacheLoaded() && ScoreGameCacheLoaded(); }
    void ResetCache();

    /// Reads both lists anew.
    void ReloadToCache() override;

private:
    friend Singleton;
    RealtimeDatabaseManager() = default;

    /// A list of the user's, and what is known of it here.
    template <class T>
    struct List {
        const char* node;
        const char* name; ///< as the log has it
        const engine::Event<const std::vector<T>&>& completed;
        const engine::Event<>& faulted;
        DatabaseCacheData<T> cache{};
        int writes = 0; ///< so far: what was asked for before the last one lacks that record

        void OnWrite() {
            ++writes;
            cache.SetDirty(true);
        }
    };

    template <class T>
    using Take = std::function<void(const std::type_identity_t<T>&)>;

    template <class T>
    void ReadKept(List<T>& list);
    template <class T>
    void ReadList(const List<T>& list, const std::optional<backend::FieldEquals>& filter,
                  Take<std::vector<T>> completed);
    template <class T>
    void ReadItem(const std::string& place, const char* operation, Take<std::optional<T>> completed,
                  std::function<void()> faulted);
    template <class T>
    void Write(const std::string& place, const T& item, const char* operation, std::function<void()> completed,
               std::function<void()> faulted);

    /// True for an answer of no use: it failed, or comes after its user has left and must not reach the next one. It is
    /// logged, and whoever has to sign in again is told.
    bool Refuse(const backend::Error& error, const std::string& user, const std::string& operation);
    void OnReloadToCacheComplete();
    void OnCacheReloadFail();
    void FollowReload(bool follow);

    List<records::Statistic> statistics{"/Statistics", "Statistic", ReadStatisticListOnCompleted,
                                        ReadStatisticListOnFaulted};
    List<records::ScoreGame> scores{"/ScoreGame", "ScoreGame", ReadScoreGameListOnCompleted,
                                    ReadScoreGameListOnFaulted};
    List<records::AchieveDesc> achievements{"/Achievements", "Achievements", ReadAchievementsListOnCompleted,
                                            ReadAchievementsListOnFaulted}; ///< never kept
    AddableDatabaseCacheData<records::StatisticChart> charts;
    bool isRoomMissing = false;
    bool isSessionOver = false;
};

} // namespace cloud
