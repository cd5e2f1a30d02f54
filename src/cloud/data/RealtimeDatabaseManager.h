#pragma once

#include "backend/interfaces/IRecordTree.h"
#include "cloud/DatabaseCacheData.h"
#include "framework/IDataLoadSequenceItem.h"
#include "framework/Singleton.h"
#include "records/AchieveDesc.h"
#include "records/ScoreGame.h"
#include "records/Statistic.h"
#include "records/StatisticChart.h"
#include "records/User.h"

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace cloud {

/// Reads and writes the signed-in user's records in the backend: sessions, scores, charts, achievements. Each read
/// raises either its OnCompleted or its OnFaulted event. Whole lists and charts are cached, so that screens can request
/// them repeatedly. Main thread only.
class RealtimeDatabaseManager : public framework::Singleton<RealtimeDatabaseManager>,
                                public framework::IDataLoadSequenceItem,
                                public engine::LifetimeTracked {
public:
    engine::Event<const records::User&> ReadUserInformationOnCompleted;
    engine::Event<> ReadUserInformationOnFaulted;
    engine::Event<const std::vector<records::Statistic>&> ReadStatisticListOnCompleted;
    engine::Event<> ReadStatisticListOnFaulted;
    /// The argument is nullopt if the record doesn't exist.
    engine::Event<const std::optional<records::Statistic>&> ReadStatisticItemOnCompleted;
    engine::Event<> ReadStatisticItemOnFaulted;
    engine::Event<const records::StatisticChart&> ReadStatisticChartItemOnCompleted;
    /// The argument is the chart's id. Also raised if the chart doesn't exist.
    engine::Event<const std::string&> ReadStatisticChartItemOnFaulted;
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

    // ReadStatisticList() and ReadScoreGameList() use the cache if it is up to date, or if no user is signed in.

    void ReadStatisticList();
    void ReadScoreGameList();
    void ReadStatisticChartItem(const std::string& IdChartItem); ///< uses the cache if it contains the chart
    std::optional<records::StatisticChart> GetStatisticChartItemFromCache(const std::string& IdChartItem) const;

    /// Like ReadScoreGameList(), but uses the cache only if the backend can't be read. Call this before changing a
    /// score, because the user may have replaced the data folder in the meantime, for example with one from another
    /// computer.
    void ReadNewestScoreGameList();

    // These functions always read from the backend. If `ChildName` and `value` are given, they read only records whose
    // field `ChildName` equals `value` (a string, number or Boolean).

    void ReadStatisticList(const std::string& ChildName, const engine::Json& value);
    void ReadScoreGameList(const std::string& ChildName, const engine::Json& value);
    void ReadAchievementsList();
    void ReadAchievementsList(const std::string& ChildName, const engine::Json& value);

    void ReadUserInformation();
    void ReadStatisticItem(const std::string& idStatisticItem);
    void ReadAchievementItem(uint32_t idAchievement);
    void ReadScoreGameItem(const std::string& idScoreGame);

    /// If true, the user has been notified, and must sign in again before any record can be read.
    bool IsSignInExpired() const { return isSignInExpired; }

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

    /// Clears the cache, and reads the lists of sessions and scores again.
    void ReloadToCache() override;

private:
    friend Singleton;
    RealtimeDatabaseManager() = default;

    /// A pointer to a list of records, never null. The list is shared instead of copied, because copying several years
    /// of records would interrupt rendering.
    template <class T>
    using Items = std::shared_ptr<const std::vector<T>>;

    /// One of the user's record lists, with its events and its cache.
    template <class T>
    struct List {
        const char* node;
        const char* name; ///< used in log messages
        const engine::Event<const std::vector<T>&>& completed;
        const engine::Event<>& faulted;
        ConfigCacheData<Items<T>> cache{};
        int writeCount = 0; ///< if this changes while the list is being read, the result is outdated

        void OnWrite() {
            ++writeCount;
            cache.SetDirty(true);
        }
        Items<T> Cached() const {
            const auto items = cache.Data();
            return items ? items : std::make_shared<const std::vector<T>>();
        }
    };

    template <class T>
    using ItemCallback = std::function<void(const std::type_identity_t<T>&)>;

    template <class T>
    void ReadThroughCache(List<T>& list);
    template <class T>
    void ReadIntoCache(List<T>& list, std::function<void()> faulted);
    template <class T>
    void ReadList(const List<T>& list, const std::optional<backend::FieldEquals>& filter,
                  std::function<void(const Items<T>&)> completed, std::function<void()> faulted);
    template <class T>
    void ReadUncached(const List<T>& list, const std::optional<backend::FieldEquals>& filter);
    template <class T>
    void ReadItem(const std::string& path, const char* operation, ItemCallback<std::optional<T>> completed,
                  std::function<void()> faulted);
    template <class T>
    void Write(const std::string& path, const T& item, const char* operation, std::function<void()> completed,
               std::function<void()> faulted);

    /// Returns true if a reply can't be used: it is an error, or `user`, who sent the request, is no longer signed in.
    /// Logs the reason. If the backend no longer accepts the user's sign-in, asks the user to sign in again.
    bool HandleReplyError(const backend::Error& error, const std::string& user, const std::string& operation);
    void OnReloadToCacheComplete();
    void OnCacheReloadFail();
    void SetReloadResultSubscribed(bool subscribed);

    List<records::Statistic> statistics{"/Statistics", "Statistic", ReadStatisticListOnCompleted,
                                        ReadStatisticListOnFaulted};
    List<records::ScoreGame> scores{"/ScoreGame", "ScoreGame", ReadScoreGameListOnCompleted,
                                    ReadScoreGameListOnFaulted};
    List<records::AchieveDesc> achievements{"/Achievements", "Achievements", ReadAchievementsListOnCompleted,
                                            ReadAchievementsListOnFaulted}; ///< this list is never cached
    AddableDatabaseCacheData<records::StatisticChart> charts;
    bool isSignInExpired = false;
};

} // namespace cloud
