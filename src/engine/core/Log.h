#pragma once

#include <exception>
#include <functional>
#include <mutex>
#include <source_location>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class LogLevel { Info, Warning, Error, Exception, Fault };

struct LogEntry {
    LogLevel level;
    std::string text;
    std::string place; ///< file and line of the call
};

/// The application's log. Every call may come from any thread, and is followed by its own place; helpers hand on that
/// of their caller.
namespace Log {

using Place = std::source_location;

void Info(std::string_view text, Place place = Place::current());
void Warning(std::string_view text, Place place = Place::current());
void Error(std::string_view text, Place place = Place::current());
void Exception(const std::exception& error, Place place = Place::current());
void Exception(std::exception_ptr error, Place place = Place::current());
/// What nobody expected, and somebody has to mend.
void Fault(std::string_view text, Place place = Place::current());

/// Off: entries still reach captures, but only faults are printed.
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
    size_t Count(LogLevel least) const; ///< of this level, or a graver one

private:
    friend struct LogOutput;
    mutable std::mutex mutex;
    std::vector<LogEntry> entries;
};

/// Calls `work`; an exception is a fault, logged under this title, and the caller goes on. False when there was one.
template <class Work>
bool Guarded(std::string_view title, Work&& work, Log::Place place = Log::Place::current()) {
    try {
        work();
        return true;
    } catch (...) {
        Log::Fault(std::string(title) + ": " + ErrorText(), place);
        return false;
    }
}

} // namespace engine
