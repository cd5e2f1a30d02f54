#pragma once

#include "engine/core/Log.h"

#include <string>

namespace game_host {

/// Writes log messages that begin with the name of their sender.
struct LogUtil {
    using Place = engine::Log::Location;

    static void Log(const std::string& sender, const std::string& msg, Place place = Place::current()) {
        engine::Log::Info("[" + sender + "] " + msg, place);
    }
    static void LogError(const std::string& sender, const std::string& msg, Place place = Place::current()) {
        engine::Log::Error("[" + sender + "]" + msg, place);
    }
    static void LogException(const std::string& sender, const std::string& msg, std::exception_ptr error,
                             Place place = Place::current()) {
        engine::Log::Error("[" + sender + "] " + msg + " (see exception below)", place);
        engine::Log::Exception(std::move(error), place);
    }
};

} // namespace game_host
