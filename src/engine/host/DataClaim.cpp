#include "engine/host/DataClaim.h"

#include "engine/core/Files.h"
#include "engine/core/Log.h"

#include <fcntl.h>
#include <unistd.h>

#include <atomic>
#include <cerrno>
#include <csignal>

namespace engine {

static std::atomic<bool> isCalled = false;
static bool isToBeClaimed = false; ///< as soon as the folder can be written

static flock WholeFile() {
    flock lock{};
    lock.l_type = F_WRLCK;
    lock.l_whence = SEEK_SET;
    return lock;
}

/// False when another application has it.
static bool Claim() {
    const int file = open((DataFolder() / "in-use").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
    isToBeClaimed = file < 0;
    flock lock = WholeFile();
    if (file < 0 || fcntl(file, F_SETLK, &lock) == 0 || (errno != EACCES && errno != EAGAIN))
        return true; // nobody is kept out where files can't be locked; the file stays open until the end
    if (fcntl(file, F_GETLK, &lock) == 0 && lock.l_type != F_UNLCK && lock.l_pid > 0)
        kill(lock.l_pid, SIGUSR1);
    close(file);
    return false;
}

bool ClaimDataFolder() {
    std::signal(SIGUSR1, [](int) { isCalled = true; }); // before anybody can find out whom to call
    Guarded("The data folder", [] { MakeFolder(DataFolder(), Access::Private); });
    std::error_code ignored; // a copy that came by a stick or an archive is open to everybody here
    std::filesystem::permissions(DataFolder(), std::filesystem::perms::owner_all, ignored);
    return Claim();
}

bool IsCalledForward() {
    if (isToBeClaimed)
        Claim();
    return isCalled.exchange(false);
}

} // namespace engine
