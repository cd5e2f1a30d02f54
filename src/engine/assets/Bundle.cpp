#include "engine/assets/Bundle.h"

#include "engine/core/Text.h"

#include <sys/stat.h>
#include <zip.h>

#include <algorithm>
#include <array>

namespace engine {

namespace {

constexpr std::array allowedExtensions{".xml", ".json", ".txt", ".csv",  ".png",  ".jpg", ".jpeg",
                                       ".svg", ".wav",  ".ogg", ".mp3",  ".flac", ".mp4", ".mkv",
                                       ".obj", ".mtl",  ".glb", ".gltf", ".bin",  ".ttf", ".otf"};

constexpr std::string_view sceneExtension = ".scene.xml";

zip* Open(const std::filesystem::path& file) {
    // Avoids a false positive from the thread sanitiser: zip_open() reads the C library's time zone, and the sanitiser
    // doesn't see the library's own lock.
    static std::mutex timeZone;
    const std::lock_guard lock(timeZone);
    int code = 0;
    if (zip* archive = zip_open(file.c_str(), ZIP_RDONLY | ZIP_CHECKCONS, &code))
        return archive;
    zip_error_t error;
    zip_error_init_with_code(&error, code);
    const std::string text = zip_error_strerror(&error);
    zip_error_fini(&error);
    throw BundleError(file.filename().string() + ": " + text);
}

/// Returns false for links and other special files, which archives made on Unix may contain.
bool IsRegularFile(zip* archive, uint64_t index) {
    zip_uint8_t system = 0;
    zip_uint32_t attributes = 0;
    if (zip_file_get_external_attributes(archive, index, 0, &system, &attributes) != 0)
        return false;
    const uint32_t kind = attributes >> 16 & S_IFMT;
    return system != ZIP_OPSYS_UNIX || kind == 0 || kind == S_IFREG;
}

} // namespace

Bundle::Bundle(const std::filesystem::path& file)
    : title(file.filename().string()), archive(Open(file), [](zip* open) { zip_discard(open); }) {
    const int64_t count = zip_get_num_entries(archive.get(), 0);
    if (count > maxEntryCount)
        Fail("", "too many files");
    for (int64_t i = 0; i < count; ++i)
        AddEntry(uint64_t(i));
}

void Bundle::AddEntry(uint64_t index) {
    zip_stat_t status;
    if (zip_stat_index(archive.get(), index, 0, &status) != 0)
        Fail("", zip_strerror(archive.get()));
    const std::string name = status.name;
    constexpr auto needed = ZIP_STAT_SIZE | ZIP_STAT_ENCRYPTION_METHOD;
    if ((status.valid & needed) != needed || status.encryption_method != ZIP_EM_NONE)
        Fail(name, "the file is encrypted, or the archive doesn't state its size");
    if (name.ends_with('/') && status.size == 0 && IsSafeAssetName(name))
        return;
    if (!IsAllowedFileName(name))
        Fail(name, "a bundle can't contain a file with this name or extension");
    if (!IsRegularFile(archive.get(), index))
        Fail(name, "not a plain file");
    totalSize += status.size;
    if (status.size > maxEntrySize || totalSize > maxTotalSize)
        Fail(name, "too large");
    if (!entries.emplace(name, Entry{index, status.size}).second)
        Fail(name, "the bundle contains this file twice");
}

std::optional<std::string> Bundle::Read(std::string_view name) const {
    const auto found = entries.find(name);
    if (found == entries.end())
        return std::nullopt;
    const std::lock_guard lock(mutex);
    const std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(zip_fopen_index(archive.get(), found->second.index, 0),
                                                                 zip_fclose);
    if (!file)
        Fail(name, zip_strerror(archive.get()));
    // Tries to read one byte more than the stated size, to detect a wrong size. Reaching the end also makes the library
    // verify the checksum.
    std::string content(found->second.size + 1, '\0');
    size_t size = 0;
    while (size < content.size()) {
        const zip_int64_t count = zip_fread(file.get(), content.data() + size, content.size() - size);
        if (count < 0)
            Fail(name, zip_file_strerror(file.get()));
        if (count == 0)
            break;
        size += size_t(count);
    }
    if (size != found->second.size)
        Fail(name, "damaged");
    content.resize(size);
    return content;
}

std::vector<std::string> Bundle::Names() const {
    std::vector<std::string> names;
    for (const auto& [name, entry] : entries)
        names.push_back(name);
    return names;
}

std::vector<std::string> Bundle::ScenePaths() const {
    std::vector<std::string> names = Names();
    std::erase_if(names, [](const std::string& name) { return !name.ends_with(sceneExtension); });
    return names;
}

bool Bundle::IsAllowedFileName(std::string_view name) {
    const std::string lower = ToLower(name);
    return IsSafeAssetName(name) && name.find('\\') == name.npos && IsUtf8(name) &&
           std::ranges::any_of(allowedExtensions, [&](const char* ending) { return lower.ends_with(ending); });
}

void Bundle::Fail(std::string_view name, std::string_view problem) const {
    throw BundleError(title + ": " + std::string(name) + (name.empty() ? "" : ": ") + std::string(problem));
}

} // namespace engine
