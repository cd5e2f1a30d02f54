#pragma once

#include "cloud/content/AssetBundleWrapper.h"
#include "cloud/content/ContentLoadEvents.h"
#include "cloud/content/VersionDownloader.h"
#include "engine/render/Texture.h"
#include "framework/InitialazableSingletonBehaviour.h"
#include "framework/SafeDictionary.h"
#include "records/AchieveDesc.h"
#include "records/AppSite.h"
#include "records/ContentManifest.h"
#include "records/DeviceWhiteListSettings.h"
#include "records/EegCalibration.h"
#include "records/FrameDesc.h"
#include "records/GameInfoEntry.h"
#include "records/GroupMethodologesModel.h"
#include "records/MathConfigOverrides.h"
#include "records/RelaxSettings.h"
#include "records/TrainingLockList.h"

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace cloud {

class ContentLoad;
class ContentUpdate;
struct ContentFiles;
struct GameCatalogue;

/// Provides the content: the training methods and the games, with their images, videos and texts. The content ships
/// with the application, and is updated from the content server.
///
/// Only one load runs at a time, and starting another one cancels it. The previous content stays available until the
/// new load is complete. Main thread only.
class ContentDataManager : public framework::InitialazableSingletonBehaviour<ContentDataManager>,
                           public ContentLoadEvents {
public:
    using Texts = framework::SafeDictionary<std::string, std::string>;
    using Bundles = framework::SafeDictionary<std::string, AssetBundleWrapper>;
    using GamesByMethod = framework::SafeDictionary<uint32_t, std::vector<records::GameInfoEntry>>;

    ContentDataManager();
    ~ContentDataManager() override;

    // Loading and unloading the content.

    void InitialLoading() { StartLoadContentFromRemote(); }
    void StartLoadContentFromRemote();
    /// Loads the built-in files. If the content server can be reached, also loads the files in its manifest. Unlike
    /// StartLoadContentFromRemote(), loads no bundles, and also succeeds without a network.
    void StartLoadContentFromLocal();
    /// Synchronously loads the content that ships with the application. If `isLoadGame` is true, updates only the files
    /// and the list of games, and keeps the current training methods and game settings.
    void LoadAllFromBuildIn(bool isLoadGame);
    /// Cancels loading, and removes all textures and bundles from memory. If `isOnDestroy` is true, also removes the
    /// texts and the paths of images and videos. Doesn't delete files from the disk.
    void CleanRuntimeCache(bool isOnDestroy);

    // The catalogue of training methods and games. Shared pointers from it stay valid after it is replaced.

    std::shared_ptr<const records::GroupMethodologesModel> Methodologes() const; ///< null before the first load
    const std::vector<records::FrameDesc>& FrameDescs() const;
    const std::map<uint32_t, records::AppSite>& AppSites() const;
    const std::vector<records::AchieveDesc>& AchieveDescsList() const;
    const records::DeviceWhiteListSettings& DeviceWhiteListSettings() const;
    const GamesByMethod& GameInfoEntries() const; ///< keys are ids of training methods
    /// Returns the games. The keys are the names of their bundles up to the first "_".
    const std::map<std::string, records::GameInfoRaw>& GamesInfoRaw() const;

    /// Returns the selected training method, or null if no catalogue is loaded or no method is selected. If the
    /// selected index is invalid, returns the first method of the selected group.
    std::shared_ptr<const records::Methodology> GetSelectedMethodology() const;
    std::shared_ptr<const records::Methodology> GetMethodologyById(int methodIndex, int itemIndex) const;
    /// Returns the selected game. Throws if the selected training method doesn't offer it.
    records::GameInfoEntry GetSelectedGameInfo() const;
    std::vector<records::GameDescConfigInfo> GetSelectedGameDescAddConfigs() const;
    /// Returns the achievements for a game and a training method. An id of -1 matches any game or method.
    std::vector<records::AchieveDesc> GetAchievement(int64_t gameId, int64_t methodId) const;
    /// Returns the instructions for putting on this type of device, from the first training method that has any.
    std::optional<records::AppSite> FindFirstAppSiteForDevice(records::EGameDeviceType device) const;
    static std::string GetEegDataTitleFormatKey(int type);

    // These functions return game settings. Texts are in the current language if a translation exists.

    std::string GetGameCalibrationLabel() const;
    std::vector<std::string> GetGameCalibrationRequests() const;
    double GetGameMultiplierLevelsFor(records::EDifficultyLevel level) const; ///< NaN if the level isn't configured
    double GetCurrentGameMultiplierLevels() const;

    bool FControlSettingsExists(int gameId) const;
    bool FImageSettingsExists(int gameId) const;
    /// Returns the game's settings, or default settings if it has none.
    std::shared_ptr<const records::FControlSettings> GetFControlSettings(int gameId) const;
    std::shared_ptr<const records::FImageGameSettings> GetFImageSettings(int gameId) const;
    /// Passes the settings as JSON text to `onGS` before returning.
    void LoadPlaneGameSettings(const std::function<void(const std::string&)>& onGS) const;
    void LoadRelaxGameSettings(const std::function<void(const std::string&)>& onGS) const;

    // These functions give access to the content's files.

    const Texts& RawFilesText() const; ///< contents of all .json and .xml files, by file name
    std::string GetAppSiteVideoLocalURL(const std::string& videoClipKey) const; ///< empty if there is no such video
    /// Returns the texture with this key, or a placeholder if the content has no such texture or its file is damaged.
    /// `holder` keeps the texture in the cache until UnloadRawFileTexture() is called or `holder` is destroyed.
    std::shared_ptr<engine::Texture> LoadRawFileTexture(const engine::LifetimeTracked& holder, const std::string& key);
    void UnloadRawFileTexture(const engine::LifetimeTracked& holder, const std::string& key);
    void ClearRawFilesTextureCache(bool isClearAll); ///< if `isClearAll` is false, keeps textures that have a holder
    engine::Event<> onRawFilesTextureCacheCleared;

    // Downloaded games. Each game has two bundles: ".map" with its scenes, and ".assets" with the assets that they use.

    const Bundles& AssetBundles() const; ///< all loaded bundles, by name
    void StartGameDownload(); ///< downloads the selected game; raises the same events as a content load
    /// Cancels the download and deletes the game's files. Raises neither a completion nor a failure event.
    void CancelGameDownload();
    /// Calls `onGameCacheExist` if the selected game is downloaded. If one of its bundles is missing, deletes the game
    /// and calls `onGameCacheNotFound`. If the manifest can't be read, calls neither, but raises OnContentLoadFail.
    void IsGameCached(const std::function<void()>& onGameCacheExist, const std::function<void()>& onGameCacheNotFound);
    bool DeleteGameIfDamaged(); ///< returns true if the selected game was damaged
    void DeleteGame(const std::function<void()>& onDelete = {});
    void UnloadAssetBundle(const std::string& name);
    void UnloadGameAssetBundles();
    int64_t GetSelectedGameSize() const; ///< total size of the game's bundles in bytes

    // Called when the remote settings are loaded.

    void OnTrainingLockListLoaded(const records::TrainingLockList& item);
    void OnMathConfigOverridesLoaded(const records::MathConfigOverrides& item);
    void OnEegCalibrationOverridesLoaded(const records::EegCalibrationOverrides& item);

    static void RefreshContentReleaseVersions(VersionDownloader::OnReleases onDone) {
        VersionDownloader::RefreshContentReleaseVersions(std::move(onDone));
    }
    static void GetMinClientVersion(VersionDownloader::OnMinClientVersion onGetMinClientVer) {
        VersionDownloader::GetMinClientVersion(std::move(onGetMinClientVer));
    }

protected:
    void Init() override;
    void Destroy() override;

private:
    void StartLoad(std::shared_ptr<ContentLoad> load);
    void StartUpdate(void (ContentUpdate::*start)());
    void InitLoadedContent(ContentFiles files);
    void ReloadGamesAndNotify();
    GameCatalogue ReadGames() const;
    bool LoadGameInfoEntryList();

    std::optional<records::ContentManifest> LoadManifestOrFail(const std::string& caller) const;
    std::vector<records::AssetBundleMetadata> GetSelectedGameAssetBundles(const records::ContentManifest& manifest,
                                                                          const records::GameInfoEntry& game) const;
    void DeleteGameFiles(const std::string& contentBundle);
    void DeleteGameBundle(const std::string& bundleName);

    struct Parts;
    std::unique_ptr<Parts> parts;
};

} // namespace cloud
