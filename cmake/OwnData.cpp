#include <cstdlib>
#include <filesystem>
#include <string>

#include <unistd.h>

/// Gives each test program a data folder of its own: whatever it does, that of the person who runs it stays as it is.
static const struct OwnData {
    OwnData() {
        if (!mkdtemp(folder.data()))
            std::abort();
        setenv("XDG_DATA_HOME", folder.c_str(), 1);
    }
    ~OwnData() {
        std::error_code ignored;
        if (getpid() == owner) // not in a process that a test has started
            std::filesystem::remove_all(folder, ignored);
    }

    std::string folder = std::filesystem::temp_directory_path() / "test-data-XXXXXX";
    const pid_t owner = getpid();
} ownData;
