#include "backend/database/DatabaseCopy.h"

#include "engine/core/Files.h"
#include "engine/core/Guid.h"
#include "engine/core/Log.h"
#include "engine/core/Worker.h"

#include <atomic>
#include <mutex>

namespace backend {

namespace fs = std::filesystem;

static fs::path CopyPath(const fs::path& file) {
    return file.string() + ".copy";
}

bool HasCopy(const fs::path& file) {
    std::error_code ignored;
    return fs::exists(CopyPath(file), ignored);
}

void SaveCopy(const fs::path& file, std::vector<uint8_t> content) {
    // On a slow disk, the previous copy may still be in progress. It must not replace this one afterwards.
    static std::mutex saving;
    static std::atomic<int> callCount = 0;
    engine::RunInBackground([=, call = ++callCount, content = std::move(content)] {
        const std::lock_guard lock(saving);
        if (call == callCount && engine::TryReadBytes(CopyPath(file)) != content)
            engine::RunGuarded("[Backend] can't copy the database",
                               [&] { engine::WriteFile(CopyPath(file), content, engine::Access::Private); });
    });
}

/// Renames the database first. If the process ends before the copy is in its place, the next start finds no database
/// and calls this function again.
void RestoreCopy(const fs::path& file) {
    const std::string aside = file.string() + ".damaged-" + engine::Guid::New().Text();
    engine::Log::Error("[Backend] the database is damaged or missing, and " +
                       std::string(HasCopy(file) ? "its copy replaces it" : "has no copy") +
                       ". Its old files: " + aside);
    // SQLite would apply an old -wal file to the copy. Earlier versions of the application used the -shm file.
    for (const char* part : {"", "-wal", "-shm"})
        if (fs::exists(file.string() + part))
            fs::rename(file.string() + part, aside + part);
    if (HasCopy(file))
        fs::rename(CopyPath(file), file);
}

} // namespace backend
