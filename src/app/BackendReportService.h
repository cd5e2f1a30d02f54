#pragma once

#include "backend/interfaces/IAnalytics.h"
#include "framework/ApplicationReports.h"

namespace app {

/// Forwards exceptions, crash report keys and analytics events to the backend.
class BackendReportService : public framework::IReportService {
public:
    explicit BackendReportService(std::shared_ptr<backend::IAnalytics> analytics) : analytics(std::move(analytics)) {}

    void ReportException(const std::string& message) override { analytics->ReportException(message); }
    void SetCrashReportKey(const std::string& key, const std::string& value) override {
        analytics->SetCrashReportKey(key, value);
    }
    void LogEvent(const std::string& name, const Parameters& parameters) override {
        analytics->LogEvent(name, parameters);
    }

private:
    std::shared_ptr<backend::IAnalytics> analytics;
};

} // namespace app
