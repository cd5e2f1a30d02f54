#include "framework/ApplicationReports.h"

#include "engine/core/Log.h"

#include <mutex>

namespace framework {

namespace {

class LoggingReportService : public IReportService {
public:
    void ReportException(const std::string& message) override { engine::Log::Error("[CrashReport] " + message); }
    void SetCrashReportKey(const std::string& key, const std::string& value) override {
        engine::Log::Info("[CrashReport] " + key + " = " + value);
    }
    void LogEvent(const std::string& name, const Parameters& parameters) override {
        std::string line = "[Analytics] " + name;
        for (const auto& [key, value] : parameters)
            line += " " + key + "=" + value;
        engine::Log::Info(line);
    }
};

std::mutex mutex;
// Never destroyed, because other threads may still report while the process exits.
std::shared_ptr<IReportService>& current = *new std::shared_ptr<IReportService>;

std::shared_ptr<IReportService> Service() {
    std::lock_guard lock(mutex);
    if (!current)
        current = std::make_shared<LoggingReportService>();
    return current;
}

} // namespace

void ApplicationReports::CrashReportLogException(const std::exception& exception) {
    Service()->ReportException(exception.what());
}

void ApplicationReports::SetCrashReportKey(const std::string& key, const std::string& value) {
    Service()->SetCrashReportKey(key, value);
}

void ApplicationReports::AnalyticsLogLogEvent(const std::string& name, const IReportService::Parameters& parameters) {
    Service()->LogEvent(name, parameters);
}

void ApplicationReports::UseService(std::shared_ptr<IReportService> service) {
    std::lock_guard lock(mutex);
    current = std::move(service);
}

} // namespace framework
