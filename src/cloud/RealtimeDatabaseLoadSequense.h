#pragma once

#include "engine/core/Event.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "records/Methodology.h"

#include <functional>
#include <string>
#include <vector>

namespace cloud {

/// What a query to the database answers: the JSON of each child found, or an error.
struct QueryAnswer {
    std::vector<std::string> children;
    std::string error;
};

/// Asks for the children of `path` whose field `key` has that value; the answer comes on the main thread.
using EqualityQuery = std::function<void(const std::string& path, const std::string& key, const std::string& value,
                                         std::function<void(const QueryAnswer&)> answer)>;

/// Collects the records that have one of several values in a field, with a query for each value, one after the other.
/// To be started once.
template <class TValue>
class RealtimeDatabaseLoadSequense : public engine::Tracked {
public:
    explicit RealtimeDatabaseLoadSequense(EqualityQuery query) : query(std::move(query)) {}

    engine::Event<const std::vector<TValue>&> OnReadDataOnCompleted;
    engine::Event<> OnReadDataOnFaulted; ///< the first failure ends it
    engine::Event<> OnLoadItemDone;

    void Start(std::string path, std::string key, const std::vector<records::Methodology>& methods) {
        std::vector<uint32_t> ids;
        for (const auto& method : methods)
            ids.push_back(method.id);
        Start(std::move(path), std::move(key), ids);
    }

    template <class TChild>
    void Start(std::string path, std::string key, const std::vector<TChild>& values) {
        referencePath = std::move(path);
        childKey = std::move(key);
        childValues.clear();
        for (const TChild& value : values)
            childValues.push_back(engine::Format(engine::Culture::Invariant(), "{0}", value));
        current = -1;
        data.clear();
        OnLoadItemDone.Add({this, &RealtimeDatabaseLoadSequense::LoadNext});
        LoadNext();
    }

private:
    void LoadNext() {
        if (++current >= int(childValues.size()))
            return OnReadDataOnCompleted.Raise(data);
        const engine::Callback<const QueryAnswer&> take(this, &RealtimeDatabaseLoadSequense::Take);
        query(referencePath, childKey, childValues[current], [take](const QueryAnswer& answer) { take(answer); });
    }

    void Take(const QueryAnswer& answer) {
        if (!answer.error.empty())
            return Fail(answer.error);
        try {
            for (const std::string& child : answer.children)
                data.push_back(engine::ParseJson<TValue>(child));
        } catch (const engine::JsonError& error) {
            return Fail(error.what());
        }
        OnLoadItemDone.Raise();
    }

    void Fail(const std::string& error) {
        OnLoadItemDone.Clear();
        engine::Log::Error("[RealtimeDatabaseLoadSequense][ReadDataList()] task.IsFaulted, error: '" + error + "'.");
        OnReadDataOnFaulted.Raise();
    }

    EqualityQuery query;
    std::string referencePath;
    std::string childKey;
    std::vector<std::string> childValues;
    int current = -1;
    std::vector<TValue> data;
};

} // namespace cloud
