#pragma once

#include "ui/shell/navigation/ShellScreen.h"
#include "ui/shell/welcome/StartUpSequence.h"
#include "ui/shell/welcome/WelcomeSreenSwipe.h"

namespace ui::shell {

/// The first screen: a living picture, and a calm wait until everything is loaded. Then a tap or a stroke upwards leads
/// on. Nobody comes back here, so it goes for good when it is left.
class WelcomScreen : public ShellScreen {
public:
    engine::Ref<engine::Object> background; ///< a template; a copy stands beside the screen and goes with it
    engine::Ref<engine::Object> loading; ///< shows while there is something to wait for
    engine::Ref<widgets::Label> loadingLabel, loadingDots;
    engine::Ref<engine::Object> start; ///< shows after that
    engine::Ref<widgets::Label> versionLabel;

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;
    void OnStartPressed();

    void OnDisabled() override;
    void OnDestroyed() override;

protected:
    void OnBackPressed() override;

private:
    void ShowVersion();
    engine::Routine WaitForStartUp();
    bool IsReady() const { return startUp && startUp->CurrentStage() == StartUpSequence::Stage::Ready; }
    static void GoNextScreen();

    engine::Ref<StartUpSequence> startUp;
    engine::Ref<engine::Object> scenery; ///< the background's copy

    BOOST_DESCRIBE_CLASS(WelcomScreen, (ShellScreen),
                         (background, loading, loadingLabel, loadingDots, start, versionLabel, OnStartPressed), (), ())
};

} // namespace ui::shell
