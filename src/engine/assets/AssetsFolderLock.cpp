#include "engine/assets/AssetsFolderLock.h"

#include "engine/core/Files.h"
#include "engine/core/Guid.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

namespace engine {

namespace fs = std::filesystem;

static int OpenFolder(const fs::path& folder) {
    return open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
}

static bool IsLocked(const fs::path& folder) {
    const int file = OpenFolder(folder);
    const bool isLocked = file >= 0 && flock(file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
    close(file);
    return isLocked;
}

void LockAssetsFolder() {
    const int file = OpenFolder(AssetsFolder());
    if (file >= 0 && flock(file, LOCK_SH | LOCK_NB) == 0)
        SetAssetsFolder("/proc/self/fd/" + std::to_string(file)); // stays valid if the folder is moved
    else
        close(file);
}

void ReplaceAssetsFolder(const fs::path& newFolder, const fs::path& assets) {
    const fs::path replacement = assets / Guid::New().Text(), current = assets / "current";
    MakeFolder(assets);
    fs::rename(newFolder, replacement);
    WriteFile(current, replacement.filename().string());
    if (IsLocked(assets))
        return; // by an application of an older version, whose files are directly in this folder
    for (const fs::directory_entry& entry : fs::directory_iterator(assets))
        if (entry != replacement && entry != current && !IsLocked(entry))
            Delete(entry);
}

} // namespace engine
