#pragma once

#include <exception>
#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace framework {

/// Receives crash reports and analytics events. Calls may come from any thread.
class IReportService {
public:
    using Parameters = std::vector<std::pair<std::string, std::string>>;

    virtual ~IReportService() = default;
    virtual void ReportException(const std::string& message) = 0;
    virtual void SetCrashReportKey(const std::string& key, const std::string& value) = 0;
    virtual void LogEvent(const std::string& name, const Parameters& parameters) = 0;
};

/// Reports handled exceptions and analytics events to a service, or to the log if none is set.
class ApplicationReports {
public:
    static void CrashReportLogException(const std::exception& exception);
    static void SetCrashReportKey(const std::string& key, const std::string& value);
    static void AnalyticsLogLogEvent(const std::string& name, const IReportService::Parameters& parameters = {});

    /// Sends all later reports to this service, or to the log if `service` is null.
    static void UseService(std::shared_ptr<IReportService> service);
};

} // namespace framework
