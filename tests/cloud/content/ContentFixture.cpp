#include "ContentFixture.h"

#include "cloud/PersistentDataManager.h"
#include "cloud/WebRequestManager.h"
#include "engine/assets/BundleCache.h"
#include "engine/assets/BundleWriter.h"
#include "engine/assets/Digest.h"
#include "engine/core/Clock.h"
#include "engine/core/Eventually.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/MemoryFolder.h"
#include "engine/core/Worker.h"
#include "framework/RuntimeAppContext.h"
#include "framework/texts/SLocalizationManager.h"

#include <unistd.h>

using namespace engine;
namespace fs = std::filesystem;

ContentFixture::Network ContentFixture::network;
fs::path ContentFixture::folder;
const std::string ContentFixture::contentFolder = "c/veltra/1.0.0/android/";

namespace {

std::span<const uint8_t> Bytes(const std::string& text) {
    return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

std::vector<records::RawFileMetadata> List(const ContentFixture::Files& files) {
    std::vector<records::RawFileMetadata> list;
    for (const auto& [name, text] : files)
        list.push_back({"biofeedback", name, Md5(Bytes(text)), int64_t(text.size())});
    return list;
}

std::optional<std::string> Answer(const std::string& path) {
    auto& network = ContentFixture::network;
    const std::lock_guard lock(network.mutex);
    network.asked.push_back(path);
    const auto found = network.files.find(path);
    if (found == network.files.end())
        return std::nullopt;
    std::string answer = found->second;
    if (network.trouble)
        network.trouble(path, answer);
    return answer;
}

} // namespace

std::vector<std::string> ContentFixture::Network::TakeAsked() {
    const std::lock_guard lock(mutex);
    return std::exchange(asked, {});
}

ContentFixture::ContentFixture() {
    folder = MemoryFolder("content");
    engine::Delete(folder);
    SetDataFolder(folder / "data");
    SetAssetsFolder(folder / "assets");
    WriteFile(folder / "assets/cdn_url_config.json", std::string_view(R"({"prod_cdn_url":"testnet://"})"));
    WriteFile(folder / "assets/content_release_version.txt", std::string_view("r1"));
    RegisterWebScheme("testnet",
                      [](const std::string& path) { return Answer(path.substr(path.find_first_not_of('/'))); });
    network.files.clear();
    network.asked.clear();
    network.trouble = nullptr;
    BuildIn(SmallContent());
    Publish(SmallContent());
}

ContentFixture::~ContentFixture() {
    World::Get().UnloadAll();
    BundleCache::Get().UnloadAll();
    engine::Delete(folder);
}

std::string ContentFixture::Png(int size) {
    const auto bytes = Picture(size, size, Picture::Pixel(255)).EncodePng();
    return {bytes.begin(), bytes.end()};
}

ContentFixture::Files ContentFixture::SmallContent() {
    return {
        {"group.json",
         R"({"groups":[{"id":10,"nameId":"calm","child":[{"id":11},{"id":12,"listItemDefaultLock":true}]}]})"},
        {"methodology.json", R"({"methodologies":[
            {"id":1,"nameId":"calm","groupId":10,"devTypes":[2,1],"appSites":[{"forType":1,"appSiteId":7}]},
            {"id":2,"devTypes":[1],"listItemDefaultLock":true}, {"id":3,"groupId":10,"devTypes":[2]},
            {"id":4,"groupId":99,"devTypes":[1]}]})"},
        {"frame_desc.json", R"({"frameDescs":[{"id":1,"stages":[{"id":1}]}]})"},
        {"applicate.json", R"({"appSites":[{"id":7,"videoId":"a/how.mp4"}]})"},
        {"achieve.json",
         R"({"achieveDescs":[{"id":1,"methodIds":[],"gameIds":[5]},{"id":2,"methodIds":[1],"gameIds":[]},
            {"id":3,"gameIds":[]}]})"},
        {"game_info.json", R"({"gameInfos":[{"id":5,"contentBundle":"meadow_1","sceneName":"Meadow","descs":[
            {"methodId":1,"localization":[{"locLanguage":1,"calibration":"Покой"},
             {"calibration":"Be\\nstill","calibrationRequests":["Sit","Breathe"]}]},
            {"methodId":2,"localization":[{"isLocalizationKeys":true,"calibration":"calm"}]}]}],
            "frameInTensionLevels":[{"level":2,"value":1.5},{"level":2,"value":2},{"level":1,"value":1.25}]})"},
        {"relax-gamesettings.json", R"({"gameSettings":[{"GameID":5,"ControlFrameRate":0.5}]})"},
        {"plane-gamesettings.json", R"({"Version":"1"})"},
        {"deviceWhiteListSettings.json", R"({"enabled":true,"minFwVersion":"1.0.0"})"},
        {"a/localization/localization-EN.xml", R"(<resources><string name="calm">Calm</string></resources>)"},
        {"a/common/missing.png", Png(3)},
        {"a/calm.png", Png(1)},
        {"a/how.mp4", "a video"},
    };
}

void ContentFixture::BuildIn(const Files& files) {
    for (const auto& [name, text] : files)
        WriteFile(folder / "assets/BuildInContent" / name, text);
    records::ContentManifest manifest;
    manifest.contentReleaseVersion = "r1";
    manifest.rawFileMetadata = List(files);
    WriteFile(folder / "assets/BuildInContent/buildin-manifest.json", ToJson(manifest));
}

records::ContentManifest ContentFixture::Publish(const Files& files, const std::string& gameScene,
                                                 const std::string& grass) {
    records::ContentManifest manifest;
    manifest.contentReleaseVersion = "r1";
    manifest.rawFileMetadata = List(files);
    const fs::path own = folder / std::to_string(getpid());
    for (const std::string variant : {"map", "assets"}) {
        const std::string name = "meadow_1." + variant;
        engine::Delete(own);
        WriteFile(own / "source" / (variant == "map" ? "scenes/Meadow.scene.xml" : "grass.txt"),
                  variant == "map" ? gameScene : grass);
        const BundleInfo info = WriteBundle(own / "source", own / "packed");
        manifest.assetBundleMetadata.push_back({"games", name, info.crc, info.hash, info.fileSize, "1.0.0"});
        const std::lock_guard lock(network.mutex);
        network.files["g/1.0.0/android/" + name] = ReadText(own / "packed");
    }
    for (const auto& [name, text] : files) {
        const std::lock_guard lock(network.mutex);
        network.files[contentFolder + "r1/" + name] = text;
    }
    PublishManifest(manifest);
    return manifest;
}

void ContentFixture::PublishManifest(const records::ContentManifest& manifest) {
    const std::lock_guard lock(network.mutex);
    network.files[contentFolder + "manifest.json"] = ToJson(manifest);
}

void ContentFixture::Start() {
    World::Get().UnloadAll();
    cloud::PersistentDataManager::Initialize();
    cloud::WebRequestManager::Initialize();
    Manager::Initialize();
    framework::SLocalizationManager::Instance().Init();
    cloud::PersistentDataManager::Instance()->LoadDataSync();
}

void ContentFixture::RunFrames(const std::function<bool()>& isDone) {
    Eventually(isDone, [] {
        Clock::Get().BeginFrame();
        MainQueue::Get().Run();
        World::Get().RunFrame();
    });
}

bool ContentFixture::Ends(const std::function<void()>& begin) {
    failures.clear();
    completions = 0;
    const Callback<> complete([this] { ++completions; });
    const Callback<const cloud::ContentLoadError&> fail([this](const cloud::ContentLoadError& error) {
        failures.push_back(error.what());
        cause = error.cause;
    });
    Content().OnContentLoadComplete.Add(complete);
    Content().OnContentLoadFail.Add(fail);
    begin();
    RunFrames([this] { return completions > 0 || !failures.empty(); });
    RunFrames([] { return WaitForBackgroundTasks(5); });
    for (int i = 0; i < 5; ++i) { // wait for late callbacks
        MainQueue::Get().Run();
        Clock::Get().BeginFrame();
        World::Get().RunFrame();
        WaitForBackgroundTasks(5);
    }
    Content().OnContentLoadComplete.Remove(complete);
    Content().OnContentLoadFail.Remove(fail);
    return completions == 1 && failures.empty();
}

void ContentFixture::SelectMeadow() {
    auto& selection = framework::RuntimeAppContext::Instance();
    selection.SelectedGroupMethodologyTypeIndex = 2;
    selection.SelectedMethodologyIndex = 0;
    selection.SelectedGameInfoId = 5;
}
