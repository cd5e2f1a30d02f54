#include "cloud/content/ContentDataManager.h"

#include "cloud/content/ContentCatalogue.h"
#include "cloud/content/ContentUpdate.h"
#include "cloud/content/GameCatalogue.h"
#include "cloud/content/GameDownload.h"
#include "cloud/content/GameSettings.h"
#include "cloud/content/IMathOverrides.h"
#include "cloud/content/TextureCache.h"
#include "cloud/PersistentDataManager.h"
#include "engine/assets/BundleCache.h"
#include "framework/ApplicationConstants.h"
#include "framework/RuntimeAppContext.h"
#include "framework/texts/SLocalizationManager.h"

#include <algorithm>

namespace cloud {

namespace Log = engine::Log;
using framework::ApplicationConstants;
using framework::RuntimeAppContext;
using framework::SLocalizationManager;
using records::AssetBundleMetadata;
using records::GameInfoEntry;

namespace {

const records::AppContextPersistentData& AppContext() {
    static const records::AppContextPersistentData defaults;
    auto* manager = PersistentDataManager::Instance();
    const auto* loaded = manager ? manager->AppContextData() : nullptr;
    return loaded ? *loaded : defaults;
}

std::string BundleName(const std::string& contentBundle, const char* variant) {
    return contentBundle + "." + variant;
}

bool IsGameBundle(const std::string& bundleName) {
    return bundleName.find(".map") != bundleName.npos || bundleName.find(".assets") != bundleName.npos;
}

/// Selects the text in the current language, otherwise the English one, otherwise the first one. Throws if the list is
/// empty.
const records::GameDescLocalization& SelectLocalization(const std::vector<records::GameDescLocalization>& all) {
    const std::string place = "[ContentDataManager][GetSelectedGameDescLocalization()] ";
    if (all.empty())
        throw std::runtime_error(place + "localizations not found");
    const auto& texts = SLocalizationManager::Instance();
    const auto language = texts.CurrentLocalizationLanguage();
    const std::string& name = texts.CurrentLocalizationLanguageName();
    for (const auto& each : all)
        if (language == records::LocalizationLanguage::OTHER ? each.locLanguageOtherKey == name
                                                             : each.locLanguage == language)
            return each;

    Log::Error(place + "Cant find 'GameDescLocalization' (lang " + name + ") for selected game!");
    for (const auto& each : all)
        if (each.locLanguage == records::LocalizationLanguage::EN || each.locLanguageOtherKey == "EN") {
            Log::Info(place + "return en desc");
            return each;
        }
    Log::Info(place + "return first available desc");
    return all.front();
}

std::string TranslateIfKey(const records::GameDescLocalization& localization, const std::string& text) {
    return localization.isLocalizationKeys ? SLocalizationManager::Instance().GetString(text) : text;
}

} // namespace

struct ContentDataManager::Parts {
    ContentStore store;
    ContentFiles files;
    ContentCatalogue catalogue;
    GameCatalogue games;
    GameSettings settings;
    TextureCache textures;
    LoadedBundles bundles;
    TrainingLocks locks;
    std::shared_ptr<ContentLoad> load; ///< the current load; older ones are abandoned
    std::weak_ptr<GameDownload> download;
};

ContentDataManager::ContentDataManager() : parts(std::make_unique<Parts>()) {}
ContentDataManager::~ContentDataManager() = default;

void ContentDataManager::Init() {
    SLocalizationManager::Instance().SetLocaleUtil(std::make_unique<framework::LocaleUtil>(&parts->files.texts));
    engine::RunGuarded("[ContentDataManager][Init] can't open the cache", [this] { parts->store.Open(); });
    engine::RunGuarded("[ContentDataManager][Init] can't load the built-in content", [this] {
        const ContentFiles buildIn = ContentFiles::LoadBuildIn(parts->store.LoadBuildInContentManifest());
        parts->files = buildIn;
    });
}

void ContentDataManager::Destroy() {
    CleanRuntimeCache(true);
    SLocalizationManager::Instance().SetLocaleUtil(std::make_unique<framework::LocaleUtil>());
}

void ContentDataManager::StartLoad(std::shared_ptr<ContentLoad> load) {
    if (parts->load) {
        parts->load->Abandon();
        engine::Post([old = parts->load] {}); // destroys the old load later, because it may have called this function
    }
    parts->load = std::move(load);
}

void ContentDataManager::StartUpdate(void (ContentUpdate::*start)()) {
    const auto update = std::make_shared<ContentUpdate>(
        *this, parts->store, parts->bundles, [this](ContentFiles files) { InitLoadedContent(std::move(files)); });
    StartLoad(update);
    (*update.*start)();
}

void ContentDataManager::StartLoadContentFromRemote() {
    StartUpdate(&ContentUpdate::StartFromRemote);
}

void ContentDataManager::StartLoadContentFromLocal() {
    StartUpdate(&ContentUpdate::StartFromLocal);
}

void ContentDataManager::LoadAllFromBuildIn(bool isLoadGame) {
    StartLoad(nullptr);
    ContentFiles files;
    try {
        files = ContentFiles::LoadBuildIn(parts->store.LoadBuildInContentManifest());
    } catch (...) {
        return Fail(ContentLoadError("[ContentDataManager][LoadAllFromBuildIn] can't load the built-in content: " +
                                     engine::ErrorText()));
    }
    Log::Info("[ContentDataManager][LoadAllFromBuildIn] DONE - load files from build-in");
    if (!isLoadGame)
        return InitLoadedContent(std::move(files));
    parts->files = std::move(files);
    ReloadGamesAndNotify();
}

void ContentDataManager::InitLoadedContent(ContentFiles files) {
    // Keep the previous files in `files`, so that they can be restored if the new ones are invalid.
    std::swap(parts->files, files);
    SLocalizationManager::Instance().Init();
    try {
        const auto& texts = parts->files.texts;
        ContentCatalogue catalogue = ContentCatalogue::Read(texts, AppContext().AvailableDeviceTypes(), parts->locks);
        GameSettings settings = parts->settings.With(texts[ApplicationConstants::JSON_FILE_GAME_SETTINGS_RELAX],
                                                     texts[ApplicationConstants::JSON_FILE_GAME_SETTINGS_PLANE]);
        GameCatalogue games = ReadGames();
        parts->catalogue = std::move(catalogue);
        parts->settings = std::move(settings);
        parts->games = std::move(games);
    } catch (...) {
        const std::string problem = engine::ErrorText();
        std::swap(parts->files, files);
        SLocalizationManager::Instance().Init();
        return Fail(
            ContentLoadError("[ContentDataManager][InitLoadedContent()] can't use the loaded content: " + problem,
                             ContentLoadError::Cause::Content));
    }
    OnContentLoadComplete.Raise();
}

GameCatalogue ContentDataManager::ReadGames() const {
    return GameCatalogue::Read(parts->files.texts[ApplicationConstants::JSON_FILE_GAME_INFO],
                               parts->store.Cached().assetBundleMetadata,
                               parts->store.LoadContentManifest().assetBundleMetadata);
}

void ContentDataManager::ReloadGamesAndNotify() {
    SLocalizationManager::Instance().Init();
    if (LoadGameInfoEntryList())
        OnContentLoadComplete.Raise();
}

bool ContentDataManager::LoadGameInfoEntryList() {
    try {
        parts->games = ReadGames();
        return true;
    } catch (...) {
        Fail(ContentLoadError("[ContentDataManager][LoadGameInfoEntryList()] can't read the list of games: " +
                              engine::ErrorText()));
        return false;
    }
}

void ContentDataManager::CleanRuntimeCache(bool isOnDestroy) {
    Log::Info("[ContentDataManager][CleanRuntimeCache()] Start: Runtime cache clean.");
    StartLoad(nullptr);
    StopAllRoutines();
    if (isOnDestroy)
        parts->files = {};
    ClearRawFilesTextureCache(true);
    parts->bundles.clear();
    engine::BundleCache::Get().UnloadAll();
    Log::Info("[ContentDataManager][CleanRuntimeCache()] Done: Runtime cache clean.");
}

std::shared_ptr<const records::GroupMethodologesModel> ContentDataManager::Methodologes() const {
    return parts->catalogue.methodologes;
}

const std::vector<records::FrameDesc>& ContentDataManager::FrameDescs() const {
    return parts->catalogue.frameDescs;
}

const std::map<uint32_t, records::AppSite>& ContentDataManager::AppSites() const {
    return parts->catalogue.appSites;
}

const std::vector<records::AchieveDesc>& ContentDataManager::AchieveDescsList() const {
    return parts->catalogue.achieveDescs;
}

const records::DeviceWhiteListSettings& ContentDataManager::DeviceWhiteListSettings() const {
    return parts->catalogue.deviceWhiteListSettings;
}

const ContentDataManager::GamesByMethod& ContentDataManager::GameInfoEntries() const {
    return parts->games.entries;
}

const std::map<std::string, records::GameInfoRaw>& ContentDataManager::GamesInfoRaw() const {
    return parts->games.raw;
}

std::shared_ptr<const records::Methodology> ContentDataManager::GetSelectedMethodology() const {
    const auto& selection = RuntimeAppContext::Instance();
    return parts->catalogue.MethodAtOrFirst(selection.SelectedGroupMethodologyTypeIndex,
                                            selection.SelectedMethodologyIndex);
}

std::shared_ptr<const records::Methodology> ContentDataManager::GetMethodologyById(int methodIndex,
                                                                                   int itemIndex) const {
    return parts->catalogue.MethodAtOrFirst(itemIndex, methodIndex);
}

GameInfoEntry ContentDataManager::GetSelectedGameInfo() const {
    const auto method = GetSelectedMethodology();
    if (!method)
        throw std::runtime_error("[ContentDataManager][GetSelectedGameInfo()] no method is selected");
    const std::vector<GameInfoEntry>& entries = parts->games.entries[method->id];
    const uint32_t selected = RuntimeAppContext::Instance().SelectedGameInfoId;
    for (const GameInfoEntry& entry : entries)
        if (entry.gameInfo->id == selected)
            return entry;
    throw std::runtime_error("[ContentDataManager][GetSelectedGameInfo()] Cant find selected game info (method " +
                             std::to_string(method->id) + " info " + std::to_string(selected) + ", list.Count " +
                             std::to_string(entries.size()) + ")!");
}

std::vector<records::GameDescConfigInfo> ContentDataManager::GetSelectedGameDescAddConfigs() const {
    return GetSelectedGameInfo().gameDesc->additionalConfigInfos;
}

std::vector<records::AchieveDesc> ContentDataManager::GetAchievement(int64_t gameId, int64_t methodId) const {
    return parts->catalogue.GetAchievement(gameId, methodId);
}

std::optional<records::AppSite> ContentDataManager::FindFirstAppSiteForDevice(records::EGameDeviceType device) const {
    return parts->catalogue.FindFirstAppSiteForDevice(device);
}

std::string ContentDataManager::GetEegDataTitleFormatKey(int type) {
    return type == 0 ? "title_eeg_profile_test_format" : "title_eeg_profile_training_format";
}

std::string ContentDataManager::GetGameCalibrationLabel() const {
    const auto game = GetSelectedGameInfo();
    const auto& localization = SelectLocalization(game.gameDesc->localization);
    return TranslateIfKey(localization, localization.calibration);
}

std::vector<std::string> ContentDataManager::GetGameCalibrationRequests() const {
    const auto game = GetSelectedGameInfo();
    const auto& localization = SelectLocalization(game.gameDesc->localization);
    std::vector<std::string> requests;
    for (const std::string& request : localization.calibrationRequests)
        requests.push_back(TranslateIfKey(localization, request));
    return requests;
}

double ContentDataManager::GetGameMultiplierLevelsFor(records::EDifficultyLevel level) const {
    return parts->games.GetGameMultiplierLevelsFor(level);
}

double ContentDataManager::GetCurrentGameMultiplierLevels() const {
    return GetGameMultiplierLevelsFor(AppContext().SelectedGameDifficultyLevel());
}

bool ContentDataManager::FControlSettingsExists(int gameId) const {
    return parts->settings.eegGameSettings.contains(gameId);
}

bool ContentDataManager::FImageSettingsExists(int gameId) const {
    return parts->settings.eegImageGameSettings.contains(gameId);
}

std::shared_ptr<const records::FControlSettings> ContentDataManager::GetFControlSettings(int gameId) const {
    return parts->settings.GetFControlSettings(gameId);
}

std::shared_ptr<const records::FImageGameSettings> ContentDataManager::GetFImageSettings(int gameId) const {
    return parts->settings.GetFImageSettings(gameId);
}

void ContentDataManager::LoadPlaneGameSettings(const std::function<void(const std::string&)>& onGS) const {
    onGS(parts->settings.emgGSJson);
}

void ContentDataManager::LoadRelaxGameSettings(const std::function<void(const std::string&)>& onGS) const {
    onGS(parts->settings.relaxGSJson);
}

const ContentDataManager::Texts& ContentDataManager::RawFilesText() const {
    return parts->files.texts;
}

std::string ContentDataManager::GetAppSiteVideoLocalURL(const std::string& videoClipKey) const {
    if (const auto video = parts->files.videos.find(videoClipKey); video != parts->files.videos.end())
        return video->second;
    Log::Error("[ContentDataManager][GetAppSiteVideoLocalURL()] ERROR, cant find video '" + videoClipKey + "'");
    return "";
}

std::shared_ptr<engine::Texture> ContentDataManager::LoadRawFileTexture(const engine::LifetimeTracked& holder,
                                                                        const std::string& key) {
    return parts->textures.Load(parts->files, holder, key);
}

void ContentDataManager::UnloadRawFileTexture(const engine::LifetimeTracked& holder, const std::string& key) {
    parts->textures.Unload(holder, key);
}

void ContentDataManager::ClearRawFilesTextureCache(bool isClearAll) {
    parts->textures.Clear(isClearAll);
    onRawFilesTextureCacheCleared.Raise();
}

const ContentDataManager::Bundles& ContentDataManager::AssetBundles() const {
    return parts->bundles;
}

std::optional<records::ContentManifest> ContentDataManager::LoadManifestOrFail(const std::string& caller) const {
    try {
        return parts->store.LoadContentManifest();
    } catch (...) {
        Fail(ContentLoadError("[ContentDataManager][" + caller +
                              "] Error: Cant find (load) 'manifest.json'! ContentDataManifestFilePath: '" +
                              ContentStore::ContentDataManifestFilePath().string() + "'."));
        return std::nullopt;
    }
}

std::vector<AssetBundleMetadata>
ContentDataManager::GetSelectedGameAssetBundles(const records::ContentManifest& manifest,
                                                const GameInfoEntry& game) const {
    const std::string& bundle = game.gameInfo->contentBundle;
    std::vector<AssetBundleMetadata> bundles = manifest.assetBundleMetadata;
    std::erase_if(bundles, [&](const AssetBundleMetadata& each) {
        return each.assetBundleName != BundleName(bundle, ApplicationConstants::BUNDLE_VARIANT_GAME_MAP) &&
               each.assetBundleName != BundleName(bundle, ApplicationConstants::BUNDLE_VARIANT_GAME_ASSETS);
    });
    return bundles;
}

void ContentDataManager::StartGameDownload() {
    const auto manifest = LoadManifestOrFail("StartGameDownload()");
    if (!manifest)
        return;
    const GameInfoEntry game = GetSelectedGameInfo();
    const std::string contentBundle = game.gameInfo->contentBundle;
    const auto bundles = GetSelectedGameAssetBundles(*manifest, game);
    if (bundles.empty())
        return Fail(ContentLoadError("[ContentDataManager][StartGameDownload()] Error: (cant find game bundle in "
                                     "cached manifest.json) target gInfo.gameInfo.contentBundle: '" +
                                     contentBundle + "'."));

    const auto download = std::make_shared<GameDownload>(
        *this, parts->store, parts->bundles, [this] { ReloadGamesAndNotify(); },
        [this, contentBundle] { DeleteGameFiles(contentBundle); });
    StartLoad(download);
    parts->download = download;
    download->Start(*manifest, bundles);
}

void ContentDataManager::CancelGameDownload() {
    if (const auto download = parts->download.lock())
        download->Cancel();
}

void ContentDataManager::IsGameCached(const std::function<void()>& onGameCacheExist,
                                      const std::function<void()>& onGameCacheNotFound) {
    const auto manifest = LoadManifestOrFail("IsGameCached()");
    if (!manifest)
        return;
    for (const AssetBundleMetadata& bundle : GetSelectedGameAssetBundles(*manifest, GetSelectedGameInfo()))
        if (!engine::BundleCache::Get().IsCached(bundle.assetBundleName, bundle.hash)) {
            Log::Error("[ContentDataManager][IsGameCached()] Cant find game asset bundle in cache assetBundleName: '" +
                       bundle.assetBundleName + "'");
            DeleteGame();
            return onGameCacheNotFound();
        }
    onGameCacheExist();
}

bool ContentDataManager::DeleteGameIfDamaged() {
    const auto manifest = LoadManifestOrFail("DeleteGameIfDamaged()");
    if (!manifest)
        return false;
    const auto bundles = GetSelectedGameAssetBundles(*manifest, GetSelectedGameInfo());
    if (std::ranges::all_of(bundles, [](const AssetBundleMetadata& bundle) {
            return engine::BundleCache::Get().IsIntact(bundle.assetBundleName, bundle.hash);
        }))
        return false;
    DeleteGame();
    return true;
}

void ContentDataManager::DeleteGame(const std::function<void()>& onDelete) {
    DeleteGameFiles(GetSelectedGameInfo().gameInfo->contentBundle);
    if (onDelete)
        onDelete();
}

void ContentDataManager::DeleteGameFiles(const std::string& contentBundle) {
    UnloadGameAssetBundles();
    DeleteGameBundle(BundleName(contentBundle, ApplicationConstants::BUNDLE_VARIANT_GAME_MAP));
    DeleteGameBundle(BundleName(contentBundle, ApplicationConstants::BUNDLE_VARIANT_GAME_ASSETS));
    LoadGameInfoEntryList();
}

void ContentDataManager::DeleteGameBundle(const std::string& bundleName) {
    UnloadAssetBundle(bundleName);
    if (parts->store.RemoveCacheEntry(bundleName))
        engine::RunGuarded("[ContentDataManager][DeleteGameBundle()] can't save the cache's manifest",
                           [this] { parts->store.SaveCacheManifest(); });
    const std::string end = "delete game bundle from cache, bundleName: '" + bundleName + "'.";
    if (engine::BundleCache::Get().TryDeleteAllVersions(bundleName))
        Log::Info("[ContentDataManager][DeleteGameBundle()] OK, done, game deleted! " + end);
    else
        Log::Error("[ContentDataManager][DeleteGameBundle()] ERROR, cant delete game! " + end);
}

/// Unloads a bundle. Also works if `parts->bundles` doesn't contain the bundle, for example after a cancelled download.
void ContentDataManager::UnloadAssetBundle(const std::string& name) {
    engine::BundleCache::Get().Unload(name);
    parts->bundles.erase(name);
}

void ContentDataManager::UnloadGameAssetBundles() {
    for (const auto& [name, bundle] : Bundles(parts->bundles))
        if (IsGameBundle(name))
            UnloadAssetBundle(name);
}

int64_t ContentDataManager::GetSelectedGameSize() const {
    int64_t size = 0;
    if (const auto manifest = LoadManifestOrFail("GetSelectedGameSize()"))
        for (const AssetBundleMetadata& bundle : GetSelectedGameAssetBundles(*manifest, GetSelectedGameInfo()))
            size += bundle.fileSize;
    return size;
}

void ContentDataManager::OnTrainingLockListLoaded(const records::TrainingLockList& item) {
    parts->locks = {item, true};
    if (parts->catalogue.methodologes)
        MethodListBuilder::UpdateLocks(*parts->catalogue.methodologes, item);
}

void ContentDataManager::OnMathConfigOverridesLoaded(const records::MathConfigOverrides& item) {
    if (!IMathOverrides::Current)
        return;
    if (item.IsAnyEnabled())
        IMathOverrides::Current->SetMathConfigOverrides(item);
    else
        IMathOverrides::Current->ResetMathConfigOverrides();
}

void ContentDataManager::OnEegCalibrationOverridesLoaded(const records::EegCalibrationOverrides& item) {
    if (!item.isEnabled)
        Log::Info("[ContentDataManager] default eeg calibration config");
}

} // namespace cloud
