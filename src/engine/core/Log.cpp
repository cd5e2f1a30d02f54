#include "engine/core/Log.h"

#include "engine/core/Files.h"

#include <algorithm>
#include <atomic>
#include <cstdio>

namespace engine {

/// Returns the location as "file:line". The file's path is relative to src/.
static std::string LocationText(const Log::Location& location) {
    const std::string_view file = location.file_name(), sources = "/src/";
    const size_t at = file.rfind(sources);
    return std::string(at == file.npos ? file : file.substr(at + sources.size())) + ":" +
           std::to_string(location.line());
}

struct LogOutput {
    std::mutex mutex;
    std::vector<LogCapture*> captures;
    std::atomic<bool> on = true;

    /// Never destroyed, because threads may log until the process ends.
    static LogOutput& Get() {
        static auto* output = new LogOutput;
        return *output;
    }

    void Write(LogLevel level, std::string_view text, const Log::Location& call) {
        const std::string location = LocationText(call);
        std::lock_guard lock(mutex);
        for (auto* capture : captures) {
            std::lock_guard captureLock(capture->mutex);
            capture->entries.push_back({level, std::string(text), location});
        }
        if (!on && level != LogLevel::Fault)
            return;
        static constexpr const char* names[] = {"info", "warning", "error", "exception", "fault"};
        std::fprintf(stderr, "%s: %.*s (%s)\n", names[int(level)], int(text.size()), text.data(), location.c_str());
    }
};

namespace Log {

void Info(std::string_view text, Location location) {
    LogOutput::Get().Write(LogLevel::Info, text, location);
}
void Warning(std::string_view text, Location location) {
    LogOutput::Get().Write(LogLevel::Warning, text, location);
}
void Error(std::string_view text, Location location) {
    LogOutput::Get().Write(LogLevel::Error, text, location);
}
void Exception(const std::exception& error, Location location) {
    LogOutput::Get().Write(LogLevel::Exception, error.what(), location);
}
void Exception(std::exception_ptr error, Location location) {
    LogOutput::Get().Write(LogLevel::Exception, ErrorText(error), location);
}
void Fault(std::string_view text, Location location) {
    LogOutput::Get().Write(LogLevel::Fault, text, location);
}
void SetPrintingEnabled(bool on) {
    LogOutput::Get().on = on || GetEnvironment("TRAINER_LOG") == "1";
}

} // namespace Log

std::string ErrorText(std::exception_ptr error) {
    if (!error)
        return "";
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& known) {
        return known.what();
    } catch (...) {
        return "unknown error";
    }
}

LogCapture::LogCapture() {
    std::lock_guard lock(LogOutput::Get().mutex);
    LogOutput::Get().captures.push_back(this);
}

LogCapture::~LogCapture() {
    std::lock_guard lock(LogOutput::Get().mutex);
    std::erase(LogOutput::Get().captures, this);
}

std::vector<LogEntry> LogCapture::Entries() const {
    std::lock_guard lock(mutex);
    return entries;
}

bool LogCapture::Contains(std::string_view part) const {
    std::lock_guard lock(mutex);
    return std::ranges::any_of(entries, [&](auto& entry) { return entry.text.find(part) != std::string::npos; });
}

size_t LogCapture::Count(LogLevel minLevel) const {
    std::lock_guard lock(mutex);
    return std::ranges::count_if(entries, [&](auto& entry) { return entry.level >= minLevel; });
}

} // namespace engine
