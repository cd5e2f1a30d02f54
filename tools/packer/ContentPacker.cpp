#include "ContentPacker.h"

#include "ContentCheck.h"

#include "engine/assets/AssetsFolderLock.h"
#include "engine/assets/BundleWriter.h"
#include "engine/assets/Digest.h"
#include "engine/assets/VectorPicture.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Text.h"

#include <algorithm>
#include <future>
#include <set>

namespace fs = std::filesystem;

namespace {

constexpr const char* platform = "android";
constexpr const char* applicationProject = "biofeedback";
constexpr const char* gamesProject = "games";
/// Name of the release that is shipped with the application. Installed applications look for new files under this name,
/// so it must never change.
const std::string shippedRelease = "1";
const std::set<std::string> separatelyPackedFolders{"BuildInContent", "bundles", "releases", "network"};

std::vector<fs::path> SortedPaths(auto entries) {
    std::vector<fs::path> paths;
    for (const fs::directory_entry& entry : entries)
        paths.push_back(entry.path());
    std::ranges::sort(paths);
    return paths;
}

std::vector<fs::path> EntriesIn(const fs::path& folder) {
    return fs::exists(folder) ? SortedPaths(fs::directory_iterator(folder)) : std::vector<fs::path>();
}

std::vector<fs::path> FilesInSubtree(const fs::path& folder) {
    std::vector<fs::path> files = SortedPaths(fs::recursive_directory_iterator(folder));
    std::erase_if(files, [](const fs::path& path) { return fs::is_directory(path); });
    return files;
}

void ConvertSvgToPng(const fs::path& from, const fs::path& to) {
    try {
        engine::WriteFile(to, engine::DrawSvg(engine::ReadText(from)).EncodePng(true));
    } catch (const engine::PictureError& error) {
        throw std::runtime_error(from.string() + ": " + error.what());
    }
}

/// Copies a folder, and converts its SVG images to PNG for the application.
void CopyWithPngImages(const fs::path& from, const fs::path& to) {
    std::vector<std::future<void>> pictures;
    for (const fs::path& path : FilesInSubtree(from)) {
        fs::path file = to / path.lexically_relative(from);
        engine::MakeFolder(file.parent_path());
        if (path.extension() == ".svg")
            pictures.push_back(std::async(std::launch::async, ConvertSvgToPng, path, file.replace_extension(".png")));
        else
            fs::copy_file(path, file, fs::copy_options::overwrite_existing);
    }
    for (std::future<void>& picture : pictures)
        picture.get();
}

std::vector<records::RawFileMetadata> ListFiles(const fs::path& folder) {
    std::vector<records::RawFileMetadata> files;
    for (const fs::path& path : FilesInSubtree(folder)) {
        const auto bytes = engine::ReadBytes(path);
        files.push_back({applicationProject, path.lexically_relative(folder).generic_string(), engine::Md5(bytes),
                         int64_t(bytes.size())});
    }
    return files;
}

} // namespace

ContentPacker::ContentPacker(fs::path content, fs::path target, std::string version)
    : content(std::move(content)), target(std::move(target)), fresh(this->target.string() + ".new"),
      version(std::move(version)), network(fresh / "cdn/c/veltra" / this->version / platform) {}

void ContentPacker::Pack() {
    engine::Delete(fresh);
    CopyPlainFiles();
    PackBundles();
    engine::WriteFile(fresh / "content_release_version.txt", shippedRelease);
    PackRelease(shippedRelease, {});
    for (const fs::path& changes : EntriesIn(content / "releases"))
        PackRelease(changes.filename(), changes);
    fs::copy(network / shippedRelease, fresh / "BuildInContent", fs::copy_options::recursive);
    fs::copy_file(network / (shippedRelease + "-manifest.json"), fresh / "BuildInContent/buildin-manifest.json");
    fs::copy_file(network / (shippedRelease + "-manifest.json"), network / "manifest.json");
    WriteVersionsAndSettings();
    engine::ReplaceAssetsFolder(fresh, target);
}

void ContentPacker::CopyPlainFiles() {
    engine::MakeFolder(fresh);
    for (const fs::path& path : SortedPaths(fs::directory_iterator(content)))
        if (!separatelyPackedFolders.contains(path.filename()))
            fs::copy(path, fresh / path.filename(), fs::copy_options::recursive);
}

void ContentPacker::PackBundles() {
    for (const fs::path& folder : EntriesIn(content / "bundles")) {
        const std::string name = folder.filename();
        const engine::BundleInfo info = engine::WriteBundle(folder, fresh / "cdn/g" / version / platform / name);
        bundles.push_back({gamesProject, name, info.crc, info.hash, info.fileSize, version});
    }
}

void ContentPacker::PackRelease(const std::string& name, const fs::path& changes) {
    const fs::path folder = network / name;
    CopyWithPngImages(content / "BuildInContent", folder);
    if (!changes.empty())
        CopyWithPngImages(changes, folder);
    ContentCheck(folder, content / "bundles").Run();

    records::ContentManifest manifest;
    manifest.clientVersion = version;
    manifest.clientPlatform = platform;
    manifest.contentReleaseVersion = name;
    manifest.assetBundleMetadata = bundles;
    manifest.rawFileMetadata = ListFiles(folder);
    engine::WriteFile(network / (name + "-manifest.json"), engine::ToJson(manifest));
    releases.contentVersions.push_back(name);
}

void ContentPacker::WriteVersionsAndSettings() {
    engine::WriteFile(network / "content-releases.json", engine::ToJson(releases));
    CheckVersionsAndSettings(content / "network", version);
    fs::copy_file(content / "network/min-version.json", fresh / "cdn/min-version.txt");
    fs::copy_file(content / "network/remote-settings.json", fresh / "cdn/remote-settings.json");
}
