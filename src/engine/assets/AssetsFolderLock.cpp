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
        SetAssetsFolder("/proc/self/fd/" + std::to_string(file)); // stays valid if the folder is renamed
    else
        close(file);
}

void ReplaceAssetsFolder(const fs::path& newFolder, const fs::path& assetsFolder) {
    const fs::path old = assetsFolder.string() + ".old";
    MakeFolder(old);
    if (fs::exists(assetsFolder))
        fs::rename(assetsFolder, old / Guid::New().Text());
    fs::rename(newFolder, assetsFolder);
    for (const fs::directory_entry& entry : fs::directory_iterator(old))
        if (!IsLocked(entry))
            Delete(entry);
    std::error_code notEmpty;
    fs::remove(old, notEmpty);
}

} // namespace engine
