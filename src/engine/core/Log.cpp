#include "engine/core/Log.h"

#include <algorithm>
#include <atomic>
#include <cstdio>

namespace engine {

struct LogOutput {
    std::mutex mutex;
    std::vector<LogCapture*> captures;
    std::atomic<bool> on = true;

    /// Never destroyed: threads may log until the very end of the process.
    static LogOutput& Get() {
        static auto* output = new LogOutput;
        return *output;
    }

    void Write(LogLevel level, std::string_view text) {
        std::lock_guard lock(mutex);
        for (auto* capture : captures) {
            std::lock_guard captureLock(capture->mutex);
            capture->entries.push_back({level, std::string(text)});
        }
        if (!on)
            return;
        static constexpr const char* names[] = {"info", "warning", "error", "exception"};
        std::fprintf(stderr, "%s: %.*s\n", names[int(level)], int(text.size()), text.data());
    }
};

namespace Log {

void Info(std::string_view text) {
    LogOutput::Get().Write(LogLevel::Info, text);
}
void Warning(std::string_view text) {
    LogOutput::Get().Write(LogLevel::Warning, text);
}
void Error(std::string_view text) {
    LogOutput::Get().Write(LogLevel::Error, text);
}
void Exception(const std::exception& error) {
    LogOutput::Get().Write(LogLevel::Exception, error.what());
}
void Exception(std::exception_ptr error) {
    LogOutput::Get().Write(LogLevel::Exception, ErrorText(error));
}
void SetOutput(bool on) {
    LogOutput::Get().on = on;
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

size_t LogCapture::Count(LogLevel level) const {
    std::lock_guard lock(mutex);
    return std::ranges::count(entries, level, &LogEntry::level);
}

} // namespace engine
