#include "engine/core/Log.h"

#include "engine/core/Files.h"

#include <algorithm>
#include <atomic>
#include <cstdio>

namespace engine {

/// Returns the place as "file:line". The file's path is relative to src/.
static std::string PlaceText(const Log::Place& place) {
    const std::string_view file = place.file_name(), sources = "/src/";
    const size_t at = file.rfind(sources);
    return std::string(at == file.npos ? file : file.substr(at + sources.size())) + ":" + std::to_string(place.line());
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

    void Write(LogLevel level, std::string_view text, const Log::Place& call) {
        const std::string place = PlaceText(call);
        std::lock_guard lock(mutex);
        for (auto* capture : captures) {
            std::lock_guard captureLock(capture->mutex);
            capture->entries.push_back({level, std::string(text), place});
        }
        if (!on && level != LogLevel::Fault)
            return;
        static constexpr const char* names[] = {"info", "warning", "error", "exception", "fault"};
        std::fprintf(stderr, "%s: %.*s (%s)\n", names[int(level)], int(text.size()), text.data(), place.c_str());
    }
};

namespace Log {

void Info(std::string_view text, Place place) {
    LogOutput::Get().Write(LogLevel::Info, text, place);
}
void Warning(std::string_view text, Place place) {
    LogOutput::Get().Write(LogLevel::Warning, text, place);
}
void Error(std::string_view text, Place place) {
    LogOutput::Get().Write(LogLevel::Error, text, place);
}
void Exception(const std::exception& error, Place place) {
    LogOutput::Get().Write(LogLevel::Exception, error.what(), place);
}
void Exception(std::exception_ptr error, Place place) {
    LogOutput::Get().Write(LogLevel::Exception, ErrorText(error), place);
}
void Fault(std::string_view text, Place place) {
    LogOutput::Get().Write(LogLevel::Fault, text, place);
}
void SetOutput(bool on) {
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

size_t LogCapture::Count(LogLevel least) const {
    std::lock_guard lock(mutex);
    return std::ranges::count_if(entries, [&](auto& entry) { return entry.level >= least; });
}

} // namespace engine
