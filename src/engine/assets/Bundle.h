#pragma once

#include "engine/assets/AssetFiles.h"

#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

struct zip;

namespace engine {

/// The message names the bundle and the file in it.
class BundleError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// One archive of authored files: scenes, meshes, pictures, sounds. It holds data only, and is refused as a whole when
/// anything else is in it, when a name leads out of it, or when its contents are too large.
class Bundle : public AssetSource {
public:
    static constexpr uint64_t MaxFileSize = 256 << 20;
    static constexpr uint64_t MaxSize = 1 << 30;
    static constexpr int64_t MaxFiles = 10'000;

    /// Throws BundleError.
    explicit Bundle(const std::filesystem::path& file);

    /// The file's bytes, nothing when the bundle doesn't have it; throws BundleError when it is damaged. Any thread.
    std::optional<std::string> Read(std::string_view name) const override;

    bool Holds(std::string_view name) const { return entries.contains(name); }
    std::vector<std::string> Names() const;
    /// The scenes in it, by file name.
    std::vector<std::string> ScenePaths() const;

    /// Whether a bundle may hold a file of that name: a plain relative one with the ending of a data format.
    static bool MayHold(std::string_view name);

private:
    struct Entry {
        uint64_t index;
        uint64_t size;
    };

    void AddEntry(uint64_t index);
    [[noreturn]] void Fail(std::string_view name, std::string_view problem) const;

    std::string title;
    std::map<std::string, Entry, std::less<>> entries;
    uint64_t totalSize = 0;
    mutable std::mutex mutex;
    std::unique_ptr<zip, void (*)(zip*)> archive;
};

} // namespace engine
