#include "engine/assets/AssetsFolderLock.h"
#include "engine/assets/Bundle.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"
#include "engine/core/MemoryFolder.h"
#include "engine/core/Text.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <unistd.h>

#include <cstdlib>
#include <regex>

using namespace engine;
namespace fs = std::filesystem;

namespace {

/// Copies the shipped content, so that tests can change it before they pack it.
struct Packer : testing::Test {
    Packer() {
        engine::Delete(folder);
        MakeFolder(folder / "content");
        for (const char* name : {"BuildInContent", "network"})
            fs::copy(SOURCE_FOLDER "/content" / fs::path(name), content / name, fs::copy_options::recursive);
        // Replaces the images with tiny ones, because rendering them would take most of the test's time.
        for (const auto& entry : fs::recursive_directory_iterator(content))
            if (entry.path().extension() == ".svg")
                WriteFile(entry.path(), std::string_view(dot));
    }
    ~Packer() override { engine::Delete(folder); }

    /// Packs the content. Returns the packer's error messages, or an empty string if it succeeds.
    std::string Pack(const std::string& version = "1.2.3") const {
        const std::string command = BUILD_FOLDER "/bin/packer " + content.string() + " " +
                                    (folder / "assets").string() + " " + version + " 2>" + (folder / "errors").string();
        return std::system(command.c_str()) == 0 ? "" : ReadText(folder / "errors");
    }

    void Change(const std::string& file, const std::string& from, const std::string& to) const {
        const std::string text = ReadText(content / file);
        ASSERT_NE(text.find(from), text.npos) << file << " has no " << from;
        WriteFile(content / file, Replace(text, from, to));
    }

    void AddGame() const {
        WriteFile(content / "bundles/meadow.map/scenes/Meadow.scene.xml", std::string_view("<scene/>"));
        WriteFile(content / "bundles/meadow.assets/grass.txt", std::string_view("green"));
        Json games = ParseJsonText(R"({"gameInfos":[{"id":1,
            "nameId":"group_calm","icId":"a/groups/calm.png","icIdBig":"a/groups/calm.png","sceneName":"Meadow",
            "contentBundle":"meadow"}]})");
        const Json catalogue = ParseJsonText(ReadText(content / "BuildInContent/methodology.json"));
        for (const Json& method : catalogue["methodologies"])
            games["gameInfos"][0]["descs"].push_back({{"descId", "group_calm"},
                                                      {"methodId", method["id"]},
                                                      {"localization", Json::array({Json::object()})}});
        WriteFile(content / "BuildInContent/game_info.json", JsonText(games));
        WriteFile(content / "BuildInContent/relax-gamesettings.json",
                  std::string_view(R"({"imageGameSettings": [], "gameSettings": []})"));
        ApplyAchievementsToAllGames();
    }

    /// Removes the lists of games from all achievements, which then apply to every game. The lists name games that the
    /// tests' content doesn't contain, so the packer would report errors.
    void ApplyAchievementsToAllGames() const {
        const fs::path file = content / "BuildInContent/achieve.json";
        const std::regex single(R"("gameIds": \[\d[^\]]*\])");
        WriteFile(file, std::regex_replace(ReadText(file), single, "\"gameIds\": []"));
    }

    static constexpr const char* dot = R"(<svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"/>)";
    const fs::path folder = MemoryFolder("packer");
    const fs::path content = folder / "content";
};

} // namespace

TEST_F(Packer, PacksAllFilesThatTheApplicationLoads) {
    AddGame();
    WriteFile(content / "releases/spring/a/groups/calm.svg", Replace(dot, "\"1\"", "\"2\""));
    ASSERT_EQ(Pack(), "");
    SetAssetsFolder(folder / "assets");
    const fs::path assets = AssetsFolder(), network = assets / "cdn/c/veltra/1.2.3/android";

    const std::string release = "1"; // must stay the same, because installed applications look for this release only
    EXPECT_EQ(ReadText(assets / "content_release_version.txt"), release);
    const Json manifest = ParseJsonText(ReadText(assets / "BuildInContent/buildin-manifest.json"));
    EXPECT_EQ(manifest["contentReleaseVersion"], release);
    EXPECT_EQ(ReadText(network / "manifest.json"), JsonText(manifest));
    for (const Json& file : manifest["rawFileMetadata"]) {
        const std::string name = file["fileName"];
        EXPECT_EQ(file["fileSize"], fs::file_size(assets / "BuildInContent" / name));
        EXPECT_EQ(ReadText(network / release / name), ReadText(assets / "BuildInContent" / name));
    }
    const fs::path bundle = assets / "cdn/g/1.2.3/android/meadow.map";
    EXPECT_EQ(Bundle(bundle).Read("scenes/Meadow.scene.xml"), "<scene/>");
    EXPECT_EQ(manifest["assetBundleMetadata"].size(), 2u);
    EXPECT_EQ(manifest["assetBundleMetadata"][1]["fileSize"], fs::file_size(bundle));

    // The release "spring" differs from the usual one in exactly one file.
    const Json spring = ParseJsonText(ReadText(network / "spring-manifest.json"));
    int changed = 0;
    for (size_t i = 0; i < spring["rawFileMetadata"].size(); ++i)
        changed += spring["rawFileMetadata"][i] != manifest["rawFileMetadata"][i];
    EXPECT_EQ(changed, 1);
    EXPECT_EQ(ParseJsonText(ReadText(network / "content-releases.json"))["contentVersions"], Json({release, "spring"}));
    EXPECT_TRUE(fs::exists(assets / "cdn/min-version.txt") && fs::exists(assets / "cdn/remote-settings.json"));

    WriteFile(content / "bundles/meadow.map/run.sh", std::string_view("#!/bin/sh"));
    EXPECT_NE(Pack(), "");
    EXPECT_EQ(AssetsFolder(), assets);
    EXPECT_TRUE(fs::exists(bundle));
}

TEST_F(Packer, RunningApplicationKeepsItsFiles) {
    AddGame();
    const std::string file = "cdn/min-version.txt", original = ReadText(content / "network/min-version.json");
    const fs::path assets = folder / "assets";
    WriteFile(assets / file,
              std::string_view("the files of an application that was built before there were subfolders"));
    int version = 0;
    for (int i = 0; i < 2; ++i) {
        SetAssetsFolder(assets);
        const std::string before = ReadText(AssetsFolder() / file);
        LockAssetsFolder();
        const fs::path locked = AssetsFolder();
        SetAssetsFolder(assets); // as in an application that starts later
        for (int build = 0; build < 2; ++build) {
            WriteFile(content / "network/min-version.json",
                      Replace(original, "1.0.0", "0.0." + std::to_string(++version)));
            ASSERT_EQ(Pack(), "");
            EXPECT_EQ(ReadText(locked / file), before);
            EXPECT_NE(ReadText(AssetsFolder() / file), before);
        }
        close(std::stoi(locked.filename())); // as if the application had ended
    }
    ASSERT_EQ(Pack(), "");
    EXPECT_EQ(std::distance(fs::directory_iterator(assets), {}), 2) << "old files were kept";
}

TEST_F(Packer, RejectsInconsistentContent) {
    struct Case {
        const char* file;
        const char* from;
        const char* to;
        const char* problem;
    };
    for (const Case& each : std::vector<Case>{
             {"group.json", "\"id\": 3", "\"id\": 2", "group 2: the id is used twice"},
             {"group.json", "\"id\": 3", "\"id\": 0", "group 0: ids must start at 1"},
             {"group.json", "a/groups/focus.png", "a/groups/other.png", "no file \"a/groups/other.png\""},
             {"group.json", "icId", "iconId", "unknown key iconId"},
             {"methodology.json", "\"groupId\": 3", "\"groupId\": 9", "method 3: no group 9"},
             {"methodology.json", "\"frameId\": 5", "\"frameId\": 6", "method 5: there is no frame programme number 6"},
             {"methodology.json", "\"appSiteId\": 1", "\"appSiteId\": 2", "no instruction 2"},
             {"methodology.json", "\"methodTypes\": [3]", "\"methodTypes\": [1]",
              "no method type that the headband can measure"},
             {"methodology.json", "\"id\": 5,", "\"id\": \"five\",", "methodologies[4].id"},
             {"achieve.json", "\"id\": 300", "\"id\": 700", "achievement 700: its id is outside the range"},
             {"achieve.json", "\"time\": 30000", "\"time\": 30", "milliseconds"},
             {"achieve.json", "\"gameIds\": [],", "", "gameIds is missing"},
             {"applicate.json", "\"videoDisabled\": true", "\"videoId\": \"a/how.mp4\"", "no file \"a/how.mp4\""},
             {"a/localization/localization-RU.xml", "name=\"group_evening\"", "name=\"group_x\"",
              "no text \"group_evening\" in RU"},
             {"a/localization/custom_localizations.json", "[]",
              R"([{"languageKey":"DE","cultureName":"de-DE","kelvarLanguageName":"German"}])",
              "localization-DE.xml: missing or damaged"},
             {"a/localization/custom_localizations.json", "[]", R"([{"languageKey":"RU","cultureName":"ru-RU"}])",
              "would be used for every other language"},
             {"game_info.json", "\"methodId\":1", "\"methodId\":8", "game 1 for method 8: no such method"},
             {"game_info.json", "\"methodId\":5", "\"methodId\":4", "method 5: no game offers it"},
             {"game_info.json", "\"sceneName\":\"Meadow\"", "\"sceneName\":\"Forest\"", "no scene Forest"},
             {"game_info.json", "\"localization\":[{}]", "\"localization\":[]", "no calibration texts"},
             {"game_info.json", "\"contentBundle\":\"meadow\"", "\"contentBundle\":\"sea\"", "no bundle sea.assets"},
             {"relax-gamesettings.json", "\"gameSettings\": []", "\"gameSettings\": [{\"GameID\": 4}]",
              "relax settings of game 4: no such game"},
             {"plane-gamesettings.json", "\"HeartSpawningTime\": 25,", "",
              "Game.Planes.DefaultGame has no HeartSpawningTime"},
             {"deviceWhiteListSettings.json", "\"minVlFwVersion\": \"1.0.0\"", "\"minVlFwVersion\": \"1\"",
              "\"1\" is not a version"},
         }) {
        AddGame();
        const fs::path file = content / "BuildInContent" / each.file;
        const std::string before = ReadText(file);
        Change("BuildInContent/" + std::string(each.file), each.from, each.to);
        EXPECT_THAT(Pack(), testing::HasSubstr(each.problem));
        WriteFile(file, before);
    }
    const fs::path needed = content / "BuildInContent/a/common/missing.svg";
    fs::rename(needed, folder / "aside");
    EXPECT_THAT(Pack(), testing::HasSubstr("no file"));
    fs::rename(folder / "aside", needed);
    WriteFile(content / "BuildInContent/a/PHOTO.PNG", std::string_view(""));
    EXPECT_THAT(Pack(), testing::HasSubstr("the application can't read files of this type"));
    engine::Delete(content / "BuildInContent/a/PHOTO.PNG");
    EXPECT_EQ(Pack(), "");
    EXPECT_THAT(Pack("1.2"), testing::HasSubstr("three parts"));
    EXPECT_THAT(Pack("0.0.1"), testing::HasSubstr("the minimum version is above"));
}

TEST_F(Packer, NamesTheFileThatItCannotRead) {
    AddGame();
    for (const std::string name :
         {"BuildInContent/plane-gamesettings.json", "BuildInContent/a/localization/custom_localizations.json",
          "BuildInContent/a/groups/calm.svg", "network/min-version.json", "network/remote-settings.json"}) {
        const std::string before = ReadText(content / name);
        WriteFile(content / name, std::string_view("{"));
        EXPECT_THAT(Pack(), testing::HasSubstr(fs::path(name).filename().string() + ": "));
        WriteFile(content / name, before);
    }
    engine::Delete(content / "BuildInContent/plane-gamesettings.json");
    EXPECT_THAT(Pack(), testing::HasSubstr("plane-gamesettings.json: missing"));
}
