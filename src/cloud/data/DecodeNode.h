#pragma once

#include "backend/IRecordTree.h"
#include "engine/core/Log.h"

namespace cloud {

/// None when it can't be read, so that one bad record doesn't hide the others.
template <class T>
std::optional<T> DecodeNode(const backend::Node& node) {
    try {
        return engine::ParseJson<T>(node.json);
    } catch (const engine::JsonError& error) {
        engine::Log::Error("[RealtimeDatabase] skipped '" + node.key + "': " + error.what());
        return std::nullopt;
    }
}

} // namespace cloud
