#pragma once

#include <cstdint>
#include <filesystem>
#include <string>

namespace engine {

/// The hash, checksum and size of a bundle, as listed in a manifest.
struct BundleInfo {
    std::string hash; ///< hash of the bundle's content, as 32 hexadecimal digits
    uint32_t crc = 0;
    int64_t fileSize = 0;
};

/// Computes the hash, checksum and size of a bundle. Throws BundleError if the file can't be read.
BundleInfo ComputeBundleInfo(const std::filesystem::path& file);

/// Packs a folder with its subfolders into one bundle, without compression, so that it loads fast. Throws BundleError
/// if the folder contains a file that isn't allowed in a bundle.
BundleInfo WriteBundle(const std::filesystem::path& folder, const std::filesystem::path& file);

} // namespace engine
