#pragma once

#include "cloud/content/AssetBundleWrapper.h"
#include "cloud/content/ContentLoadEvents.h"
#include "cloud/content/NetworkFiles.h"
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
struct ContentFiles;
struct GameCatalogue;

/// The content set: the available groups, methods and games, with their images, videos and texts. It ships with the
/// application and is updated from the content network.
///
/// Only one load runs at a time; a newer one replaces it. Content that is already loaded stays until the new load is
/// complete. Main thread only.
class ContentDataManager : public framework::InitialazableSingletonBehaviour<ContentDataManager>,
                           public ContentLoadEvents {
public:
    using Texts = framework::SafeDictionary<std::string, std::string>;
    using Bundles = framework::SafeDictionary<std::string, AssetBundleWrapper>;
    using GameEntries = framework::SafeDictionary<uint32_t, std::vector<records::GameInfoEntry>>;

    ContentDataManager();
    ~ContentDataManager() override;

    // Loading.

    void InitialLoading() { StartLoadContentFromRemote(); }
    void StartLoadContentFromRemote();
    /// Loads the built-in content, updated by the network's manifest. Without a network, loads the built-in content
    /// alone.
    void StartLoadContentFromLocal();
    /// Loads the content that ships with the application, synchronously.
    void LoadAllFromBuildIn(bool isLoadGame);
    /// Cancels loading, and releases textures and bundles. With `isOnDestroy`, also releases the content's files.
    void CleanRuntimeCache(bool isOnDestroy);

    // Catalogue. Shared pointers from it stay valid when a newer one replaces it.

    std::shared_ptr<const records::GroupMethodologesModel> Methodologes() const; ///< null before the first load
    const std::vector<records::FrameDesc>& FrameDescs() const;
    const std::map<uint32_t, records::AppSite>& AppSites() const;
    const std::vector<records::AchieveDesc>& AchieveDescsList() const;
    const records::DeviceWhiteListSettings& DeviceWhiteListSettings() const;
    const GameEntries& GameInfoEntries() const; ///< by method id
    const std::map<std::string, records::GameInfoRaw>& GamesInfoRaw() const; ///< by bundle name up to the first "_"

    /// Returns null without a catalogue or a selection. An invalid method index selects the group's first method.
    std::shared_ptr<const records::Methodology> GetSelectedMethodology() const;
    std::shared_ptr<const records::Methodology> GetMethodologyById(int methodIndex, int itemIndex) const;
    records::GameInfoEntry GetSelectedGameInfo() const; ///< throws if the selected method doesn't offer it
    std::vector<records::GameDescConfigInfo> GetSelectedGameDescAddConfigs() const;
    /// -1 matches any game or method.
    std::vector<records::AchieveDesc> GetAchievement(int64_t gameId, int64_t methodId) const;
    /// Finds the first method with an app site for this device type, and returns that site.
    std::optional<records::AppSite> FindFirstAppSiteForDevice(records::EGameDeviceType device) const;
    static std::string GetEegDataTitleFormatKey(int type);

    // Game settings. Texts are in the current language where available.

    std::string GetGameCalibrationLabel() const;
    std::vector<std::string> GetGameCalibrationRequests() const;
    double GetGameMultiplierLevelsFor(records::EDifficultyLevel level) const; ///< NaN if not configured
    double GetCurrentGameMultiplierLevels() const;

    bool FControlSettingsExists(int gameId) const;
    bool FImageSettingsExists(int gameId) const;
    /// Returns defaults for a game without settings.
    std::shared_ptr<const records::FControlSettings> GetFControlSettings(int gameId) const;
    std::shared_ptr<const records::FImageGameSettings> GetFImageSettings(int gameId) const;
    void LoadPlaneGameSettings(const std::function<void(const std::string&)>& onGS) const; ///< calls `onGS` directly
    void LoadRelaxGameSettings(const std::function<void(const std::string&)>& onGS) const;

    // Files.

    const Texts& RawFilesText() const; ///< every .json and .xml, by file name
    std::string GetAppSiteVideoLocalURL(const std::string& videoClipKey) const; ///< empty when there is none
    /// Returns a texture of the content, or a placeholder if it is missing or damaged. ClearRawFilesTextureCache(false)
    /// keeps it while `holder` lives and hasn't unloaded it.
    std::shared_ptr<engine::Texture> LoadRawFileTexture(const engine::Tracked& holder, const std::string& key);
    void UnloadRawFileTexture(const engine::Tracked& holder, const std::string& key);
    void ClearRawFilesTextureCache(bool isClearAll); ///< false: only textures without a holder
    engine::Event<> onRawFilesTextureCacheCleared;

    // Games. Each has two bundles: ".map" with its scenes, and ".assets" with the assets that they use.

    const Bundles& AssetBundles() const; ///< the loaded ones, by name
    void StartGameDownload(); ///< downloads the selected game; raises the same events as a content load
    void CancelGameDownload(); ///< deletes the partly downloaded game, without a completion or failure event
    /// If a bundle is missing, deletes the game before calling `onGameCacheNotFound`.
    void IsGameCached(const std::function<void()>& onGameCacheExist, const std::function<void()>& onGameCacheNotFound);
    bool DeleteDamagedGame(); ///< deletes the selected game if its files are damaged; returns whether it did
    void DeleteGame(const std::function<void()>& onDelete = {});
    void UnloadAssetBundle(const std::string& name);
    void UnloadGameAssetBundles();
    int64_t GetSelectedGameSize() const; ///< bytes

    // Handlers for the remote settings.

    void OnTrainingLockListLoaded(const records::TrainingLockList& item);
    void OnMathConfigOverridesLoaded(const records::MathConfigOverrides& item);
    void OnEegCalibrationOverridesLoaded(const records::EegCalibrationOverrides& item);

    static void RefreshContentReleaseVersions(NetworkFiles::OnReleases onDone) {
        NetworkFiles::RefreshContentReleaseVersions(std::move(onDone));
    }
    static void GetMinClientVersion(NetworkFiles::OnVersion onGetMinClientVer) {
        NetworkFiles::GetMinClientVersion(std::move(onGetMinClientVer));
    }

protected:
    void Init() override;
    void Destroy() override;

private:
    void StartLoad(std::shared_ptr<ContentLoad> load);
    void InitLoadedContent(ContentFiles files);
    void InitGames();
    GameCatalogue ReadGames() const;
    bool LoadGameInfoEntryList();

    std::optional<records::ContentManifest> CurrentManifest(const std::string& place) const;
    std::vector<records::AssetBundleMetadata> GetSelectedGameAssetBundles(const records::ContentManifest& manifest,
                                                                          const records::GameInfoEntry& game) const;
    void DeleteGameFiles(const std::string& contentBundle);
    void DeleteGameBundle(const std::string& bundleName);

    struct Parts;
    std::unique_ptr<Parts> parts;
};

} // namespace cloud
