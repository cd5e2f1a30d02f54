#include "WeekScreen.h"

#include "app/Components.h"
#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"

#include <gtest/gtest.h>

namespace {

/// Returns the code blocks in this language from all documentation pages except games.md.
std::vector<std::string> Examples(const std::string& language) {
    std::vector<std::string> examples;
    for (const auto& page : std::filesystem::directory_iterator(SOURCE_FOLDER "/docs")) {
        if (page.path().extension() != ".md" || page.path().filename() == "games.md")
            continue; // DocsGameTest covers games.md
        const auto parts = engine::Split(engine::ReadText(page.path()), "```");
        for (size_t i = 1; i < parts.size(); i += 2)
            if (parts[i].starts_with(language + "\n"))
                examples.push_back(parts[i].substr(language.size() + 1));
    }
    return examples;
}

struct Example : engine::AssetSource {
    std::string text;
    std::optional<std::string> Read(std::string_view name) const override {
        return name == "scenes/example.scene.xml" ? std::optional(text) : std::nullopt;
    }
};

} // namespace

/// The example in docs/widgets.md must be identical to WeekScreen.h.
TEST(DocsExamples, CompileAndRun) {
    EXPECT_EQ(Examples("cpp"), std::vector{engine::ReadText(SOURCE_FOLDER "/tests/app/WeekScreen.h")});

    const auto example = std::make_shared<Example>();
    engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
    engine::MountAssets(example);
    app::RegisterAllComponents();
    engine::RegisterComponents<sample::WeekScreen>();
    engine::Clock::Get().SetManual(true);
    auto& world = engine::World::Get();
    engine::LogCapture log;
    int screens = 0;
    for (const auto& scene : Examples("xml")) {
        example->text = scene;
        ASSERT_NO_THROW(world.Load("example")) << scene;
        world.RunFrame();
        if (auto* screen = world.Find<sample::WeekScreen>()) {
            EXPECT_EQ(screen->list->ChildCount(), 7u);
            ++screens;
        }
    }
    EXPECT_EQ(screens, 1);
    EXPECT_EQ(log.Count(engine::LogLevel::Error), 0u);
    world.UnloadAll();
}
