#include "ContentPacker.h"

#include "engine/assets/BundleWriter.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Text.h"

#include <openssl/evp.h>

#include <algorithm>

namespace fs = std::filesystem;

namespace {

constexpr const char* Platform = "android";
constexpr const char* ApplicationProject = "biofeedback";
constexpr const char* GamesProject = "games";

std::string Md5(const std::vector<uint8_t>& bytes) {
    std::array<uint8_t, 16> sum{};
    EVP_Digest(bytes.data(), bytes.size(), sum.data(), nullptr, EVP_md5(), nullptr);
    return engine::ToHex(sum);
}

std::vector<fs::path> Sorted(auto entries) {
    std::vector<fs::path> paths;
    for (const fs::directory_entry& entry : entries)
        paths.push_back(entry.path());
    std::ranges::sort(paths);
    return paths;
}

} // namespace

ContentPacker::ContentPacker(fs::path content, fs::path target, std::string version)
    : content(std::move(content)), target(std::move(target)), fresh(this->target.string() + ".new"),
      version(std::move(version)) {}

void ContentPacker::Pack() {
    engine::Delete(fresh);
    CopyPlainFiles();
    PackBundles();
    ListFiles();
    WriteManifests();
    engine::Delete(target);
    fs::rename(fresh, target);
}

void ContentPacker::CopyPlainFiles() {
    engine::MakeFolder(fresh);
    for (const fs::path& path : Sorted(fs::directory_iterator(content)))
        if (path.filename() != "bundles")
            fs::copy(path, fresh / path.filename(), fs::copy_options::recursive);
}

void ContentPacker::PackBundles() {
    if (!fs::exists(content / "bundles"))
        return;
    for (const fs::path& folder : Sorted(fs::directory_iterator(content / "bundles"))) {
        const std::string name = folder.filename();
        const engine::BundleInfo info = engine::WriteBundle(folder, fresh / "cdn/g" / version / Platform / name);
        manifest.assetBundleMetadata.push_back({GamesProject, name, info.crc, info.hash, info.fileSize, version});
    }
}

void ContentPacker::ListFiles() {
    const fs::path folder = fresh / "BuildInContent";
    engine::MakeFolder(folder);
    for (const fs::path& path : Sorted(fs::recursive_directory_iterator(folder))) {
        if (fs::is_directory(path))
            continue;
        const auto bytes = engine::ReadBytes(path);
        manifest.rawFileMetadata.push_back(
            {ApplicationProject, path.lexically_relative(folder).generic_string(), Md5(bytes), int64_t(bytes.size())});
    }
}

void ContentPacker::WriteManifests() {
    manifest.clientVersion = version;
    manifest.clientPlatform = Platform;
    const std::string release = engine::TryReadText(fresh / "content_release_version.txt").value_or("");
    manifest.contentReleaseVersion = engine::Trim(release);
    const std::string text = engine::ToJson(manifest);
    engine::WriteFile(fresh / "BuildInContent/buildin-manifest.json", text);
    engine::WriteFile(fresh / "cdn/c/veltra" / version / Platform / "manifest.json", text);
}
