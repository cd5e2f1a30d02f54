#pragma once

#include "ui/shell/navigation/ShellScreen.h"
#include "ui/shell/welcome/StartUpSequence.h"
#include "ui/shell/welcome/WelcomeSreenSwipe.h"

namespace ui::shell {

/// The first screen. Shows an animated background while the application loads; then a tap or an upward swipe opens the
/// next screen. The screen is destroyed after that, because it is never shown again.
class WelcomScreen : public ShellScreen {
public:
    engine::Ref<engine::Object> background; ///< template of the animated background; the screen shows a copy
    engine::Ref<engine::Object> loading; ///< visible while the application loads
    engine::Ref<widgets::Label> loadingLabel, loadingDots;
    engine::Ref<engine::Object> start; ///< visible once everything is loaded
    engine::Ref<widgets::Label> versionLabel;
    engine::Ref<widgets::Label> subtitle; ///< greets the signed-in user by name, once everything is loaded

    void Show(framework::ScreenShowAnimationDir moveFromScreenSide) override;
    void Hide(framework::ScreenShowAnimationDir moveToScreenSide) override;
    void OnStartPressed();

    void OnDisabled() override;
    void OnDestroyed() override;

protected:
    void OnBackPressed() override;

private:
    void ShowAndReportVersion();
    void GreetUser();
    engine::Routine ShowLoadingUntilReady();
    bool IsReady() const { return startUp && startUp->CurrentStage() == StartUpSequence::Stage::Ready; }
    static void GoNextScreen();

    engine::Ref<StartUpSequence> startUp;
    engine::Ref<engine::Object> scenery; ///< the visible copy of `background`; destroyed with the screen

    BOOST_DESCRIBE_CLASS(WelcomScreen, (ShellScreen),
                         (background, loading, loadingLabel, loadingDots, start, versionLabel, subtitle,
                          OnStartPressed),
                         (), ())
};

} // namespace ui::shell
