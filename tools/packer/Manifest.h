#pragma once

#include <boost/describe.hpp>

#include <cstdint>
#include <string>
#include <vector>

struct BundleEntry {
    std::string projectName;
    std::string assetBundleName;
    uint32_t crc = 0;
    std::string hash;
    int64_t fileSize = 0;
    std::string minClientVersion;
};
BOOST_DESCRIBE_STRUCT(BundleEntry, (), (projectName, assetBundleName, crc, hash, fileSize, minClientVersion))

struct FileEntry {
    std::string projectName;
    std::string fileName;
    std::string md5;
    int64_t fileSize = 0;
};
BOOST_DESCRIBE_STRUCT(FileEntry, (), (projectName, fileName, md5, fileSize))

/// What a content set consists of; the application compares it with what it has.
struct Manifest {
    std::string clientVersion;
    std::string clientPlatform;
    std::string contentReleaseVersion;
    std::string targetGameBundleVersion;
    std::vector<BundleEntry> assetBundleMetadata;
    std::vector<FileEntry> rawFileMetadata;
};
BOOST_DESCRIBE_STRUCT(Manifest, (),
                      (clientVersion, clientPlatform, contentReleaseVersion, targetGameBundleVersion,
                       assetBundleMetadata, rawFileMetadata))
