#pragma once

#include "GameFixture.h"

#include "engine/render/Camera.h"
#include "engine/render/RenderRegistry.h"

namespace game_host {

/// Tests game components without the game's scene. The screen has 1920 × 1080 pixels, and is 10 world units high.
class WideGame : public GameTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        frameTime = 0.0625;
        engine::RenderRegistry::Get().SetScreenSize({1920, 1080});
        auto& view = Add("view").Add<engine::Camera>();
        view.orthographic = true;
        view.GetTransform().SetPosition({0, 0, -50});
        StartGame();
        Frames(2);
    }
    void TearDown() override {
        GameTest::TearDown();
        engine::RenderRegistry::Get().SetScreenSize({1080, 1920});
    }
};

} // namespace game_host
