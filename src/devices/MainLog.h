#pragma once

#include "engine/core/Log.h"
#include "engine/core/MainQueue.h"

/// Log lines that the main thread writes later, in order with what a worker posts to it.
namespace devices::MainLog {

inline void Info(std::string text) {
    engine::Post([text = std::move(text)] { engine::Log::Info(text); });
}

inline void Error(std::string text) {
    engine::Post([text = std::move(text)] { engine::Log::Error(text); });
}

/// The exception being handled: its message behind the text, then the whole of it.
inline void Exception(const std::string& text) {
    engine::Post([text = text + engine::ErrorText(), error = std::current_exception()] {
        engine::Log::Error(text);
        engine::Log::Exception(error);
    });
}

} // namespace devices::MainLog
