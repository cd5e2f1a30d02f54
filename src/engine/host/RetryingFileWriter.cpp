#include "engine/host/RetryingFileWriter.h"

#include "engine/core/Clock.h"
#include "engine/core/Files.h"

namespace engine {

RetryingFileWriter& RetryingFileWriter::Get() {
    static auto* files = new RetryingFileWriter;
    return *files;
}

void RetryingFileWriter::Write(const std::filesystem::path& file, const std::string& content) {
    // Don't write what the file already contains. While another program writes large files to the same slow disk, each
    // write stops the window for many seconds.
    if (!IsWritePending(file) && TryReadText(file) == content)
        return;
    // Store the content in `pendingWrites` first, so that RetryWrites() writes it later if WriteFile() throws.
    pendingWrites[file] = content;
    WriteFile(file, content, Access::Private);
    pendingWrites.erase(file);
}

void RetryingFileWriter::DiscardWrites(const std::filesystem::path& folder) {
    std::erase_if(pendingWrites, [&](const auto& each) { return each.first.parent_path() == folder; });
}

void RetryingFileWriter::Update() {
    constexpr int64_t retryInterval = 10 * Clock::second;
    if (pendingWrites.empty() || Clock::Get().Now() < nextRetryTime)
        return;
    RetryWrites();
    nextRetryTime = Clock::Get().Now() + retryInterval;
}

void RetryingFileWriter::RetryWrites() {
    std::erase_if(pendingWrites, [](const auto& each) {
        try {
            WriteFile(each.first, each.second, Access::Private);
            return true;
        } catch (const std::filesystem::filesystem_error&) {
            return false; // Write() has already reported the error
        }
    });
}

} // namespace engine
