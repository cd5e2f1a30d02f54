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

/// An archive of asset files: scenes, meshes, images, sounds. It may contain only data files. Opening fails if it
/// contains anything else, a name that leads out of it, or too much data.
class Bundle : public AssetSource {
public:
    static constexpr uint64_t MaxFileSize = 256 << 20;
    static constexpr uint64_t MaxSize = 1 << 30;
    static constexpr int64_t MaxFiles = 10'000;

    /// Throws BundleError.
    explicit Bundle(const std::filesystem::path& file);

    /// Returns the file's bytes, or nullopt if there is no such file. Throws BundleError if it is damaged. Any thread.
    std::optional<std::string> Read(std::string_view name) const override;

    bool Holds(std::string_view name) const { return entries.contains(name); }
    std::vector<std::string> Names() const;
    /// Returns the names of the scene files.
    std::vector<std::string> ScenePaths() const;

    /// Returns true if a bundle may contain a file of this name: a relative path with the extension of a data format.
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
