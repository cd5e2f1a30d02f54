#pragma once

#include <boost/describe.hpp>

#include <filesystem>
#include <string>
#include <string_view>

namespace framework {

/// Base URLs of the content delivery network (CDN), from the shipped file "cdn_url_config.json".
struct CdnConfig {
    std::string prod_cdn_url;
    std::string stage_cdn_url;
    std::string stage_cdn_url_local;
};
BOOST_DESCRIBE_STRUCT(CdnConfig, (), (prod_cdn_url, stage_cdn_url, stage_cdn_url_local))

/// Constant names of files, folders and keys, and the URLs that are built from them.
class ApplicationConstants {
public:
    using Text = const char*;

    // Names of shipped files, and of files and folders on the content delivery network.
    static constexpr Text CDN_CONFIG_FILE_NAME = "cdn_url_config.json";
    static constexpr Text BUILD_NUMBER_FILE_NAME = "build_number";
    static constexpr Text BUILDIN_MANIFEST_JSON_FILENAME = "buildin-manifest.json";
    static constexpr Text DEFAULT_MANIFEST_JSON_FILENAME = "manifest.json";
    static constexpr Text CONTENT_RELEASES_JSON_FILENAME = "content-releases.json";
    static constexpr Text CONTENT_RELEASES_CSV_FILENAME = "content-info.csv";
    static constexpr Text CONTENT_RELEASES_LOCALE_CSV_FILENAME = "content-locale-info.csv";
    static constexpr Text MIN_CLIENT_VERSION_FILENAME = "min-version.txt";
    static constexpr Text REMOTE_SETTINGS_FILENAME = "remote-settings.json";
    static constexpr Text CONTENT_REMOTE_DIR_NAME = "c";
    static constexpr Text GAME_RELEASES_REMOTE_DIR_NAME = "g";
    static constexpr Text ASSETS_REMOTE_DIR_NAME = "a";
    static constexpr Text APP_TYPE = "veltra";
    static constexpr Text APP_TYPE_SHORT = "vl";
    static constexpr Text DEVICE_SUFFIX = "android";
    static constexpr Text PROJECT_NAME_BIOFEEDBACK = "biofeedback";
    static constexpr Text BUNDLE_VARIANT_GAME_MAP = "map";
    static constexpr Text BUNDLE_VARIANT_GAME_ASSETS = "assets";

    // Names of content files, and tags of asset groups.
    static constexpr Text JSON_FILE_ACHIEVE = "achieve.json";
    static constexpr Text JSON_FILE_APP_SITE = "applicate.json";
    static constexpr Text JSON_FILE_FRAME_DESC = "frame_desc.json";
    static constexpr Text JSON_FILE_GAME_INFO = "game_info.json";
    static constexpr Text JSON_FILE_GROUP = "group.json";
    static constexpr Text JSON_FILE_METHOD = "methodology.json";
    static constexpr Text JSON_FILE_GAME_SETTINGS_RELAX = "relax-gamesettings.json";
    static constexpr Text JSON_FILE_GAME_SETTINGS_PLANE = "plane-gamesettings.json";
    static constexpr Text JSON_FILE_DEVICE_WHITELIST_SETTINGS = "deviceWhiteListSettings.json";
    static constexpr Text JSON_FILE_EEG_CALIBRATION_CONFIG = "eeg_calibration_config.json";
    static constexpr Text JSON_FILE_EEG_FRAME_CONFIG = "eeg_frame_config.json";

    static constexpr Text ASSET_GROUP_TAG_LOCALIZATION = "localization";
    static constexpr Text ASSET_GROUP_TAG_APP_SITE_PREVIEW = "app_site_preview";
    static constexpr Text ASSET_GROUP_TAG_METHOD_IC = "method_ic";
    static constexpr Text ASSET_GROUP_TAG_GAME_INFO_IC = "gameinfo_ic";
    static constexpr Text ASSET_GROUP_TAG_GAME_INFO_IC_BIG = "gameinfo_ic_big";
    static constexpr Text ASSET_GROUP_TAG_APP_SITE_VIDEO = "app_site_video";

    // Keys and values that are added to crash reports.
    static constexpr Text CR_RELEASE_SUFFIX = "release";
    static constexpr Text RELEASE_SUFFIX = "release";
    static constexpr Text CR_ENVIRONMENT_SUFFIX = "env";
    static constexpr Text ENVIRONMENT_SUFFIX = "prod";
    static constexpr Text CR_CONTENT_RELEASE_SUFFIX = "content_release";

    static constexpr Text BIOFEEDBACK_SCENE_NAME_MAIN_WINDOW = "MainWindow";
    static constexpr Text GAME_INIT_SCENE_NAME = "GameInitScene";

    // Text markup. In the first two formats, {0} is a colour and {1} the text.
    static constexpr Text TEXT_COLOR_CODE_FORMAT = "[c][{0}]{1}[-]";
    static constexpr Text DESC_FORMAT = "[c][{0}]{1}[-]";
    static constexpr Text DESC_READ_MORE_FORMAT = "{0}...[-][/c] {1}";
    static constexpr Text TEXT_COLOR_CODE_GRAY = "808080";
    static constexpr Text TEXT_COLOR_CODE_BLACK = "000000";
    static constexpr Text TEXT_COLOR_CODE_LINK_BLUE = "3366BB";

    static constexpr Text DEFAULT_USER_NAME = "";
    static constexpr int USER_NAME_INPUT_COUNT_LIMIT = 0;
    static constexpr Text BACKEND_STORAGE_USER_PROFILE_PHOTO_PATH_FMT = "user/{0}/images/profilePhoto.png";
    static constexpr Text FORCED_CONTENT_RELEASE_PREFS_KEY = "forced_content_release";

    // These functions return values from ApplicationSettings.
    static std::string BACKEND_STORAGE_BUCKET_URL();
    static std::string BACKEND_GOOGLE_WEB_CLIENT_ID();
    static std::string ClientStoreUpdateURL();

    static const CdnConfig& cdnUrlConfig(); ///< read from its file on first use
    static CdnConfig LoadCdnUrlConfig();
    static std::string CDN_URL();
    static std::string ContentCdnUrl();
    /// Returns true if the name is safe in URLs and paths. It must consist of letters, digits, dots, hyphens and
    /// underscores, and not only of dots.
    static bool IsValidContentReleaseName(std::string_view name);
    /// Returns the name of the content release that was selected manually. Returns an empty string if none was selected
    /// or the name is invalid.
    static std::string ForcedContentRelease();
    static std::string ContentReleaseVersion(); ///< the forced content release, or the shipped one if none is forced
    static std::string ContentCdnUrlForCurrentVer();
    static std::string GetRemoteContentManifestURL();
    static std::string AssetBundleCdnUrlFormat(); ///< returns a URL in which {0} stands for the version
    static std::string GetAssetBundleCdnUrl(const std::string& version);
    static std::string MinClientVersionURL();
    static std::string RemoteSettingsURL();

    static std::filesystem::path BuildInContentStreamingAssetsDirPath();
    static std::filesystem::path BuildInContentManifestFilePath();
    static std::filesystem::path ContentReleaseVersionFilePath();
    static std::filesystem::path BuildNumberFilePath();
    static const std::string& SavedBuildNumber(); ///< read from its file on first use
};

} // namespace framework
