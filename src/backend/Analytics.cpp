#include "backend/Analytics.h"

#include "engine/core/Clock.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"

namespace backend {

namespace {
constexpr int maxStoredReports = 10'000;
}

void Analytics::LogEvent(const std::string& name, const Parameters& parameters) {
    Store("event", name, {parameters.begin(), parameters.end()});
}

void Analytics::SetCrashReportKey(const std::string& key, const std::string& value) {
    const std::lock_guard lock(mutex);
    crashReportValues[key] = value;
}

void Analytics::ReportException(const std::string& message) {
    engine::Log::Error("[CrashReport] " + message);
    const std::lock_guard lock(mutex);
    Store("exception", message, crashReportValues);
}

void Analytics::Store(const std::string& kind, const std::string& name,
                      const std::map<std::string, std::string>& details) {
    const auto write = [=, time = engine::Clock::Get().UnixMilliseconds(),
                        json = engine::ToJson(details)](Database& database) {
        database.Run("INSERT INTO reports (time, kind, name, details) VALUES (?, ?, ?, ?)", time, kind, name, json);
        database.Run("DELETE FROM reports WHERE id <= (SELECT max(id) FROM reports) - ?", maxStoredReports);
    };
    databaseThread->Do(write, {});
}

} // namespace backend
