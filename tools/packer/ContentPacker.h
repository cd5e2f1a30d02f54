#pragma once

#include "records/ContentManifest.h"

#include <filesystem>
#include <string>
#include <vector>

/// Makes the application's shipped files from what is authored in `content/`, and refuses a set that doesn't fit
/// together:
///
/// - `BuildInContent/` is the content set that comes with the application; its .svg pictures become .png;
/// - `bundles/NAME/` becomes the bundle NAME of a game;
/// - `releases/NAME/`, where there are any, hold the files in which that release differs from the built-in set;
/// - `network/` holds what the content network has beside that: minimum versions and remote settings;
/// - everything else is copied.
///
/// The content network is the shipped folder `cdn/`, or wherever it is copied to.
class ContentPacker {
public:
    ContentPacker(std::filesystem::path content, std::filesystem::path target, std::string version);

    /// Replaces the target folder; it stays as it was when something fails.
    void Pack();

private:
    void CopyPlainFiles();
    void PackBundles();
    void PackRelease(const std::string& name, const std::filesystem::path& changes);
    void WriteNetworkFiles();

    const std::filesystem::path content;
    const std::filesystem::path target;
    const std::filesystem::path fresh; ///< becomes the target at the end
    const std::string version;
    const std::filesystem::path network; ///< the content's folder on it
    std::vector<records::AssetBundleMetadata> bundles;
    records::ContentReleases releases;
};
