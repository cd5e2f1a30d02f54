#include "game_host/GameFixture.h"

#include "engine/render/Camera.h"
#include "games/relax/dialogs/InfoStepsDialog.h"
#include "games/relax/flow/RelaxSample.h"

namespace games::relax {

using framework::EGameMatchState;
using records::EBFBGameToDeviceValueCorrelation;
using records::EDeviceCalibrationState;

/// A fake screen, which records what it was asked to show.
class FakeScreen : public engine::Component, public IRelaxScreen {
public:
    void Initialize(RelaxGameEntryPoint&) override {}
    void ShowError(RelaxGameEntryPoint&) override {}
    void DeInitialize() override {}
    void ShowIntroDialogWithoutBtn(const widgets::LocalizedText& text) override { waiting = text; }
    void ShowIntroDialog(const std::vector<widgets::LocalizedText>& texts, engine::Callback<> onContinue) override {
        pages = texts;
        accept = std::move(onContinue);
        if (pages.empty())
            accept();
    }
    void SetCalibrationText(const widgets::LocalizedText& text) override { calibration = text; }
    void SetCloseBtnEnabled(bool) override {}
    void StartSceneEnd() override {}

    std::string waiting, calibration;
    std::vector<widgets::LocalizedText> pages;
    engine::Callback<> accept;

    BOOST_DESCRIBE_CLASS(FakeScreen, (Component), (), (), ())
};

class RelaxTest : public game_host::GameTest {
protected:
    void SetUp() override {
        GameTest::SetUp();
        Add("view").Add<engine::Camera>();
        content.label = "breathe";
        content.request = "sit down";
    }
    void Begin() {
        StartGame();
        Frames(1);
        auto& object = Add("entry");
        entry = &object.Add<RelaxGameEntryPoint>();
        entry->gameMode = mode = &object.Add<RelaxSampleGameMode>();
        entry->gameScreen = screen = &object.Add<FakeScreen>();
        Frames(1);
    }
    void SetCalibration(EDeviceCalibrationState state) {
        session.Change([&](auto& device) { device.calibration = state; });
        Frames(1);
    }

    RelaxGameEntryPoint* entry = nullptr;
    RelaxGameMode* mode = nullptr;
    FakeScreen* screen = nullptr;
};

TEST_F(RelaxTest, ShowsTextsOnceTheSignalArrivesThenCalibratesAndStartsTheGame) {
    session.device.windowFilled = false;
    session.device.calibration = EDeviceCalibrationState::NO_STARTED;
    Begin();
    EXPECT_FALSE(screen->waiting.empty());
    Frames(20);
    EXPECT_TRUE(screen->pages.empty());
    session.device.windowFilled = true;
    Frames(10);
    ASSERT_EQ(screen->pages.size(), 1u);
    EXPECT_EQ(screen->pages[0], "sit down");
    EXPECT_TRUE(Status().IsMenuPaused());

    screen->accept();
    EXPECT_EQ(session.device.calibrations, 1);
    EXPECT_EQ(screen->calibration, "breathe");
    EXPECT_EQ(entry->MatchState(), EGameMatchState::Starting);
    EXPECT_FALSE(Status().IsMenuPaused());
    SetCalibration(EDeviceCalibrationState::RUNNING);
    EXPECT_EQ(entry->MatchState(), EGameMatchState::Starting);
    SetCalibration(EDeviceCalibrationState::READY);
    EXPECT_EQ(entry->MatchState(), EGameMatchState::InProgress);

    mode->GameStopped();
    EXPECT_EQ(entry->MatchState(), EGameMatchState::Completed);
    EXPECT_EQ(session.status, records::EGameStatus::STOPPED);
    EXPECT_TRUE(session.mayStore);
}

TEST_F(RelaxTest, StartsCalibrationAtOnceIfThereAreNoTexts) {
    content.request = "";
    session.device.calibration = EDeviceCalibrationState::NO_STARTED;
    Begin();
    EXPECT_EQ(session.device.calibrations, 1);
    EXPECT_EQ(entry->MatchState(), EGameMatchState::Starting);
}

TEST_F(RelaxTest, CalibratedUserStartsAfterOnePage) {
    Begin();
    EXPECT_EQ(screen->pages.size(), 1u);
    screen->accept();
    EXPECT_EQ(session.device.calibrations, 0);
    EXPECT_EQ(entry->MatchState(), EGameMatchState::InProgress);
}

TEST_F(RelaxTest, MediaFollowTheValue) {
    Begin();
    auto& sampled = Game().GetDeviceFor(0)->UpdatableStatus;
    struct Case {
        int value, bottom, top;
        float min, max;
        EBFBGameToDeviceValueCorrelation correlation;
        float result;
    };
    constexpr auto Forward = EBFBGameToDeviceValueCorrelation::Forward;
    constexpr auto Backward = EBFBGameToDeviceValueCorrelation::Backward;
    for (auto& each :
         {Case{25, 40, 60, 1, 3, Forward, 2}, Case{50, 40, 60, 1, 3, Forward, 3}, Case{0, 40, 60, 1, 3, Forward, 1},
          Case{25, 40, 60, 0, 1, Backward, 0.5f}, Case{0, 40, 60, 0, 1, Backward, 1},
          Case{50, 40, 60, 0, 1, Backward, 0}, Case{1, 0, 0, 0, 1, Forward, 1}, Case{0, 0, 0, 0, 1, Forward, 0},
          Case{1, 0, 16, 0, 1, Forward, 0.12f}}) {
        sampled.DeviceValue = each.value;
        sampled.BottomFrameZone = each.bottom;
        sampled.TopFrameZone = each.top;
        EXPECT_FLOAT_EQ(mode->CalculateProgressZoneByCorelation(each.min, each.max, each.correlation, 0.5f),
                        each.result)
            << each.value;
    }

    records::FMultimediaControlSettings settings{.ValueMultiplayer = 2, .MaxValue = 1, .MaxValueTargetByFrame = 0.5f};
    sampled = {.TopFrameZone = 60, .BottomFrameZone = 40, .DeviceValue = 40};
    float current = 0.5f, target = 0;
    mode->RecalculateMultimediaValue(current, target, 0.2f, settings);
    EXPECT_FLOAT_EQ(current, 0.7f);
    mode->RecalculateMultimediaValue(current, target, 1, settings);
    EXPECT_FLOAT_EQ(target, 1.6f);
    EXPECT_FLOAT_EQ(current, 1);
    settings.FixedValueConds = {{sampled.FrameZoneType, 4}, {records::EFrameZoneType::GREEN, 3}};
    sampled.FrameZoneType = records::EFrameZoneType::GREEN;
    mode->RecalculateMultimediaValue(current, target, 5, settings);
    EXPECT_FLOAT_EQ(current, 3);
}

TEST_F(RelaxTest, PagesCanBeReadOrSkipped) {
    auto& object = Add("dialog");
    auto& dialog = object.Add<game_host::ADDialog>();
    dialog.contentText = &object.AddChild("content").Add<widgets::Label>();
    auto& steps = object.Add<InfoStepsDialog>();
    steps.dialog = &dialog;
    steps.nextBtnText = &object.AddChild("next").Add<widgets::Label>();
    int ends = 0;
    const engine::Callback<> onEnd(&steps, [&] { ++ends; });
    steps.Show("", {"one", "two", "three"}, onEnd, false);
    steps.OnNextClick();
    EXPECT_EQ(steps.nextBtnText->TextKey(), "btn_next");
    steps.OnNextClick();
    EXPECT_EQ(steps.nextBtnText->TextKey(), "btn_start");
    EXPECT_EQ(dialog.contentText->text, "three");
    EXPECT_EQ(ends, 0);
    steps.OnNextClick();
    EXPECT_EQ(ends, 1);
    steps.Show("", {"one", "two"}, onEnd, false);
    steps.OnSkipClick();
    EXPECT_EQ(ends, 2);
    steps.Show("", {}, onEnd, false);
    EXPECT_EQ(ends, 3);
}

} // namespace games::relax
