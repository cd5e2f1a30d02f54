#pragma once

#include <string>
#include <utility>
#include <vector>

namespace backend {

/// Events worth counting, and handled errors with what helps to understand them. Nobody waits for any of it, and it
/// never fails for the caller. Any thread.
class IAnalytics {
public:
    using Parameters = std::vector<std::pair<std::string, std::string>>;

    virtual ~IAnalytics() = default;

    virtual void LogEvent(const std::string& name, const Parameters& parameters) = 0;

    /// Goes into all later crash reports.
    virtual void SetCrashReportKey(const std::string& key, const std::string& value) = 0;
    virtual void SetCrashReportUser(const std::string& userId) = 0; ///< empty: nobody
    virtual void ReportException(const std::string& message) = 0;
};

} // namespace backend
