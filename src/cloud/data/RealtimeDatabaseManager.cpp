#include "cloud/data/RealtimeDatabaseManager.h"

#include "backend/interfaces/Backend.h"
#include "cloud/auth/AuthManager.h"
#include "cloud/data/DecodeNode.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/core/SetSubscribed.h"
#include "engine/core/Worker.h"
#include "framework/ApplicationSignals.h"
#include "framework/texts/GetString.h"

#include <algorithm>

namespace cloud {

using backend::Backend;

namespace {

constexpr char userInformationPath[] = "/UserInformation";
constexpr char statisticChartsPath[] = "/StatisticCharts/";

void LogInfo(const std::string& text) {
    engine::Log::Info("[RealtimeDatabaseManager]" + text);
}

void LogFault(const std::string& operation, const std::string& message) {
    engine::Log::Error("[RealtimeDatabaseManager][" + operation + "()] task.IsFaulted, error: '" + message + "'.");
}

std::string UserId() {
    auto* auth = AuthManager::Instance();
    return auth ? auth->UserId() : "";
}

bool IsSignedIn() {
    auto* auth = AuthManager::Instance();
    return auth && auth->signedIn();
}

template <class List>
std::string PathOf(const List& list, const std::string& id) {
    return std::string(list.node) + "/" + id;
}

/// Adds the sessions and totals of `source` to `target`, which is a record of the same game. Does nothing if `target`
/// already contains sessions of `source`, because the two records have then already been merged.
void AddSessions(const records::ScoreGame& source, records::ScoreGame& target) {
    constexpr auto id = &records::ScoreSession::sessionId;
    auto& sessions = target.gameScoreLst;
    if (std::ranges::find_first_of(sessions, source.gameScoreLst, {}, id, id) != sessions.end())
        return;
    sessions.insert(sessions.end(), source.gameScoreLst.begin(), source.gameScoreLst.end());
    target.gameCount += source.gameCount;
    target.bestScore = std::max(target.bestScore, source.bestScore);
    target.gameTime += source.gameTime;
    target.userPointsCommon += source.userPointsCommon;
    target.statPointsCommon += source.statPointsCommon;
}

/// Merges records of the same game. A game can have several records if the user was signed in twice at the same time.
std::vector<records::ScoreGame> MergeByGame(const std::vector<records::ScoreGame>& scores) {
    std::vector<records::ScoreGame> games;
    for (const auto& score : scores) {
        const auto first = std::ranges::find_if(games, [&](const records::ScoreGame& each) {
            return each.methodId == score.methodId && each.gameId == score.gameId;
        });
        first == games.end() ? games.push_back(score) : AddSessions(score, *first);
    }
    return games;
}

template <class T>
std::vector<T> Decode(const std::vector<backend::Node>& nodes) {
    std::vector<T> items;
    for (auto& node : nodes)
        if (auto item = DecodeNode<T>(node))
            items.push_back(std::move(*item));
    if constexpr (std::is_same_v<T, records::ScoreGame>)
        return MergeByGame(items);
    return items;
}

} // namespace

bool RealtimeDatabaseManager::HandleReplyError(const backend::Error& error, const std::string& user,
                                               const std::string& operation) {
    const bool isStillHere = user == UserId();
    isSignInExpired = error.code == backend::ErrorCode::NotSignedIn && isStillHere && !user.empty();
    if (isSignInExpired)
        framework::ApplicationSignals::Instance().ShowMessage.Raise(framework::ToastMsgType::Error,
                                                                    framework::GetString("game_needs_sign_in"));
    if (!error && isStillHere)
        return false;
    LogFault(operation, error ? error.message : "the user has changed");
    return true;
}

/// Reads one of the user's record lists. The database thread decodes the records, because decoding several years of
/// records on the main thread would interrupt rendering.
template <class T>
void RealtimeDatabaseManager::ReadList(const List<T>& list, const std::optional<backend::FieldEquals>& filter,
                                       std::function<void(const Items<T>&)> completed, std::function<void()> faulted) {
    std::string user = UserId();
    auto items = std::make_shared<std::vector<T>>();
    auto decode = [items](const std::vector<backend::Node>& nodes) { *items = Decode<T>(nodes); };
    auto onReply = [this, &list, completed, faulted, user, items](const backend::Error& error) {
        if (HandleReplyError(error, user, "Read" + std::string(list.name) + "List"))
            return faulted();
        completed(items);
    };
    Backend::Get().records->ReadChildren(user + list.node, filter, decode, {this, onReply});
}

template <class T>
void RealtimeDatabaseManager::ReadUncached(const List<T>& list, const std::optional<backend::FieldEquals>& filter) {
    ReadList<T>(list, filter, [&list](const Items<T>& items) { list.completed.Raise(*items); }, std::ref(list.faulted));
}

template <class T>
void RealtimeDatabaseManager::ReadThroughCache(List<T>& list) {
    std::string name = list.name, tag = "[Read" + name + "List] ";
    const auto cached = list.Cached(); // keeps the list in memory, because a handler may replace the cache
    if (!list.cache.IsDirty()) {
        LogInfo(tag + name + " already updated, load from cache");
        return list.completed.Raise(*cached);
    }
    if (!IsSignedIn()) {
        list.cache.ReSave(cached);
        list.completed.Raise(*cached);
        return LogInfo(tag + "Not signed, skip download");
    }
    LogInfo(tag + "download " + name + " from network");
    ReadIntoCache(list, std::ref(list.faulted));
}

template <class T>
void RealtimeDatabaseManager::ReadIntoCache(List<T>& list, std::function<void()> faulted) {
    auto store = [&list, writeCount = list.writeCount](const Items<T>& items) {
        auto old = list.cache.Data();
        list.cache.ReSave(items);
        engine::RunInBackground([old = std::move(old)] {}); // freeing years of records would interrupt rendering
        if (writeCount != list.writeCount)
            list.cache.SetDirty(true);
        list.completed.Raise(*items);
    };
    ReadList<T>(list, {}, store, std::move(faulted));
}

template <class T>
void RealtimeDatabaseManager::ReadItem(const std::string& path, const char* operation,
                                       ItemCallback<std::optional<T>> completed, std::function<void()> faulted) {
    std::string user = UserId();
    auto onReply = [=, this](const backend::Error& error, const std::string& json) {
        if (HandleReplyError(error, user, operation))
            return faulted();
        completed(json.empty() ? std::nullopt : DecodeNode<T>({path, json}));
    };
    Backend::Get().records->Read(user + path, {this, onReply});
}

template <class T>
void RealtimeDatabaseManager::Write(const std::string& path, const T& item, const char* operation,
                                    std::function<void()> completed, std::function<void()> faulted) {
    std::string user = UserId();
    auto onReply = [=, this](const backend::Error& error) {
        if (!error)
            return completed();
        LogFault(operation, error.message);
        faulted();
    };
    if (user.empty())
        return onReply({backend::ErrorCode::NotSignedIn, "no user is signed in"});
    auto json = [record = std::make_shared<const T>(item)] { return engine::ToJson(*record); };
    Backend::Get().records->Write(user + path, json, {this, onReply});
}

void RealtimeDatabaseManager::ReadStatisticList() {
    ReadThroughCache(statistics);
}

void RealtimeDatabaseManager::ReadScoreGameList() {
    ReadThroughCache(scores);
}

void RealtimeDatabaseManager::ReadNewestScoreGameList() {
    ReadIntoCache(scores, [this] { ReadScoreGameList(); });
}

void RealtimeDatabaseManager::ReadStatisticList(const std::string& ChildName, const engine::Json& value) {
    ReadUncached(statistics, {{ChildName, value}});
}

void RealtimeDatabaseManager::ReadScoreGameList(const std::string& ChildName, const engine::Json& value) {
    ReadUncached(scores, {{ChildName, value}});
}

void RealtimeDatabaseManager::ReadAchievementsList() {
    ReadUncached(achievements, {});
}

void RealtimeDatabaseManager::ReadAchievementsList(const std::string& ChildName, const engine::Json& value) {
    ReadUncached(achievements, {{ChildName, value}});
}

void RealtimeDatabaseManager::ReadUserInformation() {
    auto onRead = [this](const std::optional<records::User>& user) {
        ReadUserInformationOnCompleted.Raise(user.value_or(records::User()));
    };
    ReadItem<records::User>(userInformationPath, "ReadUserInformation", onRead, std::ref(ReadUserInformationOnFaulted));
}

void RealtimeDatabaseManager::ReadStatisticItem(const std::string& idStatisticItem) {
    ReadItem<records::Statistic>(PathOf(statistics, idStatisticItem), "ReadStatisticItem",
                                 std::ref(ReadStatisticItemOnCompleted), std::ref(ReadStatisticItemOnFaulted));
}

void RealtimeDatabaseManager::ReadAchievementItem(uint32_t idAchievement) {
    ReadItem<records::AchieveDesc>(PathOf(achievements, std::to_string(idAchievement)), "ReadAchievementItem",
                                   std::ref(ReadAchievementItemOnCompleted), std::ref(ReadAchievementItemOnFaulted));
}

void RealtimeDatabaseManager::ReadScoreGameItem(const std::string& idScoreGame) {
    ReadItem<records::ScoreGame>(PathOf(scores, idScoreGame), "ReadScoreGameItem",
                                 std::ref(ReadScoreGameItemOnCompleted), std::ref(ReadScoreGameItemOnFaulted));
}

std::optional<records::StatisticChart>
RealtimeDatabaseManager::GetStatisticChartItemFromCache(const std::string& IdChartItem) const {
    for (auto& chart : charts.Data()) {
        if (!IdChartItem.empty() && chart.id == IdChartItem)
            return chart;
    }
    return std::nullopt;
}

void RealtimeDatabaseManager::ReadStatisticChartItem(const std::string& IdChartItem) {
    if (auto cached = GetStatisticChartItemFromCache(IdChartItem))
        return ReadStatisticChartItemOnCompleted.Raise(*cached);
    auto fail = [this, IdChartItem] { ReadStatisticChartItemOnFaulted.Raise(IdChartItem); };
    auto onRead = [this, IdChartItem, fail](const std::optional<records::StatisticChart>& chart) {
        if (!chart) {
            engine::Log::Error("[RealtimeDatabaseManager][ReadStatisticChartItem()] chart with id '" + IdChartItem +
                               "' is empty!");
            return fail();
        }
        charts.AddItem(*chart);
        ReadStatisticChartItemOnCompleted.Raise(*chart);
    };
    ReadItem<records::StatisticChart>(statisticChartsPath + IdChartItem, "ReadStatisticChartItem", onRead, fail);
}

void RealtimeDatabaseManager::WriteUserInformation(const records::User& item) {
    Write(userInformationPath, item, "WriteUserInformation", [] {}, [] {});
}

void RealtimeDatabaseManager::WriteStatisticItem(const records::Statistic& item) {
    statistics.OnWrite();
    Write(PathOf(statistics, item.id), item, "WriteStatisticItem", [] {}, std::ref(WriteStatisticOnFaulted));
}

void RealtimeDatabaseManager::WriteStatisticItemWithChart(const records::Statistic& item,
                                                          const records::StatisticChart& chart) {
    statistics.OnWrite();
    Write(
        PathOf(statistics, item.id), item, "WriteStatisticItem", [this, chart] { WriteStatisticChartItem(chart); },
        std::ref(WriteStatisticOnFaulted));
}

void RealtimeDatabaseManager::WriteStatisticChartItem(const records::StatisticChart& item) {
    auto keep = [this, item] {
        charts.AddItem(item);
        charts.SetDirty(false);
    };
    Write(statisticChartsPath + item.id, item, "WriteStatisticChartItem", keep, std::ref(WriteStatisticChartOnFaulted));
}

void RealtimeDatabaseManager::WriteAchievementsList(const std::vector<records::AchieveDesc>& items) {
    for (auto& item : items)
        WriteAchievementItem(item);
}

void RealtimeDatabaseManager::WriteAchievementItem(const records::AchieveDesc& item) {
    Write(PathOf(achievements, std::to_string(item.id)), item, "WriteAchievementItem", [] {}, [] {});
}

void RealtimeDatabaseManager::WriteScoreGameItem(const records::ScoreGame& item) {
    scores.OnWrite();
    Write(PathOf(scores, item.id), item, "WriteScoreGameItem", [] {}, std::ref(WriteScoreGameOnFaulted));
}

void RealtimeDatabaseManager::ResetCache() {
    statistics.cache.Clear();
    scores.cache.Clear();
    charts.Clear();
    charts.SetDirty(false);
}

void RealtimeDatabaseManager::SetReloadResultSubscribed(bool subscribed) {
    using engine::SetSubscribed;
    SetSubscribed(statistics.cache.OnReSave, {this, &RealtimeDatabaseManager::OnReloadToCacheComplete}, subscribed);
    SetSubscribed(scores.cache.OnReSave, {this, &RealtimeDatabaseManager::OnReloadToCacheComplete}, subscribed);
    SetSubscribed(ReadStatisticListOnFaulted, {this, &RealtimeDatabaseManager::OnCacheReloadFail}, subscribed);
    SetSubscribed(ReadScoreGameListOnFaulted, {this, &RealtimeDatabaseManager::OnCacheReloadFail}, subscribed);
}

void RealtimeDatabaseManager::ReloadToCache() {
    ResetCache();
    SetReloadResultSubscribed(true);
    LogInfo(" ReloadToCache()");
    ReadStatisticList();
    ReadScoreGameList();
}

void RealtimeDatabaseManager::OnReloadToCacheComplete() {
    if (!AllCacheLoaded())
        return;
    SetReloadResultSubscribed(false);
    LogInfo(" OnReloadToCacheComplete()");
    LogInfo(" stats/score counts " + std::to_string(statistics.Cached()->size()) + "/" +
            std::to_string(scores.Cached()->size()));
    ReloadToCacheOnCompleted.Raise();
}

void RealtimeDatabaseManager::OnCacheReloadFail() {
    SetReloadResultSubscribed(false);
    LogInfo(" OnCacheReloadFail()");
    ReloadToCacheOnFaulted.Raise();
}

} // namespace cloud
