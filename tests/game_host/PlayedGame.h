#pragma once

#include "GameFixture.h"

#include "engine/display/Display.h"
#include "framework/screens/GameLoadUtil.h"
#include "game_host/screen/GameScreen.h"

namespace game_host {

/// Runs games from start to end with a fake training session. Each test provides the scene.
class PlayedGame : public GameTest {
protected:
    void SetUp() override;
    void TearDown() override;

    /// Starts a game with this scene, and waits until it is loaded and initialised.
    void Enter(const std::string& sceneText);
    void Start(const std::string& sceneText); ///< starts to load the game, and returns at once
    void Seconds(double seconds);
    testing::AssertionResult Until(const std::function<bool()>& holds, double seconds = 10);

    GameScreen& Screen() { return *engine::World::Get().Find<GameScreen>(); }
    engine::Object& Find(const std::string& path) { return *engine::World::Get().FindObject(path); }

    /// Saves a screenshot to build/pictures, for people to review.
    void TakeScreenshot(const std::string& name);

private:
    struct Files;
    std::shared_ptr<Files> files;
    std::unique_ptr<engine::Display> display;
};

} // namespace game_host
