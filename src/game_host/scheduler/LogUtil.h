#pragma once

#include "engine/core/Log.h"

#include <string>

namespace game_host {

/// Log lines of the games' core, with the name of who writes them.
struct LogUtil {
    static void Log(const std::string& sender, const std::string& msg) { engine::Log::Info("[" + sender + "] " + msg); }
    static void LogError(const std::string& sender, const std::string& msg) {
        engine::Log::Error("[" + sender + "]" + msg);
    }
    static void LogException(const std::string& sender, const std::string& msg, std::exception_ptr error) {
        engine::Log::Error("[" + sender + "] " + msg + " (see exception below)");
        engine::Log::Exception(std::move(error));
    }
};

} // namespace game_host
