#pragma once

#include <exception>
#include <functional>
#include <mutex>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class LogLevel { Info, Warning, Error, Exception };

struct LogEntry {
    LogLevel level;
    std::string text;
};

/// The application's log. Every call may come from any thread.
namespace Log {

void Info(std::string_view text);
void Warning(std::string_view text);
void Error(std::string_view text);
void Exception(const std::exception& error);
void Exception(std::exception_ptr error);

/// Off: entries still reach captures, but are no longer printed.
void SetOutput(bool on);

} // namespace Log

/// The message of any exception, the one being handled by default.
std::string ErrorText(std::exception_ptr error = std::current_exception());

/// Collects what is logged while it lives, by any thread.
class LogCapture {
public:
    LogCapture();
    ~LogCapture();
    LogCapture(const LogCapture&) = delete;

    std::vector<LogEntry> Entries() const;
    bool Contains(std::string_view part) const;
    size_t Count(LogLevel level) const;

private:
    friend struct LogOutput;
    mutable std::mutex mutex;
    std::vector<LogEntry> entries;
};

/// Calls `work`; an exception is logged with its place, and the caller goes on. False when there was one.
template <class Work>
bool Guarded(std::string_view place, Work&& work) {
    try {
        work();
        return true;
    } catch (...) {
        Log::Error(std::string(place) + ": " + ErrorText());
        return false;
    }
}

} // namespace engine
