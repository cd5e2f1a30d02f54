#include "training/DeviceManager.h" // must precede gtest, whose macro TEST conflicts with an enumerator

#include "DialogFixture.h"

#include "engine/sound/SoundDevice.h"
#include "ui/shell/calibration/DeviceCalibrationScreen.h"
#include "ui/shell/navigation/BiofeedbackUISignals.h"
#include "ui/shell/sensors/DeviceSelectionScreen.h"
#include "ui/shell/sensors/preparation/ElectrodesStateSetter.h"
#include "ui/shell/sensors/preparation/VeltraDevicePreparationProvider.h"
#include "ui/shell/sensors/preparation/VeltraPreparationUIManager.h"

namespace ui::shell {

/// This edition of the application lacks the algorithm that computes the calibration result, so each calibration ends
/// with an error. The user can start again or go back.
TEST_F(DialogTest, FailedCalibrationCanBeRepeated) {
    StartAfterGame();
    auto go = [](const char* signal) {
        BiofeedbackUISignals::Find(signal)->Raise();
        RunFrames(30);
    };
    go("GRS_ClosePressed");
    go("GStart_StartGameButtonClick");
    go("DPS_StartCalibrationPressed");
    auto leaveForACall = [] {
        for (auto status : {framework::AppStatus::PAUSED, framework::AppStatus::RUNNING})
            framework::ApplicationSignals::Instance().AppPause.Raise(status);
    };
    auto& screen = *engine::World::Get().Find<DeviceCalibrationScreen>();
    auto text = [&](const char* path) { return screen.GetObject().FindChild(path)->Get<widgets::Label>()->TextKey(); };
    auto& volume = engine::Phone::Get().musicVolume;
    const int usual = std::exchange(volume, 1);
    screen.OnAcceptClick();
    EXPECT_EQ(text("message"), "txt_device_calibration_pre_first");
    EXPECT_TRUE(Popup().IsOpen()) << "a warning must appear, because the volume is too low to hear the end of a stage";
    Popup().Hide();
    volume = usual;
    RunFrames(3);
    screen.OnAcceptClick();
    EXPECT_EQ(text("message"), "txt_device_calibration_process");
    RunFrames(100);
    auto& calibration = *training::DeviceManager::Instance()->EegCalibration();
    leaveForACall();
    EXPECT_EQ(text("message"), "txt_device_calibration_pre_first") << "the user must start the stage again";
    screen.OnAcceptClick();
    RunFrames(1);
    EXPECT_LT(calibration.Progress(), 0.01f);
    calibration.OnCurrentStageComplete.Raise();
    EXPECT_EQ(text("message"), "txt_device_calibration_pre_second");
    RunFrames(40);
    std::vector<float> heard(engine::SoundDevice::rate);
    engine::SoundDevice::Get().Render(heard);
    EXPECT_GT(std::ranges::max(heard), 0.01f)
        << "the user's eyes are closed, so a sound must mark the end of the stage";
    RunFrames(2);
    screen.OnAcceptClick();
    EXPECT_EQ(text("message"), "txt_device_calibration_pre_second") << "the button must not work before the delay ends";
    RunFrames(200);
    screen.OnAcceptClick();
    EXPECT_EQ(text("message"), "txt_device_calibration_process");
    leaveForACall();
    EXPECT_EQ(text("message"), "txt_device_calibration_pre_second");
    RunFrames(200);
    screen.OnAcceptClick();
    calibration.OnCurrentStageComplete.Raise();
    EXPECT_EQ(text("message"), "txt_device_calibration_error");
    EXPECT_EQ(text("next"), "btn_device_calibration_repeat");
    leaveForACall();
    EXPECT_EQ(text("message"), "txt_device_calibration_error");
    screen.OnAcceptClick();
    EXPECT_EQ(text("message"), "txt_device_calibration_desc");
    screen.GoBack();
    RunFrames(30);
    EXPECT_EQ(Current(), EUIScreens::VeltraPreparationScreen);
}

/// Tests both types of delay. OverlapOnOf disables the button until the delay ends. OverlapLRFill keeps it enabled, so
/// its click handlers must check IsBtnNeedWait().
TEST_F(DialogTest, StepButtonIsEnabledAfterDelay) {
    StartAfterGame();
    auto& button = *engine::World::Get().Find<StepButtonView>(true);
    auto& screen = button.GetObject();
    for (auto* above = screen.Parent(); above; above = above->Parent())
        above->SetActive(true);
    int ends = 0;
    const engine::Callback<> count([&] { ++ends; });
    button.OnEnableDelayEnd.Add(count);
    for (auto type : {EBtnDelayType::OverlapOnOf, EBtnDelayType::OverlapLRFill}) {
        ends = 0;
        button.delayType = type;
        button.SetBtnEnabledWithDelay(1);
        RunFrames(50);
        EXPECT_TRUE(button.IsBtnNeedWait());
        EXPECT_EQ(screen.Get<widgets::Button>()->IsActiveAndEnabled(), type == EBtnDelayType::OverlapLRFill);
        RunFrames(20);
        EXPECT_FALSE(button.IsBtnNeedWait());
        EXPECT_TRUE(screen.Get<widgets::Button>()->IsActiveAndEnabled());
        EXPECT_EQ(ends, 1);
        button.SetBtnEnabledWithDelay(1);
        button.SetBtnDisabled();
        RunFrames(70);
        EXPECT_EQ(ends, 1) << "SetBtnDisabled() must cancel the delay";
    }
    button.OnEnableDelayEnd.Remove(count);
}

TEST(HeadbandContact, ContactOnOneSideIsEnoughToTrain) {
    using enum devices::EResistanceState;
    using Provider = VeltraDevicePreparationProvider;
    const std::tuple<Provider::Electrodes, bool, bool> cases[] = {
        {{Normal, Lost, Normal, Lost}, true, true},      {{Lost, Normal, Lost, Normal}, true, true},
        {{Normal, Lost, Lost, Normal}, false, false},    {{Lost, Warning, Lost, Normal}, false, true},
        {{Normal, Unknown, Normal, Lost}, false, false},
    };
    for (auto& [electrodes, isEnough, isEnoughWithWarnings] : cases) {
        EXPECT_EQ(Provider::AnyBipolarElectrodesEnabled(electrodes, false), isEnough);
        EXPECT_EQ(Provider::AnyBipolarElectrodesEnabled(electrodes, true), isEnoughWithWarnings);
    }
}

TEST_F(DialogTest, HeadShowsStateOfEachElectrode) {
    StartAfterGame();
    auto& marks = *engine::World::Get().Find<ElectrodesStateSetter>(true);
    using enum devices::EResistanceState;
    using enum EResistanceSource;
    for (auto [electrode, state, look] : {std::tuple(O1, Normal, "electrode-good"),
                                          {O2, Warning, "electrode-weak"},
                                          {T4, Normal, "electrode-good"},
                                          {T4, Lost, "electrode-lost"}}) {
        marks.SetTexture(electrode, state);
        const auto* mark = marks.GetObject().FindChild(engine::EnumName(electrode));
        EXPECT_EQ(mark->Get<widgets::Image>()->sprite->name, look) << engine::EnumName(electrode);
    }
    auto& provider = *engine::World::Get().Find<VeltraDevicePreparationProvider>(true);
    provider.Setup(*engine::World::Get().Find<VeltraPreparationUIManager>(true), 0, 1);
    provider.OnFrame(0);
    for (const char* name : {"O1", "O2", "T3", "T4"})
        EXPECT_EQ(marks.GetObject().FindChild(name)->Get<widgets::Image>()->sprite->name, "electrode-lost")
            << "no state has been received yet";
    provider.Reset(false);
}

/// The electrode state arrives shortly after the connection. Until then, no warning may appear.
TEST_F(DialogTest, NoWarningBeforeFirstElectrodeState) {
    StartAfterGame();
    auto& view = *engine::World::Get().Find<VeltraPreparationUIManager>(true);
    for (auto* each = &view.GetObject(); each; each = each->Parent())
        each->SetActive(true);
    view.SwitchToSignalPreparing();
    view.SwitchToWaitElConnection();
    RunFrames(5);
    view.SwitchToElPreparing();
    RunFrames(100);
    EXPECT_EQ(view.GetObject().FindChild("status")->Get<widgets::Label>()->TextKey(), "txt_electrode_attached");
}

TEST_F(DialogTest, StartButtonAppearsOnlyWithGoodContact) {
    StartAfterGame();
    using View = VeltraPreparationUIManager;
    auto& view = *engine::World::Get().Find<View>(true);
    for (auto* each = &view.GetObject(); each; each = each->Parent())
        each->SetActive(true);
    struct Look {
        void (DevicePreparationViewBase::*step)();
        bool isFromAbove; ///< if true, the head is shown from above, with a mark for each electrode
        float alpha, ring;
        bool canStart = false;
    };
    for (auto& [step, isFromAbove, alpha, ring, canStart] : {Look{&View::SwitchToSignalPreparing, false, 1, 0},
                                                             {&View::SwitchToWaitElConnection, true, 1, 0},
                                                             {&View::SwitchToElPreparing, true, 1, 0.15f},
                                                             {&View::SwitchToELDone, true, 1, 1, true},
                                                             {&View::SwitchToDeviceDisconnect, true, 0.35f, 0},
                                                             {&View::SwitchToElPreparing, true, 1, 0.15f},
                                                             {&View::SwitchToNoBluetooth, true, 0.35f, 0}}) {
        (view.*step)();
        RunFrames(30);
        auto& contacts = *view.GetObject().FindChild("stage/contacts");
        EXPECT_EQ(view.GetObject().FindChild("stage/places")->IsActive(), !isFromAbove);
        EXPECT_EQ(contacts.IsActive(), isFromAbove);
        EXPECT_EQ(contacts.Get<widgets::Widget>()->color.a, alpha);
        EXPECT_NEAR(view.GetObject().FindChild("stage/steady")->Get<widgets::Image>()->fillAmount, ring, 0.05);
        EXPECT_EQ(view.GetObject().FindChild("start")->IsActive(), canStart);
        EXPECT_EQ(view.GetObject().FindChild("status")->IsActive(), !canStart)
            << "the status must be hidden once the user can start";
    }
}

TEST_F(DialogTest, DeveloperPanelMakesBodySensorsSelectable) {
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
