#pragma once

#include "engine/assets/AssetFiles.h"
#include "engine/core/Clock.h"
#include "engine/core/Worker.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

#include <map>

/// Fixture for tests that create their own scenes, and run them frame by frame with RunFrames().
struct TestWorld : testing::Test {
    TestWorld() {
        engine::Clock::Get().SetManual(true);
        engine::Clock::Get().BeginFrame(); // skips the program's first frame, which has no duration
        engine::MountAssets(files);
    }
    ~TestWorld() override {
        engine::World::Get().UnloadAll();
        engine::UnmountAssets(files);
        engine::Clock::Get().SetManual(false);
    }

    void AddScene(const std::string& name, const std::string& text) {
        files->texts["scenes/" + name + ".scene.xml"] = text;
    }

    static void RunFrames(int count, double seconds = 1.0 / 60) {
        for (int i = 0; i < count; ++i) {
            engine::WaitForBackgroundTasks(10);
            engine::Clock::Get().Advance(seconds);
            engine::Clock::Get().BeginFrame();
            engine::World::Get().RunFrame();
        }
    }

private:
    struct Files : engine::AssetSource {
        std::map<std::string, std::string, std::less<>> texts;
        std::optional<std::string> Read(std::string_view name) const override {
            const auto found = texts.find(name);
            return found == texts.end() ? std::nullopt : std::optional(found->second);
        }
    };
    std::shared_ptr<Files> files = std::make_shared<Files>();
};
