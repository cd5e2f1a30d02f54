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

/// The content set: which groups, methods and games there are, with their pictures, videos and texts. It comes with the
/// application, and anew from the content network.
///
/// One load counts at a time; a newer one takes its place. What was loaded before stays until the new one is complete.
/// Main thread only.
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
    /// The network's set over the built-in one, whose files count as present; without the network the built-in one.
    void StartLoadContentFromLocal();
    /// What came with the application, at once.
    void LoadAllFromBuildIn(bool isLoadGame);
    /// Ends what loads, and lets go of pictures and bundles; at the end, of the whole content.
    void CleanRuntimeCache(bool isOnDestroy);

    // The catalogue. What it hands out stays as it was when a newer one takes its place.

    std::shared_ptr<const records::GroupMethodologesModel> Methodologes() const; ///< none before the first load
    const std::vector<records::FrameDesc>& FrameDescs() const;
    const std::map<uint32_t, records::AppSite>& AppSites() const;
    const std::vector<records::AchieveDesc>& AchieveDescsList() const;
    const records::DeviceWhiteListSettings& DeviceWhiteListSettings() const;
    const GameEntries& GameInfoEntries() const; ///< by method
    const std::map<std::string, records::GameInfoRaw>& GamesInfoRaw() const; ///< by the first part of the bundle's name

    /// None without a catalogue or a selection. An index beyond the group's methods gives the first one.
    std::shared_ptr<const records::Methodology> GetSelectedMethodology() const;
    std::shared_ptr<const records::Methodology> GetMethodologyById(int methodIndex, int itemIndex) const;
    records::GameInfoEntry GetSelectedGameInfo() const; ///< throws when the selected method doesn't have it
    std::vector<records::GameDescConfigInfo> GetSelectedGameDescAddConfigs() const;
    /// -1 stands for any.
    std::vector<records::AchieveDesc> GetAchievement(int64_t gameId, int64_t methodId) const;
    /// The first instruction that a method has for these devices.
    std::optional<records::AppSite> FindFirstAppSiteForDevice(records::EGameDeviceType device) const;
    static std::string GetEegDataTitleFormatKey(int type);

    // What the selected game is told. The texts are in the current language, as far as there are any.

    std::string GetGameCalibrationLabel() const;
    std::vector<std::string> GetGameCalibrationRequests() const;
    double GetGameMultiplierLevelsFor(records::EDifficultyLevel level) const; ///< not a number: none
    double GetCurrentGameMultiplierLevels() const;

    bool FControlSettingsExists(int gameId) const;
    bool FImageSettingsExists(int gameId) const;
    /// Defaults for a game that has none.
    std::shared_ptr<const records::FControlSettings> GetFControlSettings(int gameId) const;
    std::shared_ptr<const records::FImageGameSettings> GetFImageSettings(int gameId) const;
    void LoadPlaneGameSettings(const std::function<void(const std::string&)>& onGS) const; ///< answers at once
    void LoadRelaxGameSettings(const std::function<void(const std::string&)>& onGS) const;

    // Files.

    const Texts& RawFilesText() const; ///< every .json and .xml, by file name
    std::string GetAppSiteVideoLocalURL(const std::string& videoClipKey) const; ///< empty when there is none
    /// A picture of the content, or a placeholder for one that is missing or damaged. It is kept while one of its
    /// holders lives and hasn't unloaded it.
    std::shared_ptr<engine::Texture> LoadRawFileTexture(const engine::Tracked& holder, const std::string& key);
    void UnloadRawFileTexture(const engine::Tracked& holder, const std::string& key);
    void ClearRawFilesTextureCache(bool isClearAll); ///< else only what nobody holds
    engine::Event<> onRawFilesTextureCacheCleared;

    // Games: each has two bundles, one with its scenes (".map") and one with what they show (".assets").

    const Bundles& AssetBundles() const; ///< the loaded ones, by name
    void StartGameDownload(); ///< the selected game; ends as a load does
    void CancelGameDownload(); ///< deletes what is there of the game; nothing more is told
    /// Deletes the game before it answers that something is missing.
    void IsGameCached(const std::function<void()>& onGameCacheExist, const std::function<void()>& onGameCacheNotFound);
    bool DeleteDamagedGame(); ///< the selected one, when its files aren't those that were downloaded; else false
    void DeleteGame(const std::function<void()>& onDelete = {});
    void UnloadAssetBundle(const std::string& name);
    void UnloadGameAssetBundles();
    int64_t GetSelectedGameSize() const; ///< bytes

    // The remote settings have arrived.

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
