#pragma once

#include "cloud/content/ContentLoadError.h"
#include "ui/shell/navigation/ShellScreen.h"

namespace ui::training {

/// Shown while the selected game is loading, until the game's scene replaces the main scene.
class GameStartedScreen : public shell::ShellScreen {
public:
    static constexpr float MIN_SCREEN_SHOWING_TIME = 1; ///< minimum time that the screen is visible, in seconds

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;

private:
    engine::Routine StartGame();
    void OnContentLoadComplete();
    void OnContentLoadFail(const cloud::ContentLoadError& failEx) { Fail(failEx.what()); }
    void Fail(const std::string& reason);
    void SetLoadSubscribed(bool subscribed);
    engine::Routine LoadScene();

    engine::Ref<widgets::Widget> fadeTexture; ///< covers the screen, and turns black before the game appears
    engine::RoutineHandle loading;

    BOOST_DESCRIBE_CLASS(GameStartedScreen, (ShellScreen), (), (), (fadeTexture))
};

} // namespace ui::training
