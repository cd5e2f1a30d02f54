#include "training/DeviceManager.h" // ahead of the macros of the tests

#include "DialogFixture.h"

#include "ui/shell/calibration/DeviceCalibrationScreen.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/sensors/DeviceSelectionScreen.h"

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

/// The developers' panel leads to the body sensors, and from their preparation to the calibration.
TEST_F(DialogTest, DevelopersOpenWhatNoOtherWayLeadsTo) {
    StartAfterGame();
    auto& panel = *engine::World::Get().FindObject("ui/DeveloperPanel");
    EXPECT_FALSE(panel.IsActive());
    panel.SetActive(true);
    auto tap = [&](engine::Object& object) {
        TapAt(PixelsAt(object.transform.Position()), 1);
        RunFrames(30);
    };
    auto go = [](const char* signal) {
        BiofeedbackUISignals::Find(signal)->Raise();
        RunFrames(30);
    };
    go("GRS_ClosePressed");
    go("AppBack");
    go("MDS_BackToSelectionOneButtonPressed");
    go("MSS_ProfileButtonPressed");
    ASSERT_EQ(Current(), EUIScreens::ProfileScreen);
    Take("Developers");
    tap(*panel.FindChild("bodySensors"));
    tap(*panel.FindChild("line"));
    ASSERT_EQ(Current(), EUIScreens::DeviceSelectionScreen);
    Take("DeviceSelection");
    engine::World::Get().Find<DeviceSelectionScreen>()->OnMiotraPressed();
    RunFrames(30);
    EXPECT_EQ(training::DeviceManager::Instance()->Type(), records::EGameDeviceType::Miotra);
}

} // namespace ui::shell
