#include "engine/core/Files.h"

#include "engine/core/Random.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cerrno>
#include <cstdlib>
#include <mutex>

namespace engine {

namespace fs = std::filesystem;

namespace {

constexpr const char* dataFolderName = "trainer";
constexpr const char* unfinishedExtension = ".unfinished-"; ///< followed by numbers

std::mutex environmentLock;
std::mutex foldersLock;
// Never destroyed, because worker threads may still use them when the process ends.
fs::path& dataFolder = *new fs::path;
fs::path& assetsFolder = *new fs::path;

[[noreturn]] void Fail(const char* what, const fs::path& path) {
    throw fs::filesystem_error(what, path, std::error_code(errno, std::generic_category()));
}

/// Closes a file descriptor when destroyed.
class Handle {
public:
    explicit Handle(int number) : number(number) {}
    ~Handle() {
        if (number >= 0)
            close(number);
    }
    Handle(const Handle&) = delete;
    Handle& operator=(const Handle&) = delete;

    const int number;
};

template <class Content>
Content ReadAll(const fs::path& path) {
    const Handle file(open(path.c_str(), O_RDONLY | O_CLOEXEC));
    if (file.number < 0)
        Fail("cannot open", path);
    struct stat status{};
    if (fstat(file.number, &status) == 0 && S_ISDIR(status.st_mode)) {
        errno = EISDIR;
        Fail("cannot read", path);
    }
    Content content(size_t(status.st_size), 0);
    size_t size = 0;
    for (;;) {
        if (size == content.size())
            content.resize(size + 4096);
        const ssize_t count = read(file.number, content.data() + size, content.size() - size);
        if (count < 0 && errno == EINTR)
            continue;
        if (count < 0)
            Fail("cannot read", path);
        if (count == 0)
            break;
        size += size_t(count);
    }
    content.resize(size);
    return content;
}

template <class Content>
std::optional<Content> TryReadAll(const fs::path& path) {
    try {
        return ReadAll<Content>(path);
    } catch (const fs::filesystem_error&) {
        return std::nullopt;
    }
}

void WriteAll(const fs::path& path, std::string_view content, Access access) {
    const Handle file(open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC,
                           access == Access::Private ? S_IRUSR | S_IWUSR : 0666));
    if (file.number < 0)
        Fail("cannot create", path);
    // Wait for the disk after each piece. Otherwise, on a slow ext4 disk, a thread that saves a small file at the same
    // time would wait until this whole file is on the disk.
    constexpr size_t pieceSize = 1 << 20;
    do {
        const ssize_t count = write(file.number, content.data(), std::min(content.size(), pieceSize));
        if ((count < 0 && errno != EINTR) || fsync(file.number) != 0)
            Fail("cannot write", path);
        if (count > 0)
            content.remove_prefix(size_t(count));
    } while (!content.empty());
}

fs::path FolderOrDefault(const fs::path& set, const fs::path& standard) {
    const std::lock_guard lock(foldersLock);
    return set.empty() ? standard : set;
}

} // namespace

std::optional<std::string> TryReadText(const fs::path& path) {
    return TryReadAll<std::string>(path);
}

std::optional<std::vector<uint8_t>> TryReadBytes(const fs::path& path) {
    return TryReadAll<std::vector<uint8_t>>(path);
}

std::string ReadText(const fs::path& path) {
    return ReadAll<std::string>(path);
}

std::vector<uint8_t> ReadBytes(const fs::path& path) {
    return ReadAll<std::vector<uint8_t>>(path);
}

void WriteFile(const fs::path& path, std::string_view content, Access access) {
    static std::atomic<unsigned> counter = 0;
    MakeFolder(path.parent_path(), access);
    const fs::path beside =
        path.string() + unfinishedExtension + std::to_string(getpid()) + "-" + std::to_string(counter++);
    try {
        WriteAll(beside, content, access);
        fs::rename(beside, path);
    } catch (...) {
        unlink(beside.c_str());
        throw;
    }
    // Sync the folder too. Otherwise, a crash could undo the renaming.
    const fs::path folder = path.has_parent_path() ? path.parent_path() : fs::path(".");
    const Handle handle(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC));
    if (handle.number >= 0)
        fsync(handle.number);
}

void WriteFile(const fs::path& path, std::span<const uint8_t> content, Access access) {
    WriteFile(path, std::string_view(reinterpret_cast<const char*>(content.data()), content.size()), access);
}

void MakeFolder(const fs::path& path, Access access) {
    if (path.empty() || fs::is_directory(path))
        return;
    MakeFolder(path.parent_path() == path ? fs::path() : path.parent_path(), access);
    if (mkdir(path.c_str(), access == Access::Private ? S_IRWXU : 0777) == 0)
        return;
    const int reason = errno;
    if (fs::is_directory(path))
        return;
    errno = reason; // is_directory() may have changed it
    Fail("cannot create folder", path);
}

void DeleteInterruptedWrites(const fs::path& folder) {
    std::error_code error;
    const auto options = fs::directory_options::skip_permission_denied;
    for (fs::recursive_directory_iterator entry(folder, options, error), end; entry != end; entry.increment(error))
        if (entry->is_regular_file(error) && entry->path().extension().string().starts_with(unfinishedExtension))
            Delete(entry->path());
}

bool Delete(const fs::path& path) noexcept {
    try {
        std::error_code error;
        fs::remove_all(path, error);
        return fs::symlink_status(path, error).type() == fs::file_type::not_found;
    } catch (...) {
        return false;
    }
}

uint64_t FreeSpace(const fs::path& path) noexcept {
    std::error_code error;
    const fs::space_info space = fs::space(path, error);
    return error ? 0 : space.available;
}

void ReserveSpace(const fs::path& file, size_t size) {
    std::vector<uint8_t> bytes(size);
    FillWithSecureRandom(bytes);
    WriteFile(file, bytes, Access::Private);
}

bool IsFull(const fs::path& folder) noexcept {
    try {
        const fs::path file = folder / "space-test";
        ReserveSpace(file, 1 << 20);
        Delete(file);
    } catch (const fs::filesystem_error& error) {
        const int reason = error.code().value();
        return reason == ENOSPC || reason == EDQUOT || reason == EFBIG;
    } catch (...) {
    }
    return false;
}

fs::path ExtractFolderOption(std::vector<std::string>& arguments, const std::string& name) {
    const auto found = std::ranges::find(arguments, name);
    if (found == arguments.end() || found + 1 == arguments.end() || found[1].empty())
        return {};
    const fs::path folder = fs::absolute(found[1]);
    arguments.erase(found, found + 2);
    return folder;
}

fs::path ExecutableFolder() {
    return fs::read_symlink("/proc/self/exe").parent_path();
}

fs::path DataFolder() {
    const auto shared = GetEnvironment("XDG_DATA_HOME");
    // The XDG standard says to ignore relative paths.
    if (shared && fs::path(*shared).is_absolute())
        return FolderOrDefault(dataFolder, fs::path(*shared) / dataFolderName);
    return FolderOrDefault(dataFolder,
                           fs::path(GetEnvironment("HOME").value_or("/tmp")) / ".local/share" / dataFolderName);
}

fs::path AssetsFolder() {
    const fs::path folder = FolderOrDefault(assetsFolder, ExecutableFolder().parent_path() / "assets");
    const auto current = TryReadText(folder / "current");
    return current ? folder / *current : folder;
}

void SetDataFolder(const fs::path& path) {
    const std::lock_guard lock(foldersLock);
    dataFolder = path;
}

void SetAssetsFolder(const fs::path& path) {
    const std::lock_guard lock(foldersLock);
    assetsFolder = path;
}

std::optional<std::string> GetEnvironment(const std::string& name) {
    const std::lock_guard lock(environmentLock);
    const char* value = std::getenv(name.c_str());
    return value ? std::optional<std::string>(value) : std::nullopt;
}

void SetEnvironment(const std::string& name, const std::optional<std::string>& value) {
    const std::lock_guard lock(environmentLock);
    if (value)
        setenv(name.c_str(), value->c_str(), 1);
    else
        unsetenv(name.c_str());
}

} // namespace engine
