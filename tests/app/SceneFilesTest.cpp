#include "app/Components.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Log.h"
#include "engine/scene/SceneReader.h"
#include "ui/shell/header/BackButton.h"
#include "ui/shell/texts/TextSize.h"
#include "widgets/Button.h"
#include "widgets/Label.h"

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

/// Returns the WCAG contrast ratio to white, from 1 to 21.
float ContrastToWhite(engine::Color color) {
    auto linear = [](float part) {
        return part <= 0.04045f ? part / 12.92f : std::pow((part + 0.055f) / 1.055f, 2.4f);
    };
    return 1.05f / (0.2126f * linear(color.r) + 0.7152f * linear(color.g) + 0.0722f * linear(color.b) + 0.05f);
}

} // namespace

/// All scenes and templates load, including those of the games: every name in them resolves, and no asset is missing.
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

TEST(SceneFiles, EveryButtonHasAClickHandler) {
    const std::filesystem::path content = SOURCE_FOLDER "/content";
    engine::MountAssets(std::make_shared<engine::AssetFolder>(content));
    app::RegisterAllComponents();
    const std::string templateWithButton = "shell/DeviceLine"; // the scenes that use it set the handler
    for (const std::string folder : {"shell", "training", "game", "pages"})
        for (auto& file : std::filesystem::directory_iterator(content / "scenes" / folder)) {
            const std::string name = folder + "/" + file.path().stem().stem().string();
            auto scene = engine::ReadScene(name, engine::ReadSceneText(name));
            const auto* root = scene->Roots().at(0);
            for (auto* button : root->GetAllInSubtree<widgets::Button>(true)) {
                const bool isTemplate = &button->GetObject() == root || name == templateWithButton;
                EXPECT_TRUE(isTemplate || button->onClick.HasHandlers() || button->Get<ui::shell::BackButton>())
                    << name << ": " << button->GetObject().Path();
            }
        }
}

/// Text on the screens is large enough and has enough contrast for elderly users: dark on light backgrounds, or white
/// on pictures and buttons.
TEST(SceneFiles, TextIsLargeEnoughAndHasContrast) {
    const std::filesystem::path content = SOURCE_FOLDER "/content";
    engine::MountAssets(std::make_shared<engine::AssetFolder>(content));
    app::RegisterAllComponents();
    // These labels may have a smaller font. Dates need it, because the statistics screen shows nine of them side by
    // side.
    const std::set<std::string> small{"version", "date"};
    // These labels are readable in the accent colour, because they are large and bold.
    const std::set<std::string> inAccent{"oneButton", "rightButton"};
    for (const std::string folder : {"shell", "training"})
        for (auto& file : std::filesystem::directory_iterator(content / "scenes" / folder)) {
            const std::string name = folder + "/" + file.path().stem().stem().string();
            auto scene = engine::ReadScene(name, engine::ReadSceneText(name));
            for (auto* label : scene->Roots().at(0)->GetAllInSubtree<widgets::Label>(true)) {
                const std::string& object = label->GetObject().Name();
                const bool isLarge = label->fontSize >= 26 || label->Get<ui::shell::TextSize>();
                EXPECT_TRUE(isLarge || small.contains(object)) << name << ": " << object;
                const float contrast = ContrastToWhite(label->color);
                const bool isWhite = contrast < 1.1f;
                EXPECT_TRUE(isWhite || contrast >= 4.5f || inAccent.contains(object)) << name << ": " << object;
            }
        }
}
