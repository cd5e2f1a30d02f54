#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// An asset bundle of a content set.
struct AssetBundleMetadata {
    std::string projectName; ///< project that uses the bundle; "biofeedback" for this application
    std::string assetBundleName; ///< name of the bundle, and last part of its URL
    uint32_t crc = 0;
    std::string hash; ///< 32 hexadecimal digits, used as the bundle's version and checksum
    int64_t fileSize = 0;
    std::string minClientVersion;

    bool operator==(const AssetBundleMetadata&) const = default;
};
BOOST_DESCRIBE_STRUCT(AssetBundleMetadata, (), (projectName, assetBundleName, crc, hash, fileSize, minClientVersion))

/// A file that belongs to a content set, but is stored outside its asset bundles.
struct RawFileMetadata {
    std::string projectName;
    std::string fileName; ///< key of the file: a relative path with "/" as separator
    std::string md5;
    int64_t fileSize = 0;

    bool operator==(const RawFileMetadata&) const = default;
};
BOOST_DESCRIBE_STRUCT(RawFileMetadata, (), (projectName, fileName, md5, fileSize))

/// The bundles and files that make up a content set.
struct ContentManifest {
    std::string clientVersion;
    std::string clientPlatform;
    std::string contentReleaseVersion;
    std::string targetGameBundleVersion; ///< version in the bundles' URLs; by default the application's version
    std::vector<AssetBundleMetadata> assetBundleMetadata;
    std::vector<RawFileMetadata> rawFileMetadata;
};
BOOST_DESCRIBE_STRUCT(ContentManifest, (),
                      (clientVersion, clientPlatform, contentReleaseVersion, targetGameBundleVersion,
                       assetBundleMetadata, rawFileMetadata))

/// The bundles and files in the local caches.
struct CachedContentManifest {
    std::string contentReleaseVersion;
    std::string targetGameBundleVersion;
    std::vector<AssetBundleMetadata> assetBundleMetadata;
    std::vector<RawFileMetadata> rawFileMetadata;
};
BOOST_DESCRIBE_STRUCT(CachedContentManifest, (),
                      (contentReleaseVersion, targetGameBundleVersion, assetBundleMetadata, rawFileMetadata))

/// Contents of the file "content-releases.json": the content releases that can be selected manually.
struct ContentReleases {
    std::vector<std::string> contentVersions;
};
BOOST_DESCRIBE_STRUCT(ContentReleases, (), (contentVersions))

/// Contents of the file "min-version.txt": the lowest application version that is still allowed, for each platform.
struct MinClientVersion {
    std::string ios;
    std::string android;
    std::string standalonewindows;
};
BOOST_DESCRIBE_STRUCT(MinClientVersion, (), (ios, android, standalonewindows))

} // namespace records
