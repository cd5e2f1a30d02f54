#pragma once

#include "Manifest.h"

#include <filesystem>
#include <string>

/// Makes the application's shipped files from what is authored in `content/`:
///
/// - `bundles/NAME/` becomes the bundle NAME of a game, on the shipped content network `cdn/`;
/// - `BuildInContent/` gets its manifest, which is the network's too;
/// - everything else is copied.
class ContentPacker {
public:
    ContentPacker(std::filesystem::path content, std::filesystem::path target, std::string version);

    /// Replaces the target folder; it stays as it was when something fails.
    void Pack();

private:
    void CopyPlainFiles();
    void PackBundles();
    void ListFiles();
    void WriteManifests();

    const std::filesystem::path content;
    const std::filesystem::path target;
    const std::filesystem::path fresh; ///< becomes the target at the end
    const std::string version;
    Manifest manifest;
};
