#include "PlayedGame.h"

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/ParticleSystem.h"
#include "engine/sound/AudioSource.h"
#include "game_host/core/ApplicationManager.h"
#include "game_host/feedback/SuccessMeter.h"
#include "game_host/hud/ADDialog.h"
#include "game_host/hud/CalibrationWindowController.h"
#include "game_host/hud/CamFieldOfViewUIPlayTween.h"
#include "game_host/hud/DebugMenuView.h"
#include "game_host/hud/DeviceSlider.h"
#include "game_host/hud/DeviceValueStatusView.h"
#include "game_host/hud/LevelsSlider.h"
#include "game_host/hud/SafeAreaCanvas.h"
#include "game_host/hud/ScaleUIPlayTween.h"
#include "game_host/hud/VAVFullDeviceStatus.h"
#include "game_host/screen/GameTimeLabel.h"

#include "engine/host/Phone.h"

namespace game_host {

using engine::World;

/// Tests HUD components in small scenes with a running game.
class DisplaysTest : public PlayedGame {
protected:
    void Enter(const std::string& objects) {
        PlayedGame::Enter(
            "<scene uses='game_host widgets'><object name='ui'><UiRoot/>" + objects +
            "</object><object name='entry'><GameAudioControl/><GameEntryPoint gameAudio='#entry'/></object>"
            "</scene>");
        Frames(2);
    }
};

TEST_F(DisplaysTest, FeedbackFollowsDistanceToTargetFrame) {
    Enter("<object name='feedback'><SuccessMeter/></object>"
          "<object name='music'><AudioSource/><FeedbackVolume start='0.5' from='0.1' to='0.7'/></object>");
    auto& successMeter = The<SuccessMeter>();
    auto& music = The<engine::AudioSource>();
    for (auto [value, closeness, volume] : {std::tuple(0.4f, 1.f, 0.7f),
                                            {0.6f, 1.f, 0.7f},
                                            {0.7f, 0.6f, 0.22f},
                                            {0.85f, 0.f, 0.1f},
                                            {0.35f, 0.8f, 0.46f},
                                            {0.f, 0.f, 0.1f}}) {
        session.device.value = value;
        Seconds(0.6); // wait for the smoothed volume to settle
        EXPECT_NEAR(successMeter.ClosenessToTarget(), closeness, 0.001f) << value;
        EXPECT_NEAR(music.volume, volume, 0.001f) << value;
    }
    session.device.value = 0.5f;
    Seconds(31);
    EXPECT_EQ(successMeter.RecentSuccess(), 1);
    session.device.value = 0.9f;
    const float totalSuccess = successMeter.TotalSuccess();
    EXPECT_GT(totalSuccess, 0);
    Seconds(7.5);
    EXPECT_NEAR(successMeter.RecentSuccess(), 0.5f, 0.01f);
    EXPECT_EQ(successMeter.TotalSuccess(), totalSuccess) << "total success never falls";
    session.device.value = 0.5f;
    Seconds(0.1);
    session.Change([](auto& device) { device.artifact = true; });
    for (bool isPaused : {false, true}) {
        Status().SetMenuPaused(isPaused);
        Seconds(7.5);
        EXPECT_NEAR(successMeter.ClosenessToTarget(), 0.5f, 0.02f)
            << "falls during a sensor problem, but not during a pause";
        EXPECT_NEAR(successMeter.RecentSuccess(), 0.5f, 0.02f) << "doesn't change while the device isn't ready";
    }
}

TEST_F(DisplaysTest, FeedbackChangesColoursLightPositionAndParticles) {
    Enter(R"(<object name="feedback"><SuccessMeter/></object>
             <object name="sky"><Camera/><FeedbackHaze from="#000000" to="#FFFFFF"/></object>
             <object name="sun"><Light/><FeedbackLight from="0" to="1"/></object>
             <object name="glow"><Image/><FeedbackColor from="#FFFFFF00" to="#FFFFFF"/></object>
             <object name="friend"><FeedbackPosition to="1 0 0"/></object>
             <object name="flower"><FeedbackRotation to="1 0 0"/></object>
             <object name="petals"><ParticleSystem/><FeedbackParticles from="0" to="1"/></object>)");
    for (float near : {1.f, 0.f}) {
        session.device.value = near / 2;
        Seconds(2);
        EXPECT_EQ(The<engine::Camera>().background.r, near);
        EXPECT_EQ(The<engine::Light>().intensity, near);
        EXPECT_EQ(Find("ui/glow").Get<widgets::Widget>()->color.a, near);
        EXPECT_EQ(Find("ui/friend").transform.LocalPosition().x, near);
        EXPECT_NEAR(Find("ui/flower").transform.LocalEuler().x, near, 0.001f);
        EXPECT_EQ(The<engine::ParticleSystem>().rate, near);
    }
}

TEST_F(DisplaysTest, BarsShowValueAndTargetFrame) {
    Enter(
        R"(<object name="slider" size="20 200"><Widget/><DeviceSlider deviceBack="#back" deviceFrame="#frame" devicePoint="#point"/>
               <object name="back" size="20 200"><Widget/></object>
               <object name="frame" size="20 20"><Widget left="0" right="0" bottom="0%" top="0% 20" pivot="Top"/></object>
               <object name="point" size="20 20"><Widget left="0" right="0" bottom="0% -10" top="0% 10"/></object></object>
             <object name="bar" size="20 200"><Image/><DeviceValueStatusView progressBarImage="#bar" topLimitMark="#high" bottomLimitMark="#low"/>
               <object name="high" size="20 4"><Widget left="0" right="0" bottom="100%" top="100%"/></object>
               <object name="low" size="20 4"><Widget left="0" right="0" bottom="100%" top="100%"/></object></object>)");
    auto& slider = The<DeviceSlider>();
    slider.Init();
    slider.UpdateValues(75, 40, 60);
    EXPECT_EQ(slider.devicePoint->AnchoredPosition().y, 150);
    EXPECT_EQ(slider.deviceFrame->Height(), 20 + 40);
    EXPECT_EQ(slider.deviceFrame->AnchoredPosition().y, 100 + 30) << "position of the upper edge";

    auto& view = The<DeviceValueStatusView>();
    view.SetProgressValues(0.6f, 0.7f, 0.5f);
    EXPECT_NEAR(view.topLimitMark->AnchoredPosition().y, -60, 0.01f);
    EXPECT_NEAR(view.bottomLimitMark->AnchoredPosition().y, -100, 0.01f);
}

TEST_F(DisplaysTest, DeviceStatusShowsTextOfMostUrgentProblem) {
    Enter(
        R"(<object name="status"><VAVFullDeviceStatus statusString="#text" statusTextPanel="#panel" signalArtifactsImage="#artifact"
                 deviceProblemImage="#problem" devicePowerImage="#power" powerLowLocKey="text_game_low_battery"
                 deviceLostLocKey="text_game_lost_device" electrodeLostLocKey="text_game_poor_contact"/>
               <object name="panel"><Widget/><object name="text"><Label/></object></object>
               <object name="artifact"><Image/></object><object name="problem"><Image/></object><object name="power"><Image/></object></object>)");
    auto& status = The<VAVFullDeviceStatus>();
    session.device.power = records::EDevicePowerState::DEVICE_LOW_POWER;
    session.device.connection = records::EDeviceConnectionState::DEVICE_LOST;
    status.DeterminateVAVDeviceState();
    EXPECT_EQ(status.statusString->TextKey(), "text_game_lost_device");
    EXPECT_TRUE(status.devicePowerImage->GetObject().IsActive());
    EXPECT_TRUE(status.deviceProblemImage->GetObject().IsActive());
    session.device = {};
    session.device.electrodes = records::EDeviceElectrodeState::UNKNOWN;
    status.DeterminateVAVDeviceState();
    EXPECT_FALSE(status.statusTextPanel->IsActive());
    EXPECT_FALSE(status.deviceProblemImage->GetObject().IsActive());
}

TEST_F(DisplaysTest, CalibrationWindowShowsDotsUntilDataArrives) {
    session.device.calibrationProgress = 100; // progress of the previous calibration
    Enter(
        R"(<object name="window"><CalibrationWindowController calibrationText="#text" percentText="#percent" progressBar="#bar"/>
               <object name="text"><Label/></object><object name="percent"><Label/></object>
               <object name="bar" template="widgets/ProgressBar"/></object>)");
    auto& window = The<CalibrationWindowController>();
    window.Show("Wait");
    Seconds(1);
    EXPECT_EQ(window.calibrationText->text, "Wait..");
    for (auto [progress, bar] : {std::pair(3, 0.05f), {60, 0.6f}}) {
        session.device.calibrationProgress = progress;
        Frames(2);
        EXPECT_EQ(window.percentText->text, std::to_string(progress) + "%");
        EXPECT_FLOAT_EQ(window.progressBar->Value(), bar);
    }
    const std::string shown = window.calibrationText->text;
    Seconds(1);
    EXPECT_EQ(window.calibrationText->text, shown) << "the dots stop once data arrives";
}

TEST_F(DisplaysTest, DialogCallbackCanShowAnotherQuestion) {
    engine::RegisterComponents<ADDialog>();
    Enter(R"(<object name="dialog" active="false"><Widget/><ADDialog acceptButton="#yes" declineButton="#no"/>
               <object name="yes" template="widgets/Button"/><object name="no" template="widgets/Button"/></object>)");
    auto& dialog = The<ADDialog>();
    std::string answers;
    const engine::Callback<> second([&] { answers += "second "; });
    dialog.Show(engine::Callback<>([&] {
                    answers += "first ";
                    dialog.Show(second, {});
                }),
                {});
    Frames(1);
    EXPECT_EQ(dialog.acceptButton->Get<widgets::Label>()->TextKey(), "btn_continue");
    dialog.acceptButton->onClick();
    EXPECT_TRUE(dialog.IsShown());
    dialog.acceptButton->onClick();
    EXPECT_FALSE(dialog.IsShown());
    EXPECT_EQ(answers, "first second ");
}

TEST_F(DisplaysTest, ScaleTweenKeepsEndValueAndCameraTweenReturns) {
    Enter(R"(<object name="points"><ScaleUIPlayTween to="2 2" durationSec="0.5" setActiveOnPlayStop="false"/></object>
             <object name="eye"><Camera fieldOfView="50"/><CamFieldOfViewUIPlayTween from="50" to="60" durationSec="0.5"/></object>)");
    auto& points = The<ScaleUIPlayTween>();
    points.Play();
    Seconds(0.25);
    EXPECT_GT(points.GetTransform().LocalScale().x, 1.1f);
    Seconds(0.5);
    EXPECT_EQ(points.GetTransform().LocalScale().x, 2);
    EXPECT_TRUE(points.GetObject().IsActive());

    auto& eye = The<CamFieldOfViewUIPlayTween>();
    eye.Play();
    Seconds(0.45);
    EXPECT_GT(eye.Get<engine::Camera>()->fieldOfView, 55);
    Seconds(1);
    EXPECT_EQ(eye.Get<engine::Camera>()->fieldOfView, 50);
}

TEST_F(DisplaysTest, SafeAreaCanvasAvoidsTheNotch) {
    engine::Phone::Get().SetNotchHeight(96);
    Enter("<object name='safe'><Widget inset='0'/><SafeAreaCanvas manualOffset='0.02'/></object>");
    auto& area = *The<SafeAreaCanvas>().Get<widgets::Area>();
    EXPECT_FLOAT_EQ(area.AnchorMin().x + 1 - area.AnchorMax().x, 96 / 1920.f + 0.04f);
    EXPECT_EQ(area.AnchorMax().y, 1);
    engine::Phone::Get().SetNotchHeight(0);
    EXPECT_FLOAT_EQ(area.AnchorMin().x, 0.02f);
}

TEST_F(DisplaysTest, SafeAreaCanvasLogsMissingAnchors) {
    engine::LogCapture log;
    Enter("<object name='loose'><Widget/><SafeAreaCanvas/></object>"
          "<object name='round'><Widget inset='0' keepAspect='FromWidth'/><SafeAreaCanvas/></object>"
          "<object name='page'><Panel inset='0'/><SafeAreaCanvas manualOffset='0.1'/></object>");
    EXPECT_TRUE(log.Contains("[SafeAreaCanvas][Setup] widget loose need anchors and Free AspectRatio"));
    EXPECT_TRUE(log.Contains("[SafeAreaCanvas][Setup] widget round need anchors and Free AspectRatio"));
    EXPECT_TRUE(log.Contains("[SafeAreaCanvas][Setup] panel page need SoftClip and anchors"));
    EXPECT_EQ(Find("ui/page").Get<widgets::Area>()->AnchorMin().x, 0);
}

TEST_F(DisplaysTest, LevelsSliderMarksAltitudesAndShowsLevelSprite) {
    content.settings = R"({"Game": {"Aerostat": {"AltitudeMax": 12000, "AltitudeLevels": [3000, 6000],
                           "Obstacles": [{"Id": 7, "AltitudeMin": 9000}]}}})";
    Enter(R"(<object name="slider" size="20 400"><Widget/>
               <LevelsSlider slider="#bar" handleImage="#handle">
                 <level Rect="#first" PlayerSprite="icon-star"/><level Rect="#second" PlayerSprite="icon-heart"/>
                 <entity Rect="#gull" ConfigId="7"/><entity Rect="#unknown" ConfigId="8"/>
               </LevelsSlider>
               <object name="bar" template="widgets/ProgressBar"/><object name="handle"><Image/></object>
               <object name="first"><Widget/></object><object name="second"><Widget/></object>
               <object name="gull"><Widget/></object><object name="unknown"><Widget/></object></object>)");
    auto& slider = The<LevelsSlider>();
    slider.Init();
    EXPECT_EQ(slider.level[1].Rect->AnchorMax().y, 0.5f);
    EXPECT_EQ(slider.entity[0].Rect->AnchorMin().y, 0.75f);
    EXPECT_EQ(slider.handleImage->sprite, slider.level[0].PlayerSprite);
    ApplicationManager::Instance().Player().Model().SetState(5);
    EXPECT_EQ(slider.handleImage->sprite, slider.level[1].PlayerSprite) << "a higher level keeps the last sprite";
}

TEST_F(DisplaysTest, DebugTableUpdatesOnlyWhileVisible) {
    struct Speeds : DebugMenuControllerBase {
        void OnInit() override { View().SetLabel(0, "Speed"); }
        void OnUpdateData() override { View().SetValue(0, "{0:F1}/{1}", 2.25, 4); }
    };
    Enter(R"(<object name="debug"><DebugMenuView labels="#label" values="#value" debugMenu="#table"/>
               <object name="table" active="false"><object name="label"><Label/></object><object name="value"><Label/></object></object>
             </object>)");
    auto& table = The<DebugMenuView>();
    table.SetController(std::make_unique<Speeds>());
    Seconds(0.1);
    EXPECT_EQ(table.labels[0]->text, "Speed:");
    EXPECT_EQ(table.values[0]->text, "") << "a hidden table isn't updated";
    table.debugMenu->SetActive(true);
    Seconds(0.1);
    EXPECT_EQ(table.values[0]->text, "2.3/4");
    engine::LogCapture log;
    table.SetLabel(1, "More");
    EXPECT_TRUE(log.Contains("item not found"));
}

TEST(GameTimeLabel, FormatsHoursMinutesAndSeconds) {
    EXPECT_EQ(GameTimeLabel::TimeText("{0:D2}:{1:D2}:{2:D2}", 3725.5), "01:02:05");
    EXPECT_EQ(GameTimeLabel::TimeText("{0}:{1:D2}:{2:D2}", 90061), "1:01:01") << "hours restart at 0 after a day";
}

} // namespace game_host
