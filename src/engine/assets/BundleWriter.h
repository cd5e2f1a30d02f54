#pragma once

#include <cstdint>
#include <filesystem>
#include <string>

namespace engine {

/// The data about a bundle that a manifest contains.
struct BundleInfo {
    std::string hash; ///< of the content, 32 hexadecimal digits
    uint32_t crc = 0;
    int64_t fileSize = 0;
};

/// Reads the whole file; throws BundleError when it can't.
BundleInfo DescribeBundle(const std::filesystem::path& file);

/// Packs all files below a folder into one bundle, uncompressed, so that loading costs no time. Throws BundleError for
/// a file that a bundle may not hold.
BundleInfo WriteBundle(const std::filesystem::path& folder, const std::filesystem::path& file);

} // namespace engine
