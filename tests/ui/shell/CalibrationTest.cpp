#include "training/DeviceManager.h" // ahead of the macros of the tests

#include "DialogFixture.h"

#include "ui/shell/BiofeedbackUISignals.h"
#include "ui/shell/DeviceCalibrationScreen.h"

namespace ui::shell {

/// No result can be computed in this edition: the person learns so, and may begin anew or leave.
TEST_F(DialogTest, ACalibrationWithoutAResultLeadsBackToItsStart) {
    StartAfterGame();
    auto go = [](const char* signal) {
        BiofeedbackUISignals::Find(signal)->Raise();
        RunFrames(30);
    };
    go("GRS_ClosePressed");
    go("GStart_StartGameButtonClick");
    go("DPS_StartCalibrationPressed");
    auto& screen = *engine::World::Get().Find<DeviceCalibrationScreen>();
    auto text = [&](const char* path) { return screen.GetObject().FindChild(path)->Get<widgets::Label>()->TextKey(); };
    screen.OnAcceptClick();
    EXPECT_EQ(text("message"), "txt_device_calibration_pre_first");
    RunFrames(3);
    screen.OnAcceptClick();
    EXPECT_EQ(text("message"), "txt_device_calibration_process");
    RunFrames(100);
    auto& calibration = *training::DeviceManager::Instance()->EegCalibration();
    calibration.OnCurrentStageComplete.Raise();
    EXPECT_EQ(text("message"), "txt_device_calibration_pre_second");
    RunFrames(40);
    RunFrames(2);
    screen.OnAcceptClick();
    EXPECT_EQ(text("message"), "txt_device_calibration_pre_second") << "there was no time to read it";
    RunFrames(200);
    screen.OnAcceptClick();
    EXPECT_EQ(text("message"), "txt_device_calibration_process");
    calibration.OnCurrentStageComplete.Raise();
    EXPECT_EQ(text("message"), "txt_device_calibration_error");
    screen.OnAcceptClick();
    EXPECT_EQ(text("message"), "txt_device_calibration_desc");
    screen.GoBack();
    RunFrames(30);
    EXPECT_EQ(Current(), EUIScreens::VeltraPreparationScreen);
}

} // namespace ui::shell
