#pragma once

#include "backend/interfaces/Backend.h"
#include "cloud/data/DecodeNode.h"
#include "engine/core/Event.h"
#include "engine/core/Format.h"
#include "records/Methodology.h"

#include <string>
#include <vector>

namespace cloud {

/// Reads all records in which the field `key` has one of several values. Runs a separate query for each value, one
/// after another. Call Start() only once.
template <class TValue>
class RealtimeDatabaseLoadSequense : public engine::LifetimeTracked {
public:
    engine::Event<const std::vector<TValue>&> OnReadDataOnCompleted;
    engine::Event<> OnReadDataOnFaulted; ///< raised on the first failure, which ends the sequence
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
        backend::Backend::Get().records->ReadChildren(referencePath, {{childKey, childValues[size_t(current)]}},
                                                      {this, &RealtimeDatabaseLoadSequense::OnChildrenRead});
    }

    void OnChildrenRead(const backend::Error& error, const std::vector<backend::Node>& children) {
        if (error) {
            OnLoadItemDone.Clear();
            engine::Log::Error("[RealtimeDatabaseLoadSequense][ReadDataList()] task.IsFaulted, error: '" +
                               error.message + "'.");
            return OnReadDataOnFaulted.Raise();
        }
        for (const auto& child : children)
            if (auto record = DecodeNode<TValue>(child))
                data.push_back(std::move(*record));
        OnLoadItemDone.Raise();
    }

    std::string referencePath;
    std::string childKey;
    std::vector<std::string> childValues;
    int current = -1;
    std::vector<TValue> data;
};

} // namespace cloud
