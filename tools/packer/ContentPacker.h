#pragma once

#include "records/ContentManifest.h"

#include <filesystem>
#include <string>
#include <vector>

/// Builds the application's shipped files from the source files in `content/`. Rejects inconsistent content. The
/// folders in `content/` are used as follows:
///
/// - `BuildInContent/` is the content set that comes with the application; its SVG images are converted to PNG;
/// - `bundles/NAME/` becomes the bundle NAME of a game;
/// - `releases/NAME/` (optional) has the files in which this release differs from the built-in set;
/// - `network/` has the minimum application versions and the remote settings;
/// - everything else is copied.
///
/// The built-in set, the releases, the bundles and the files of `network/` are written to `cdn/`. This folder replaces
/// a server: it is shipped with the application, which downloads new content from it. A real server with a copy of the
/// folder can be used instead.
class ContentPacker {
public:
    ContentPacker(std::filesystem::path content, std::filesystem::path target, std::string version);

    /// Writes the shipped files to the target folder, and deletes its old files once no running application uses them.
    /// If anything fails, the folder stays as it was.
    void Pack();

private:
    void CopyPlainFiles();
    void PackBundles();
    void PackRelease(const std::string& name, const std::filesystem::path& changes);
    void WriteVersionsAndSettings();

    const std::filesystem::path content;
    const std::filesystem::path target;
    const std::filesystem::path fresh; ///< folder for the new files, which is moved into `target` at the end
    const std::string version;
    const std::filesystem::path network; ///< folder of this version's content, inside `cdn/`
    std::vector<records::AssetBundleMetadata> bundles;
    records::ContentReleases releases;
};
