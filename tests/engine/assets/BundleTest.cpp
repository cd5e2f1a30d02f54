#include "engine/assets/Bundle.h"

#include "engine/assets/BundleCache.h"
#include "engine/assets/BundleWriter.h"
#include "engine/core/Files.h"
#include "engine/core/Text.h"

#include <gtest/gtest.h>

#include <sys/stat.h>
#include <zip.h>

using namespace engine;
namespace fs = std::filesystem;

namespace {

class Bundles : public testing::Test {
protected:
    void TearDown() override { Delete(folder); }

    /// Creates an archive with one file, without the checks of WriteBundle().
    fs::path Archive(const std::string& name, const std::string& content, uint32_t mode = S_IFREG) {
        const fs::path file = folder / "made.zip";
        MakeFolder(folder);
        zip* archive = zip_open(file.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
        zip_source_t* source = zip_source_buffer(archive, content.data(), content.size(), 0);
        const auto index = uint64_t(zip_file_add(archive, name.c_str(), source, 0));
        zip_file_set_external_attributes(archive, index, 0, ZIP_OPSYS_UNIX, mode << 16);
        zip_close(archive);
        return file;
    }

    std::string ErrorOf(const fs::path& file) {
        try {
            Bundle bundle(file);
        } catch (const BundleError& error) {
            return error.what();
        }
        return "";
    }

    fs::path Packed(const std::string& text) {
        Delete(folder / "source");
        WriteFile(folder / "source/scenes/Game.scene.xml", std::string_view("<scene/>"));
        WriteFile(folder / "source/text.json", text);
        info = WriteBundle(folder / "source", folder / "packed.zip");
        return folder / "packed.zip";
    }

    const fs::path folder = fs::temp_directory_path() / "bundles";
    BundleInfo info;
};

} // namespace

TEST_F(Bundles, ContainThePackedFiles) {
    const Bundle bundle(Packed("{}"));
    EXPECT_EQ(bundle.Read("text.json"), "{}");
    EXPECT_EQ(bundle.Read("other.json"), std::nullopt);
    EXPECT_EQ(bundle.ScenePaths(), std::vector<std::string>{"scenes/Game.scene.xml"});
    const std::string hash = info.hash;
    Packed("{}");
    EXPECT_EQ(info.hash, hash);
    Packed("[]");
    EXPECT_NE(info.hash, hash);
}

TEST_F(Bundles, RefuseUnsafePathsScriptsLinksAndHugeFiles) {
    EXPECT_EQ(ErrorOf(Archive("a/b.png", "x")), "");
    for (const char* name :
         {"../a.png", "a/../../b.png", "/etc/a.png", "a\\..\\b.png", "run.sh", "lib.so", "a.glsl", "a"})
        EXPECT_EQ(ErrorOf(Archive(name, "x")),
                  "made.zip: " + std::string(name) + ": a bundle can't contain a file with this name or extension");
    EXPECT_EQ(ErrorOf(Archive("a.png", "/etc/passwd", S_IFLNK)), "made.zip: a.png: not a plain file");
    EXPECT_EQ(ErrorOf(Archive("a.txt", std::string(Bundle::maxEntrySize + 1, 'x'))), "made.zip: a.txt: too large");
    WriteFile(folder / "made.zip", std::string_view("no archive"));
    EXPECT_NE(ErrorOf(folder / "made.zip"), "");
    EXPECT_NE(ErrorOf(folder / "missing"), "");
}

TEST_F(Bundles, ReportTheNameOfADamagedFile) {
    const fs::path file = Packed("{\"key\":1}");
    std::string bytes = ReadText(file);
    bytes[bytes.find("key")] = 'K';
    WriteFile(file, bytes);
    const Bundle bundle(file);
    EXPECT_EQ(bundle.Read("scenes/Game.scene.xml"), "<scene/>");
    try {
        bundle.Read("text.json");
        FAIL();
    } catch (const BundleError& error) {
        EXPECT_TRUE(std::string(error.what()).starts_with("packed.zip: text.json: ")) << error.what();
    }
}

TEST_F(Bundles, AreCachedByNameAndVersion) {
    BundleCache cache;
    EXPECT_FALSE(cache.IsReady());
    EXPECT_TRUE(cache.TryDeleteAllVersions("game.map"));
    cache.Open(folder / "cache");
    Packed("old");
    const std::string old = info.hash;
    cache.Store("https://host/g/1.0/game.map", ToUpper(old), folder / "packed.zip");
    Packed("new");
    const std::string fresh = info.hash;
    cache.Store("game.map", fresh, folder / "packed.zip");
    EXPECT_TRUE(cache.IsCached("game.map", old));

    const auto bundle = cache.Load("g/game.map", old);
    EXPECT_EQ(ReadAsset("text.json"), "old");
    EXPECT_EQ(cache.Load("game.map", ToUpper(old)), bundle);
    EXPECT_EQ(cache.Load("game.map", "0c"), nullptr);

    EXPECT_TRUE(cache.TryDeleteOtherVersions("game.map", fresh));
    EXPECT_FALSE(cache.IsCached("game.map", old));
    EXPECT_TRUE(cache.IsCached("game.map", fresh));
    EXPECT_EQ(ReadAsset("text.json"), "old");
    cache.Load("game.map", fresh);
    EXPECT_EQ(ReadAsset("text.json"), "new");
    cache.UnloadAll();
    EXPECT_EQ(ReadAsset("text.json"), std::nullopt);

    EXPECT_TRUE(cache.TryDeleteAllVersions("game.map"));
    EXPECT_TRUE(cache.TryDeleteAllVersions("game.map"));
    EXPECT_TRUE(cache.TryDeleteOtherVersions("never.map", fresh));
    EXPECT_FALSE(cache.IsCached("game.map", fresh));
}

TEST_F(Bundles, CacheRefusesBadNamesAndBrokenDownloads) {
    BundleCache cache;
    cache.Open(folder / "cache");
    const fs::path file = Packed("x");
    const std::string hash = info.hash;
    for (const auto& [name, version] : std::vector<std::pair<std::string, std::string>>{
             {"..", hash}, {"", hash}, {"a/", hash}, {".", hash}, {"a", "../x"}, {"a", ""}, {"a", "0a"}})
        EXPECT_THROW(cache.Store(name, version, file), BundleError) << name << " " << version;
    WriteFile(file, std::string_view("broken"));
    EXPECT_THROW(cache.Store("a", hash, file), BundleError);
    EXPECT_THROW(cache.Store("a", ComputeBundleInfo(file).hash, file), BundleError);
    EXPECT_FALSE(cache.IsCached("a", hash));

    cache.Store("a", hash, Packed("x"));
    WriteFile(folder / "cache/bundles/a" / hash, std::string_view("broken"));
    EXPECT_THROW(cache.Load("a", hash), BundleError);
    EXPECT_FALSE(cache.IsCached("a", hash));
}
