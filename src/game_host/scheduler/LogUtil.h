#pragma once

#include "engine/core/Log.h"

#include <string>

namespace game_host {

/// Writes log messages that begin with the name of their sender.
struct LogUtil {
    using Location = engine::Log::Location;

    static void Log(const std::string& sender, const std::string& msg, Location location = Location::current()) {
        engine::Log::Info("[" + sender + "] " + msg, location);
    }
    static void LogError(const std::string& sender, const std::string& msg, Location location = Location::current()) {
        engine::Log::Error("[" + sender + "]" + msg, location);
    }
    static void LogException(const std::string& sender, const std::string& msg, std::exception_ptr error,
                             Location location = Location::current()) {
        engine::Log::Error("[" + sender + "] " + msg + " (see exception below)", location);
        engine::Log::Exception(std::move(error), location);
    }
};

} // namespace game_host
