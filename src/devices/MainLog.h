#pragma once

#include "engine/core/Log.h"
#include "engine/core/MainQueue.h"

/// Logging for worker threads. Posts each message to the main thread, where the callbacks from these threads also run,
/// so that all messages are logged in the right order.
namespace devices::MainLog {

using engine::Log::Location;

inline void Info(std::string text, Location location = Location::current()) {
    engine::Post([text = std::move(text), location] { engine::Log::Info(text, location); });
}

inline void Error(std::string text, Location location = Location::current()) {
    engine::Post([text = std::move(text), location] { engine::Log::Error(text, location); });
}

/// Logs the current exception: first the text with the exception's message, then the details.
inline void Exception(const std::string& text, Location location = Location::current()) {
    engine::Post([text = text + engine::ErrorText(), error = std::current_exception(), location] {
        engine::Log::Error(text, location);
        engine::Log::Exception(error, location);
    });
}

} // namespace devices::MainLog
