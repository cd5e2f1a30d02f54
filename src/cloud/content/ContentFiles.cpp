#include "cloud/content/ContentFiles.h"

#include "engine/assets/AssetFiles.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "framework/ApplicationConstants.h"

namespace cloud {

ContentFiles ContentFiles::LoadBuildIn(const records::ContentManifest& manifest) {
    ContentFiles files;
    const auto folder = framework::ApplicationConstants::BuildInContentStreamingAssetsDirPath();
    for (const auto& file : manifest.rawFileMetadata)
        files.Load(file.fileName, folder / file.fileName);
    return files;
}

void ContentFiles::Load(const std::string& fileName, const std::filesystem::path& shipped) {
    const auto path = engine::FindAssetOverride("BuildInContent/" + fileName).value_or(shipped);
    if (fileName.ends_with(".png") || fileName.ends_with(".jpg"))
        pictures.insert_or_assign(fileName, path);
    else if (fileName.ends_with(".json") || fileName.ends_with(".xml"))
        texts.insert_or_assign(fileName, engine::ReadText(path));
    else if (fileName.ends_with(".mp4"))
        videos.insert_or_assign(fileName, path);
    else
        engine::Log::Warning("[ContentDataManager][LoadRawFile] skip file " + fileName);
}

} // namespace cloud
