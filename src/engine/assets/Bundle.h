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

/// Thrown if a bundle can't be read or written. The message names the bundle, and the file in it that caused the error.
class BundleError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// An archive of asset files: scenes, meshes, images, sounds. Opening fails if the archive is too large, or if it
/// contains a file type that isn't allowed or a path that leads out of the archive.
class Bundle : public AssetSource {
public:
    static constexpr uint64_t maxEntrySize = 256 << 20;
    static constexpr uint64_t maxTotalSize = 1 << 30;
    static constexpr int64_t maxEntryCount = 10'000;

    /// Throws BundleError if the file isn't a valid bundle.
    explicit Bundle(const std::filesystem::path& file);

    /// Returns the file's content, or nullopt if there is no such file. Throws BundleError if the file is damaged.
    /// Thread-safe.
    std::optional<std::string> Read(std::string_view name) const override;

    bool Contains(std::string_view name) const { return entries.contains(name); }
    std::vector<std::string> Names() const;
    std::vector<std::string> ScenePaths() const;

    /// Returns true for a relative path with an allowed extension, such as ".png".
    static bool IsAllowedFileName(std::string_view name);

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
