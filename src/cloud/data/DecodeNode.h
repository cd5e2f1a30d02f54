#pragma once

#include "backend/interfaces/IRecordTree.h"
#include "engine/core/Log.h"

namespace cloud {

/// Parses a record. Logs an unreadable record and returns nullopt, so that the other records can still be used.
template <class T>
std::optional<T> DecodeNode(const backend::Node& node) {
    try {
        return engine::ParseJson<T>(node.json);
    } catch (const engine::JsonError& error) {
        engine::Log::Error("[RealtimeDatabase] skipped the unreadable record '" + node.key + "': " + error.what());
        return std::nullopt;
    }
}

} // namespace cloud
