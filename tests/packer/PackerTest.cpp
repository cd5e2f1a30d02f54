#include "engine/assets/Bundle.h"
#include "engine/core/Files.h"
#include "engine/core/Json.h"

#include <gtest/gtest.h>

#include <unistd.h>

#include <cstdlib>

using namespace engine;
namespace fs = std::filesystem;

TEST(Packer, MakesWhatTheApplicationAsksFor) {
    const fs::path folder = fs::temp_directory_path() / ("packer-test-" + std::to_string(getpid()));
    const std::string command =
        BUILD_FOLDER "/bin/packer " + (folder / "content").string() + " " + (folder / "assets").string() + " 1.2.3";
    const auto pack = [&] { return std::system((command + " 2>/dev/null").c_str()); };
    WriteFile(folder / "content/content_release_version.txt", std::string_view("r1\n"));
    WriteFile(folder / "content/BuildInContent/a/text.json", std::string_view("{}"));
    WriteFile(folder / "content/bundles/forest.map/Forest.scene.xml", std::string_view("<scene/>"));
    ASSERT_EQ(pack(), 0);

    const Json manifest = ParseJsonText(ReadText(folder / "assets/BuildInContent/buildin-manifest.json"));
    EXPECT_EQ(manifest["contentReleaseVersion"], "r1");
    EXPECT_EQ(manifest["rawFileMetadata"].size(), 1u);
    EXPECT_EQ(manifest["rawFileMetadata"][0]["fileName"], "a/text.json");
    EXPECT_EQ(manifest["rawFileMetadata"][0]["md5"], "99914b932bd37a50b983c5e7c90ae93b");
    EXPECT_EQ(ReadText(folder / "assets/cdn/c/veltra/1.2.3/android/manifest.json"), JsonText(manifest));
    const fs::path bundle = folder / "assets/cdn/g/1.2.3/android/forest.map";
    EXPECT_EQ(Bundle(bundle).Read("Forest.scene.xml"), "<scene/>");
    EXPECT_EQ(manifest["assetBundleMetadata"][0]["fileSize"], fs::file_size(bundle));

    WriteFile(folder / "content/bundles/forest.map/run.sh", std::string_view("#!/bin/sh"));
    EXPECT_NE(pack(), 0);
    EXPECT_TRUE(fs::exists(bundle));
    Delete(folder);
}
