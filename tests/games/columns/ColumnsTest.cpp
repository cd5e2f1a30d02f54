#include "game_host/GameFixture.h"

#include "game_host/screen/GameScreen.h"
#include "games/columns/PlayersManager.h"
#include "games/columns/RegisterColumns.h"
#include "widgets/RegisterWidgets.h"

namespace games::columns {

using records::EFrameZoneType;

class ColumnsTest : public game_host::GameTest {
protected:
    static void SetUpTestSuite() {
        MountContent();
        widgets::RegisterWidgets();
        RegisterColumns();
    }
    void SetUp() override {
        GameTest::SetUp();
        hud = &engine::World::Get().ActiveScene().Add("display").Add<ColumnFrameGameHUD>();
        hud->playerViewTemplate = &engine::World::Get().Template("columns/Panel");
        hud->playerViewsContainer = &hud->GetObject();
    }

    engine::Ref<ColumnFrameGameHUD> hud;
};

TEST_F(ColumnsTest, PanelsAreEvenlySpaced) {
    for (int id = 0; id < 2; ++id)
        hud->CreatePlayerView(id);
    for (auto [name, place] : {std::pair("PlayerView 0", 0.25f), {"PlayerView 1", 0.75f}}) {
        const auto& area = *hud->GetObject().FindChild(name)->Get<widgets::Area>();
        EXPECT_EQ(area.AnchorMin().x, place);
        EXPECT_EQ(area.AnchorMax().x, place);
    }
}

TEST_F(ColumnsTest, ShowsValueTargetFrameAndZone) {
    auto& view = hud->CreatePlayerView(0);
    auto& values = *view.valuesView;
    const auto& bar = *values.columnView->columnFill;
    const auto& band = *values.frameView->frameFill;
    view.UpdateData(57, {40, 60}, EFrameZoneType::GREEN);
    EXPECT_EQ(bar.AnchorMax().y, 0.57f);
    EXPECT_EQ(glm::vec2(band.AnchorMin().y, band.AnchorMax().y), glm::vec2(0.4f, 0.6f));
    EXPECT_EQ(view.playerValuesInfoView->dataInfo->text, "c: 57, frame: 40/60");
    const engine::Color green = values.GetColorFor(EFrameZoneType::GREEN);
    EXPECT_EQ(band.color, green);

    values.frameZoneChangeTarget = ValuesView::EFrameZoneSelect::NONE;
    view.UpdateData(10, {40, 60}, EFrameZoneType::RED_DOWN);
    EXPECT_EQ(band.color, green);
    values.frameZoneChangeTarget = ValuesView::EFrameZoneSelect::COLUMN;
    view.UpdateData(50, {40, 60}, EFrameZoneType::GREEN);
    EXPECT_EQ(bar.color, green);
    values.frameColorPerZone.pop_back();
    view.UpdateData(90, {40, 60}, EFrameZoneType::RED_UP);
    EXPECT_EQ(bar.color, engine::Color(1));
}

TEST_F(ColumnsTest, ShowsExampleValuesUntilTheSensorIsReady) {
    session.device.calibration = records::EDeviceCalibrationState::NO_STARTED;
    StartGame();
    auto& entry = engine::World::Get().ActiveScene().Add("entry");
    entry.SetActive(false);
    auto& entryPoint = entry.Add<game_host::GameEntryPoint>();
    entryPoint.gameHUD = hud;
    entryPoint.gameAudio = &entry.Add<game_host::GameAudioControl>();
    entryPoint.controllers = {&hud->GetObject().Add<PlayersManager>()};
    entry.SetActive(true);
    Game().Managers().AttachGameTimer();
    Frames(3);
    const auto& numbers = *hud->GetObject().GetInSubtree<PlayerInfoValuesView>();
    EXPECT_EQ(numbers.dataInfo->text, "c: 30, frame: 20/40");
    EXPECT_EQ(numbers.frameIndicator->color, numbers.badFrameIndicatorColor);

    session.Change([](auto& device) { device.calibration = records::EDeviceCalibrationState::READY; });
    Frames(3);
    EXPECT_EQ(numbers.dataInfo->text, "c: 50, frame: 40/60");
    EXPECT_EQ(numbers.frameIndicator->color, numbers.normalFrameIndicatorColor);
}

TEST_F(ColumnsTest, MissingZoneColoursAreLoggedAndReplaced) {
    engine::LogCapture log;
    ValuesView view;
    view.frameColorPerZone = {{EFrameZoneType::NULL_ZONE, engine::Color(0)}};
    view.OnCreated();
    EXPECT_EQ(log.Count(engine::LogLevel::Error), 1u);
    EXPECT_EQ(view.frameColorPerZone.size(), 6u);
}

} // namespace games::columns
