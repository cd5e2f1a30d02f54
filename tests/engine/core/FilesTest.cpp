#include "engine/core/Files.h"

#include <gtest/gtest.h>

using namespace engine;
namespace fs = std::filesystem;

namespace {

class Files : public testing::Test {
protected:
    void TearDown() override { Delete(folder); }

    const fs::path folder = fs::temp_directory_path() / "files";
};

} // namespace

TEST_F(Files, ReplacesTheWholeFileAndKeepsItPrivate) {
    const fs::path file = folder / "a/b/state.json";
    WriteFile(file, std::string_view("old and long"), Access::Private);
    WriteFile(file, std::string_view("new"), Access::Private);
    EXPECT_EQ(ReadText(file), "new");
    EXPECT_EQ(fs::status(file).permissions(), fs::perms::owner_read | fs::perms::owner_write);
    EXPECT_EQ(fs::status(folder / "a").permissions(), fs::perms::owner_all);
    EXPECT_EQ(std::distance(fs::directory_iterator(folder / "a/b"), {}), 1);
}

TEST_F(Files, FailuresNameThePathAndLeaveNothingBehind) {
    MakeFolder(folder / "target");
    WriteFile(folder / "target/file", std::string_view("x"));
    EXPECT_THROW(WriteFile(folder / "target", std::string_view("x")), fs::filesystem_error);
    EXPECT_EQ(std::distance(fs::directory_iterator(folder), {}), 1);
    EXPECT_FALSE(TryReadText(folder / "missing"));
    EXPECT_FALSE(TryReadBytes(folder));
    try {
        ReadBytes(folder / "missing");
        FAIL();
    } catch (const fs::filesystem_error& error) {
        EXPECT_EQ(error.path1(), folder / "missing");
    }
}

TEST_F(Files, DeletesLinksNotTheirTargets) {
    WriteFile(folder / "kept/file", std::string_view("x"));
    MakeFolder(folder / "gone");
    fs::create_directory_symlink(folder / "kept", folder / "gone/link");
    EXPECT_TRUE(Delete(folder / "gone"));
    EXPECT_TRUE(Delete(folder / "gone"));
    EXPECT_TRUE(fs::exists(folder / "kept/file"));
}

TEST_F(Files, SetDataFolderOverridesTheEnvironmentVariable) {
    const auto before = GetEnvironment("XDG_DATA_HOME");
    SetEnvironment("XDG_DATA_HOME", "/some/where");
    EXPECT_EQ(DataFolder(), "/some/where/trainer");
    SetDataFolder(folder);
    EXPECT_EQ(DataFolder(), folder);
    SetDataFolder({});
    SetEnvironment("XDG_DATA_HOME", before);
}
