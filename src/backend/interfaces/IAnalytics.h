#pragma once

#include <string>
#include <utility>
#include <vector>

namespace backend {

/// Records usage events and handled errors. Calls return at once and never fail. Thread-safe.
class IAnalytics {
public:
    using Parameters = std::vector<std::pair<std::string, std::string>>;

    virtual ~IAnalytics() = default;

    virtual void LogEvent(const std::string& name, const Parameters& parameters) = 0;

    /// Adds the value to all later crash reports.
    virtual void SetCrashReportKey(const std::string& key, const std::string& value) = 0;
    virtual void SetCrashReportUser(const std::string& userId) = 0; ///< `userId` is empty if no user is signed in
    virtual void ReportException(const std::string& message) = 0;
};

} // namespace backend
