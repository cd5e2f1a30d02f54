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
    std::string location; ///< file and line of the call
};

/// The application's log. Thread-safe. Each entry shows the source location of the call. A function that logs on behalf
/// of its caller should take a `Location` parameter like the functions below, and pass it on.
namespace Log {

using Location = std::source_location;

void Info(std::string_view text, Location location = Location::current());
void Warning(std::string_view text, Location location = Location::current());
void Error(std::string_view text, Location location = Location::current());
void Exception(const std::exception& error, Location location = Location::current());
void Exception(std::exception_ptr error, Location location = Location::current());
/// Logs an error that a developer has to fix, such as an exception in a callback or a missing asset.
void Fault(std::string_view text, Location location = Location::current());

/// Turns the printing of entries on or off. Faults are always printed, and a LogCapture always receives all entries.
/// Printing can't be turned off if the environment variable TRAINER_LOG is 1.
void SetPrintingEnabled(bool on);

} // namespace Log

/// Returns the message of an exception, by default of the one being handled.
std::string ErrorText(std::exception_ptr error = std::current_exception());

/// Collects the log entries of all threads during its lifetime.
class LogCapture {
public:
    LogCapture();
    ~LogCapture();
    LogCapture(const LogCapture&) = delete;

    std::vector<LogEntry> Entries() const;
    bool Contains(std::string_view part) const;
    size_t Count(LogLevel minLevel) const;

private:
    friend struct LogOutput;
    mutable std::mutex mutex;
    std::vector<LogEntry> entries;
};

/// Calls `work` and returns true. If it throws, logs the exception as a fault with this title, and returns false.
template <class Work>
bool RunGuarded(std::string_view title, Work&& work, Log::Location location = Log::Location::current()) {
    try {
        work();
        return true;
    } catch (...) {
        Log::Fault(std::string(title) + ": " + ErrorText(), location);
        return false;
    }
}

} // namespace engine
