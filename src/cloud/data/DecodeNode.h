#pragma once

#include "backend/IRecordTree.h"
#include "engine/core/Log.h"

namespace cloud {

/// Returns nullopt for an unreadable record, so that it doesn't hide the others.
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
