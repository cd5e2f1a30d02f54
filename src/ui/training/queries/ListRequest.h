#pragma once

#include "cloud/data/RealtimeDatabaseManager.h"

#include <functional>

namespace ui::training {

/// Defines how to read all of the user's records of type T from the database, and which events report the result.
template <class T>
struct ListReadOperation;

template <>
struct ListReadOperation<records::Statistic> {
    static constexpr auto completed = &cloud::RealtimeDatabaseManager::ReadStatisticListOnCompleted;
    static constexpr auto faulted = &cloud::RealtimeDatabaseManager::ReadStatisticListOnFaulted;
    static void Read(cloud::RealtimeDatabaseManager& database) { database.ReadStatisticList(); }
};

template <>
struct ListReadOperation<records::ScoreGame> {
    static constexpr auto completed = &cloud::RealtimeDatabaseManager::ReadScoreGameListOnCompleted;
    static constexpr auto faulted = &cloud::RealtimeDatabaseManager::ReadScoreGameListOnFaulted;
    static void Read(cloud::RealtimeDatabaseManager& database) { database.ReadScoreGameList(); }
};

/// Reads a list of the user's records. A new request replaces the previous one.
template <class T>
class ListRequest : public engine::LifetimeTracked {
public:
    using List = std::vector<T>;

    /// Starts to read the list. The callbacks may run before Start() returns.
    void Start(std::function<void(const List&)> onCompleted, std::function<void()> onFaulted = [] {}) {
        completed = std::move(onCompleted);
        faulted = std::move(onFaulted);
        auto& database = cloud::RealtimeDatabaseManager::Instance();
        (database.*ListReadOperation<T>::completed).AddUnique({this, &ListRequest::Completed});
        (database.*ListReadOperation<T>::faulted).AddUnique({this, &ListRequest::Faulted});
        ListReadOperation<T>::Read(database);
    }

    /// Cancels the callbacks.
    void Stop() {
        auto& database = cloud::RealtimeDatabaseManager::Instance();
        (database.*ListReadOperation<T>::completed).Remove({this, &ListRequest::Completed});
        (database.*ListReadOperation<T>::faulted).Remove({this, &ListRequest::Faulted});
    }

private:
    void Completed(const List& list) {
        Stop();
        completed(list);
    }
    void Faulted() {
        Stop();
        faulted();
    }

    std::function<void(const List&)> completed;
    std::function<void()> faulted;
};

} // namespace ui::training
