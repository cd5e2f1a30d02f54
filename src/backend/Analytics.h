#pragma once

#include "backend/database/DatabaseThread.h"
#include "backend/interfaces/IAnalytics.h"

namespace backend {

/// Stores the latest events and crash reports in the local database. No data leaves this machine.
class Analytics : public IAnalytics {
public:
    explicit Analytics(std::shared_ptr<DatabaseThread> databaseThread) : databaseThread(std::move(databaseThread)) {}

    void LogEvent(const std::string& name, const Parameters& parameters) override;
    void SetCrashReportKey(const std::string& key, const std::string& value) override;
    void SetCrashReportUser(const std::string& userId) override { SetCrashReportKey("user", userId); }
    void ReportException(const std::string& message) override;

private:
    void Store(const std::string& kind, const std::string& name, const std::map<std::string, std::string>& details);

    std::shared_ptr<DatabaseThread> databaseThread;
    std::mutex mutex;
    std::map<std::string, std::string> crashReportValues;
};

} // namespace backend
