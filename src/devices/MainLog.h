#pragma once

#include "engine/core/Log.h"
#include "engine/core/MainQueue.h"

/// Log lines that the main thread writes later, in order with what a worker posts to it.
namespace devices::MainLog {

using engine::Log::Place;

inline void Info(std::string text, Place place = Place::current()) {
    engine::Post([text = std::move(text), place] { engine::Log::Info(text, place); });
}

inline void Error(std::string text, Place place = Place::current()) {
    engine::Post([text = std::move(text), place] { engine::Log::Error(text, place); });
}

/// The exception being handled: its message behind the text, then the whole of it.
inline void Exception(const std::string& text, Place place = Place::current()) {
    engine::Post([text = text + engine::ErrorText(), error = std::current_exception(), place] {
        engine::Log::Error(text, place);
        engine::Log::Exception(error, place);
    });
}

} // namespace devices::MainLog
