#pragma once

#include "FixedFont.h"

#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/render/RenderRegistry.h"
#include "engine/scene/SceneReader.h"
#include "engine/scene/World.h"
#include "widgets/charts/RegisterCharts.h"
#include "widgets/InputRouter.h"
#include "widgets/Label.h"
#include "widgets/RegisterWidgets.h"
#include "widgets/UiRoot.h"

#include <gtest/gtest.h>

namespace widgets {

/// Fixture for widget tests. Load() creates a scene from XML. The screen is 750 units wide and 1334 units high. Touch
/// positions are in these units, relative to the middle of the screen.
class WidgetTest : public testing::Test {
protected:
    using TouchPhase = engine::TouchPhase;

    void SetUp() override {
        static bool once = [] {
            engine::MountAssets(std::make_shared<engine::AssetFolder>(SOURCE_FOLDER "/content"));
            engine::MountAssets(files);
            RegisterWidgets();
            RegisterCharts();
            return true;
        }();
        (void)once;
        engine::Clock::Get().SetManual(true);
        engine::RenderRegistry::Get().SetScreenSize({1080, 1920});
        InputRouter::Get().Reset();
    }
    void TearDown() override {
        engine::World::Get().UnloadAll();
        EXPECT_EQ(log.Count(engine::LogLevel::Error), 0u);
    }

    void Load(const std::string& objects) {
        files->texts["scenes/test.scene.xml"] =
            "<scene uses=\"widgets\"><object name=\"ui\"><UiRoot/>" + objects + "</object></scene>";
        engine::World::Get().Load("test");
        Frame();
    }

    static void Frame(float seconds = 0.02f) {
        engine::Clock::Get().Advance(seconds);
        engine::Clock::Get().BeginFrame();
        engine::World::Get().RunFrame();
    }

    static engine::Object& At(const std::string& path) {
        auto* found = engine::World::Get().FindObject("ui/" + path);
        if (!found)
            throw std::runtime_error("nothing at " + path);
        return *found;
    }
    template <class T>
    static T& Get(const std::string& path) {
        return *At(path).Get<T>();
    }

    static glm::vec2 Pixels(glm::vec2 units) {
        return (units / UiRoot::ScreenSizeInUnits() + 0.5f) * glm::vec2(1080, 1920);
    }
    static void Touch(TouchPhase phase, glm::vec2 units) { InputRouter::Get().Touch(0, phase, Pixels(units)); }
    static void Tap(glm::vec2 units) {
        Touch(TouchPhase::Began, units);
        Touch(TouchPhase::Ended, units);
    }

    /// Waits until the next tap no longer counts as the second one of a double tap.
    static void WaitAfterTap() {
        for (int i = 0; i < 6; ++i)
            Frame(0.1f);
    }

    /// Draws the UI once and returns the resulting draw list.
    static std::shared_ptr<const engine::DrawList> Drawn() {
        struct Canvas : engine::Canvas {
            std::shared_ptr<const engine::DrawList> drawList;
            void Draw(std::shared_ptr<const engine::DrawList> drawn) override { drawList = std::move(drawn); }
        } canvas;
        UiRoot::All()[0]->Draw(canvas);
        return canvas.drawList;
    }

    struct Files : engine::AssetSource {
        std::map<std::string, std::string, std::less<>> texts;
        std::optional<std::string> Read(std::string_view name) const override {
            auto found = texts.find(name);
            return found == texts.end() ? std::nullopt : std::optional(found->second);
        }
    };
    /// Test assets, in addition to the application's content.
    static inline const std::shared_ptr<Files> files = std::make_shared<Files>();

    engine::LogCapture log;
};

} // namespace widgets
