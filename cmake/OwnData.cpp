#include <cstdlib>
#include <filesystem>
#include <string>

#include <unistd.h>

/// Gives each test program its own data folder, so that it doesn't change the user's data.
static const struct OwnData {
    OwnData() {
        if (!mkdtemp(folder.data()))
            std::abort();
        setenv("XDG_DATA_HOME", folder.c_str(), 1);
    }
    ~OwnData() {
        std::error_code ignored;
        if (getpid() == owner) // a child process of a test must not delete the folder
            std::filesystem::remove_all(folder, ignored);
    }

    std::string folder = std::filesystem::temp_directory_path() / "test-data-XXXXXX";
    const pid_t owner = getpid();
} ownData;
