#include "engine/host/DataFolderLock.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"

#include <fcntl.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <csignal>

namespace engine {

static std::atomic<bool> isWindowActivationRequested = false;
/// True if the data folder wasn't writable at the last attempt to lock it.
static bool needsLockRetry = false;

static flock WholeFileLock() {
    flock lock{};
    lock.l_type = F_WRLCK;
    lock.l_whence = SEEK_SET;
    return lock;
}

static int OpenLockFile() {
    return open((DataFolder() / "in-use").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
}

/// Returns false if another instance of the application has locked the data folder.
static bool Lock() {
    const int file = OpenLockFile();
    needsLockRetry = file < 0;
    flock lock = WholeFileLock();
    if (file < 0 || fcntl(file, F_SETLK, &lock) == 0 || (errno != EACCES && errno != EAGAIN))
        // This process now holds the lock, or the folder can't be locked, for example because the file system doesn't
        // support locks. Keep the file open, because closing it would release the lock.
        return true;
    close(file);
    return false;
}

/// Removes other users' access, because a folder that was copied from a USB stick or an archive may be open to
/// everyone. If the folder is a link, doesn't change its target, which may be shared on purpose.
static void RemoveOthersAccess(const std::filesystem::path& folder) {
    using std::filesystem::perms, std::filesystem::perm_options;
    std::error_code ignored; // set if the folder belongs to another user
    permissions(folder, perms::group_all | perms::others_all, perm_options::remove | perm_options::nofollow, ignored);
}

/// Makes the folder and all files in it writable for the user, because a folder that was restored from a backup may be
/// read-only.
static void RestoreWriteAccess(const std::filesystem::path& folder) {
    namespace fs = std::filesystem;
    std::error_code ignored; // set if a file belongs to another user, or was deleted in the meantime
    const auto restore = [&](const fs::path& path) {
        const fs::file_status found = symlink_status(path, ignored);
        if (!is_symlink(found) && (found.permissions() & fs::perms::owner_write) == fs::perms::none)
            permissions(path, fs::perms::owner_write, fs::perm_options::add, ignored);
    };
    restore(folder);
    const auto options = fs::directory_options::skip_permission_denied;
    for (fs::recursive_directory_iterator entry(folder, options, ignored), end; entry != end; entry.increment(ignored))
        restore(entry->path());
}

void PrepareDataFolder() {
    RunGuarded("Cannot create the data folder", [] { MakeFolder(DataFolder(), Access::Private); });
    RemoveOthersAccess(DataFolder());
    RestoreWriteAccess(DataFolder());
}

bool TryLockDataFolder() {
    // Install the handler before locking, because another instance sends this signal to the lock's owner.
    std::signal(SIGUSR1, [](int) { isWindowActivationRequested = true; });
    const bool isAllowed = Lock();
    if (isAllowed)
        DeleteInterruptedWrites(DataFolder());
    return isAllowed;
}

bool RetryDataFolderLock() {
    return !needsLockRetry || Lock();
}

void UnlockDataFolder() {
    close(OpenLockFile()); // this also releases the lock, although Lock() used another descriptor
}

bool RequestWindowActivation() {
    const int file = OpenLockFile();
    flock lock = WholeFileLock();
    // The process id is only positive if this process can send signals to the lock's owner.
    const bool isReachable = fcntl(file, F_GETLK, &lock) == 0 && lock.l_type != F_UNLCK && lock.l_pid > 0;
    close(file);
    return isReachable && kill(lock.l_pid, SIGUSR1) == 0;
}

bool TakeWindowActivationRequest() {
    return isWindowActivationRequested.exchange(false);
}

} // namespace engine
