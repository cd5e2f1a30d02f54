#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

namespace records {

/// A bundle of a content set.
struct AssetBundleMetadata {
    std::string projectName; ///< "biofeedback" for the application's own bundles
    std::string assetBundleName; ///< also the last part of its URL
    uint32_t crc = 0;
    std::string hash; ///< 32 hexadecimal digits: the bundle's version, and the digest for checking it
    int64_t fileSize = 0;
    std::string minClientVersion;

    bool operator==(const AssetBundleMetadata&) const = default;
};
BOOST_DESCRIBE_STRUCT(AssetBundleMetadata, (), (projectName, assetBundleName, crc, hash, fileSize, minClientVersion))

/// A plain file of a content set.
struct RawFileMetadata {
    std::string projectName;
    std::string fileName; ///< its key: a relative path with "/"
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
    std::string targetGameBundleVersion; ///< folder of the bundles; empty: the application's version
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

/// The file "content-releases.json": releases that can be selected manually.
struct ContentReleases {
    std::vector<std::string> contentVersions;
};
BOOST_DESCRIBE_STRUCT(ContentReleases, (), (contentVersions))

/// The file "min-version.txt": the lowest application version that may still be used, by platform.
struct MinClientVersion {
    std::string ios;
    std::string android;
    std::string standalonewindows;
};
BOOST_DESCRIBE_STRUCT(MinClientVersion, (), (ios, android, standalonewindows))

} // namespace records
