#include "engine/host/RetryingFileWriter.h"

#include "engine/core/Clock.h"
#include "engine/core/Files.h"

namespace engine {

RetryingFileWriter& RetryingFileWriter::Get() {
    static auto* files = new RetryingFileWriter;
    return *files;
}

void RetryingFileWriter::Write(const std::filesystem::path& file, const std::string& content) {
    // Store the content in `waiting` first, so that TryAgain() writes it later if WriteFile() throws.
    waiting[file] = content;
    WriteFile(file, content, Access::Private);
    waiting.erase(file);
}

void RetryingFileWriter::DropWrites(const std::filesystem::path& folder) {
    std::erase_if(waiting, [&](const auto& each) { return each.first.parent_path() == folder; });
}

void RetryingFileWriter::Update() {
    constexpr int64_t betweenTries = 10 * Clock::second;
    if (waiting.empty() || Clock::Get().Now() < nextTry)
        return;
    TryAgain();
    nextTry = Clock::Get().Now() + betweenTries;
}

void RetryingFileWriter::TryAgain() {
    std::erase_if(waiting, [](const auto& each) {
        try {
            WriteFile(each.first, each.second, Access::Private);
            return true;
        } catch (const std::filesystem::filesystem_error&) {
            return false; // Write() has already reported the error
        }
    });
}

} // namespace engine
