#include <cstdlib>
#include <filesystem>
#include <string>
#include <string_view>

#include <unistd.h>

namespace {

/// Creates a folder with an unused name, and deletes it when the program ends.
class NewFolder {
public:
    /// Stores the folder's path in this environment variable.
    NewFolder(const char* variable, const std::filesystem::path& parent) : path(parent / "test-XXXXXX") {
        if (!mkdtemp(path.data()))
            std::abort();
        setenv(variable, path.c_str(), 1);
    }
    ~NewFolder() {
        std::error_code ignored;
        if (getpid() == owner) // a child process of a test must not delete the folder
            std::filesystem::remove_all(path, ignored);
    }
    NewFolder(const NewFolder&) = delete;

private:
    std::string path;
    const pid_t owner = getpid();
};

/// Returns a folder in memory, where tests don't wait for a disk. In a child process of a test, returns the test's own
/// folder, which the test deletes even if the child is killed.
std::filesystem::path MemoryRoot() {
    const char* inherited = std::getenv("XDG_DATA_HOME");
    return inherited && std::string_view(inherited).starts_with("/dev/shm/test-") ? inherited : "/dev/shm";
}

// Each test program has its own folders, so that it neither changes the user's data nor finds files of a killed test.
const NewFolder temporary("TMPDIR", std::filesystem::temp_directory_path());
const NewFolder data("XDG_DATA_HOME", MemoryRoot());

/// Makes the tests independent of the user's desktop: of its language and proxies, and of the events that real windows
/// receive. Tests also play no sound.
[[maybe_unused]] const bool isDesktopIgnored = [] {
    for (const char* name : {"http_proxy", "https_proxy", "HTTPS_PROXY", "smtp_proxy", "SMTP_PROXY", "all_proxy",
                             "ALL_PROXY", "no_proxy", "NO_PROXY"})
        unsetenv(name);
    setenv("LC_ALL", "C.UTF-8", 1);
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    return true;
}();

} // namespace
