#include "app/Components.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneReader.h"

#include <gtest/gtest.h>

namespace {

void ReadScenesIn(const std::filesystem::path& folder) {
    int count = 0;
    for (auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        auto name = entry.path().lexically_relative(folder).string();
        constexpr std::string_view ending = ".scene.xml";
        if (!name.ends_with(ending))
            continue;
        name.resize(name.size() - ending.size());
        engine::LogCapture log;
        try {
            engine::ReadScene(name, engine::ReadSceneText(name));
            ++count;
        } catch (const std::exception& error) {
            ADD_FAILURE() << error.what();
        }
        for (auto& each : log.Entries())
            EXPECT_LT(each.level, engine::LogLevel::Error) << name << ": " << each.text;
    }
    EXPECT_GT(count, 0) << folder;
}

} // namespace

/// Every authored scene and template, those of the games included, can be read: all names in it resolve, and nothing
/// that it shows is missing.
TEST(SceneFiles, AllLoad) {
    const std::filesystem::path content = SOURCE_FOLDER "/content";
    engine::MountAssets(std::make_shared<engine::AssetFolder>(content));
    app::RegisterAllComponents();
    ReadScenesIn(content / "scenes");
    if (!std::filesystem::exists(content / "bundles"))
        return;
    for (auto& bundle : std::filesystem::directory_iterator(content / "bundles"))
        engine::MountAssets(std::make_shared<engine::AssetFolder>(bundle.path()));
    for (auto& bundle : std::filesystem::directory_iterator(content / "bundles"))
        if (bundle.path().extension() == ".map")
            ReadScenesIn(bundle.path() / "scenes");
}
