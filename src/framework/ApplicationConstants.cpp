#include "framework/ApplicationConstants.h"

#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/host/Phone.h"
#include "engine/host/Preferences.h"
#include "framework/ApplicationSettings.h"
#include "framework/KeyPath.h"
#include "framework/Utility.h"

namespace framework {

std::string ApplicationConstants::BACKEND_STORAGE_BUCKET_URL() {
    return ApplicationSettings::Get().storageBucketUrl;
}

std::string ApplicationConstants::BACKEND_GOOGLE_WEB_CLIENT_ID() {
    return ApplicationSettings::Get().googleWebClientId;
}

std::string ApplicationConstants::ClientStoreUpdateURL() {
    return ApplicationSettings::Get().storeUrl;
}

const CdnConfig& ApplicationConstants::cdnUrlConfig() {
    static const CdnConfig config = LoadCdnUrlConfig();
    return config;
}

CdnConfig ApplicationConstants::LoadCdnUrlConfig() {
    CdnConfig config;
    std::string text;
    if (Utility::TryReadAllTextFromFileStreamingAssets(engine::AssetsFolder() / CDN_CONFIG_FILE_NAME, text))
        engine::RunGuarded(CDN_CONFIG_FILE_NAME, [&] { engine::FromJson(text, config); });
    return config;
}

std::string ApplicationConstants::CDN_URL() {
    return cdnUrlConfig().prod_cdn_url;
}

std::string ApplicationConstants::ContentCdnUrl() {
    return KeyPath::Combine(CDN_URL(), CONTENT_REMOTE_DIR_NAME, APP_TYPE, engine::Phone::Get().applicationVersion,
                            DEVICE_SUFFIX);
}

bool ApplicationConstants::IsValidContentReleaseName(std::string_view name) {
    static constexpr std::string_view allowed = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789._-";
    return name.find_first_not_of('.') != name.npos && name.find_first_not_of(allowed) == name.npos;
}

std::string ApplicationConstants::ForcedContentRelease() {
    const std::string name = engine::Preferences::Get().Text(FORCED_CONTENT_RELEASE_PREFS_KEY);
    return IsValidContentReleaseName(name) ? name : "";
}

std::string ApplicationConstants::ContentReleaseVersion() {
    if (auto forced = ForcedContentRelease(); !forced.empty())
        return forced;
    return std::string(engine::Trim(Utility::ReadAllTextFromFileStreamingAssets(ContentReleaseVersionFilePath())));
}

std::string ApplicationConstants::ContentCdnUrlForCurrentVer() {
    return KeyPath::Combine(ContentCdnUrl(), ContentReleaseVersion());
}

std::string ApplicationConstants::GetRemoteContentManifestURL() {
    const std::string forced = ForcedContentRelease();
    return KeyPath::Combine(ContentCdnUrl(), forced.empty() ? DEFAULT_MANIFEST_JSON_FILENAME
                                                            : forced + "-" + DEFAULT_MANIFEST_JSON_FILENAME);
}

std::string ApplicationConstants::AssetBundleCdnUrlFormat() {
    return KeyPath::Combine(CDN_URL(), GAME_RELEASES_REMOTE_DIR_NAME, "{0}", DEVICE_SUFFIX);
}

std::string ApplicationConstants::GetAssetBundleCdnUrl(const std::string& version) {
    return engine::Replace(AssetBundleCdnUrlFormat(), "{0}", version);
}

std::string ApplicationConstants::MinClientVersionURL() {
    return KeyPath::Combine(CDN_URL(), MIN_CLIENT_VERSION_FILENAME);
}

std::string ApplicationConstants::RemoteSettingsURL() {
    return KeyPath::Combine(CDN_URL(), REMOTE_SETTINGS_FILENAME);
}

std::filesystem::path ApplicationConstants::BuildInContentStreamingAssetsDirPath() {
    return engine::AssetsFolder() / "BuildInContent";
}

std::filesystem::path ApplicationConstants::BuildInContentManifestFilePath() {
    return BuildInContentStreamingAssetsDirPath() / BUILDIN_MANIFEST_JSON_FILENAME;
}

std::filesystem::path ApplicationConstants::ContentReleaseVersionFilePath() {
    return engine::AssetsFolder() / "content_release_version.txt";
}

std::filesystem::path ApplicationConstants::BuildNumberFilePath() {
    return engine::AssetsFolder() / BUILD_NUMBER_FILE_NAME;
}

const std::string& ApplicationConstants::SavedBuildNumber() {
    static const std::string number = [] {
        std::string text;
        Utility::TryReadAllTextFromFileStreamingAssets(BuildNumberFilePath(), text);
        return std::string(engine::Trim(text));
    }();
    return number;
}

} // namespace framework
