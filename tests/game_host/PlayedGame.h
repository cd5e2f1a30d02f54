#pragma once

#include "GameFixture.h"

#include "engine/render/Display.h"
#include "framework/screens/GameLoadUtil.h"
#include "game_host/screen/GameScreen.h"

namespace game_host {

/// Whole games with their scenes: the way in from the application and back, with a session that isn't there.
class PlayedGame : public GameTest {
protected:
    void SetUp() override;
    void TearDown() override;

    /// From the main scene into the game of this scene file.
    void Enter(const std::string& sceneText);
    void Start(const std::string& sceneText); ///< only begins it
    void Seconds(double seconds);
    testing::AssertionResult Until(const std::function<bool()>& holds, double seconds = 10);

    GameScreen& Screen() { return *engine::World::Get().Find<GameScreen>(); }
    engine::Object& Find(const std::string& path) { return *engine::World::Get().FindObject(path); }

    /// For people to look at: build/pictures.
    void TakePicture(const std::string& name);

private:
    struct Files;
    std::shared_ptr<Files> files;
    std::unique_ptr<engine::Display> display;
};

} // namespace game_host
