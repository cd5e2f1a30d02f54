#include "ui/shell/calibration/EegTestResultView.h" // must precede gtest's macros
#include "ui/shell/calibration/EegTestScrollView.h"

#include "DialogFixture.h"

#include "framework/texts/TextSizeResolver.h"
#include "ui/training/charts/DeviceValueChartsContainer.h"

namespace ui::shell {

using records::MinMaxDataType;
using records::ValueTimeSession;
using training::DeviceValueChartController;
using training::DeviceValueChartsContainer;
using widgets::LineChart;

struct ChartsTest : DialogTest {
    static void Open() {
        framework::TextSizeResolver::Initialize();
        engine::World::Get().Load("training/Charts");
        RunFrames(3);
        Get<DeviceValueChartsContainer>("page/cards/session").Init(&Get<widgets::ScrollView>("page"), nullptr);
    }
    template <class T>
    static T& Get(const std::string& path) {
        return *engine::World::Get().FindObject("charts/" + path)->Get<T>();
    }
    static DeviceValueChartController& Main() {
        return Get<DeviceValueChartController>("page/cards/session/mainChart");
    }
    static LineChart& MainChart() { return Get<LineChart>("page/cards/session/mainChart/canvas/chart"); }

    /// Returns a calibration result with a peak at 10 Hz, which is higher with closed eyes.
    static records::EegCalibrationResultData Rhythms() {
        records::EegCalibrationResultData result;
        result.Close.emplace();
        result.Open.emplace();
        for (double hz = 4; hz <= 20; hz += 0.5) {
            const double peak = std::exp(-(hz - 10) * (hz - 10) / 4);
            result.Frequency.push_back(hz);
            result.Close->push_back(8 / hz + 7 * peak);
            result.Open->push_back(8 / hz + 2 * peak + 0.4 * std::sin(hz * 2));
        }
        result.Params.IAPFIndex = 12;
        result.Params.TFClampedIndex = 7;
        result.Params.BFClampedIndex = 17;
        return result;
    }
    static ValueTimeSession Session() {
        ValueTimeSession session{.minMaxDataIType = MinMaxDataType::MAX, .normalizeValue = 40};
        for (int i = 0; i < 60; ++i) {
            session.time.push_back(i * 5000);
            session.data.push_back(45 + 20 * std::sin(i * 0.3) + 10 * std::sin(i * 0.71));
        }
        session.minMaxDataValueI = int(std::ranges::max_element(session.data) - session.data.begin());
        return session;
    }
    static engine::Rect InWorld(widgets::Area& area) {
        const engine::Rect rect = area.LocalRect();
        auto place = [&](glm::vec2 corner) { return glm::vec2(area.GetTransform().PointToWorld({corner, 0})); };
        return {place(rect.min), place(rect.max)};
    }
};

TEST_F(ChartsTest, LabelsFitInBothLanguages) {
    for (std::string language : {"English", "Russian"})
        for (glm::ivec2 pixels : {glm::ivec2(1080, 1920), {1080, 2340}}) {
            engine::Phone::Get().SetResolution(pixels);
            engine::Phone::Get().SetSystemLanguage(language);
            framework::SLocalizationManager::Instance().Init();
            display->SetResolution(pixels);
            display->SetDrawingEnabled(false);
            const std::string name = "Charts-" + language + std::to_string(pixels.y);
            Open();
            Get<EegResultView>("page/cards/profile/result").Show(Rhythms());
            Main().ShowChart(Session());
            auto ratio = Session();
            ratio.normalizeValue = 70;
            Get<DeviceValueChartController>("page/cards/session/additionalChart").ShowChart(ratio);
            RunFrames(60);
            Take(name + "-1");
            Get<widgets::ScrollView>("page").MoveRelative(900);
            Take(name + "-2");
            for (auto* label : engine::World::Get().FindAll<widgets::Label>())
                EXPECT_EQ(label->FinalFontSize(), label->fontSize) << label->text << " doesn't fit";
        }
}

TEST_F(ChartsTest, MoveWithPageAndAreClipped) {
    Open();
    auto& page = Get<widgets::ScrollView>("page");
    Main().ShowChart(Session());
    auto& place = Get<widgets::Widget>("page/cards/session/main");
    RunFrames(2);
    const float before = InWorld(MainChart()).min.y;
    // Dragging on the chart scrolls the page.
    const auto middle = PixelsAt({InWorld(MainChart()).min + 200.f, 0});
    auto touch = [&](engine::TouchPhase phase, float up) {
        widgets::InputRouter::Get().Touch(0, phase, middle + glm::vec2(0, up));
        RunFrames(1);
    };
    touch(engine::TouchPhase::Began, 0);
    for (float up : {50.f, 150.f, 250.f})
        touch(engine::TouchPhase::Moved, up);
    EXPECT_GT(InWorld(MainChart()).min.y, before + 50);
    EXPECT_NEAR(InWorld(MainChart()).min.y, InWorld(place).min.y, 0.01f);
    EXPECT_NEAR(InWorld(MainChart()).max.x, InWorld(place).max.x, 0.01f);
    touch(engine::TouchPhase::Ended, 250);

    auto& mask = Get<widgets::Panel>("page/cards/session/mainChart/canvas");
    EXPECT_NEAR(InWorld(mask).max.y, InWorld(page.GetPanel()).max.y, 0.01f);
    Main().Init(&page, &Get<widgets::Widget>("page/cards/muscle").GetObject());
    RunFrames(1);
    EXPECT_NEAR(InWorld(mask).min.y, InWorld(Get<widgets::Widget>("page/cards/muscle")).max.y, 0.01f);
}

TEST_F(ChartsTest, ShowSessionValuesAndMaximum) {
    Open();
    auto& label = Get<widgets::Label>("page/cards/session/main/value");
    ValueTimeSession session{{0, 1000, 2000}, {3, 5, 4}, 1, MinMaxDataType::MAX};
    Main().ShowChart(session);
    EXPECT_EQ(MainChart().series.at(0).points, (std::vector<glm::dvec2>{{0, 3}, {1, 5}, {2, 4}}));
    EXPECT_EQ(MainChart().yAxis.max, 5);
    EXPECT_EQ(label.text, "Highest: 5");

    session.normalizeValue = 2;
    session.minMaxDataValueI = 3;
    Main().ShowChart(session);
    EXPECT_EQ(MainChart().yAxis.max, 4) << "the normal value must be at half the chart's height";
    EXPECT_FALSE(label.GetObject().IsActive()) << "the index of the maximum is outside the data";

    session.normalizeValue = 0;
    session.time = {0, 1000};
    Main().ShowChart(session);
    EXPECT_FALSE(MainChart().markLines.at(0).show);
    EXPECT_EQ(MainChart().yAxis.max, 4) << "the axis must keep the scale of the last normal value";
    EXPECT_EQ(MainChart().series.at(0).points.size(), 2u);

    auto& charts = Get<DeviceValueChartsContainer>("page/cards/session");
    charts.SetChartsIds("", "other");
    EXPECT_FALSE(charts.ShowChartIfNeed({"other", session}));
    EXPECT_FALSE(Main().IsShowing());
    auto& place = Get<widgets::Widget>("page/cards/session/main").GetObject();
    EXPECT_FALSE(place.IsActive()) << "a hidden chart must not leave a gap";
    Main().ShowChart(session);
    EXPECT_TRUE(place.IsActive());
}

TEST_F(ChartsTest, ShowCalibrationWithSpectraOfDifferentLengths) {
    Open();
    auto& result = Get<EegResultView>("page/cards/profile/result");
    auto data = Rhythms();
    data.Open->resize(10);
    result.Show(data);
    result.Show(data);
    auto& chart = Get<LineChart>("page/cards/profile/result/chart/canvas/chart");
    EXPECT_EQ(chart.categories.size(), 10u);
    EXPECT_EQ(chart.categories.at(7), "7.50");
    EXPECT_EQ(chart.series.at(1).points.size(), 10u);
    EXPECT_EQ(chart.series.at(1).points.back().x, 9) << "each point must be above its frequency";
    EXPECT_EQ(chart.series.at(1).marks.size(), 2u);
    EXPECT_FALSE(chart.markLines.at(0).show) << "the index of the peak is outside the data";
    EXPECT_EQ(Get<widgets::Label>("page/cards/profile/result/frequencies/iapf/value").text, "10.00");
}

TEST_F(ChartsTest, ShowEegTestResultOnProfileScreen) {
    StartAfterGame();
    auto* screen = Display().GetMapedUIScreen(EUIScreens::ProfileScreen);
    BiofeedbackHUD& screens = Display();
    screens.HideScreen(Current());
    screens.ShowScreen(EUIScreens::ProfileScreen);
    RunFrames(30);
    auto& view = *screen->GetObject().FindChild("testResult")->Get<EegTestResultView>();
    view.Show({});
    EXPECT_TRUE(view.GetObject().FindChild("card/result/place/wait")->IsActiveInHierarchy());
    EXPECT_FALSE(view.GetObject().FindChild("card/result/chart")->GetInSubtree<LineChart>());
    view.Show({Rhythms(), "25 December, 18:30"});
    EXPECT_FALSE(view.GetObject().FindChild("card/result/place/wait")->IsActive());
    auto& chart = *view.GetObject().FindChild("card/result/chart")->GetInSubtree<LineChart>();
    EXPECT_EQ(chart.series.at(0).points.size(), 33u);
    EXPECT_EQ(chart.markLines.at(0).value, 12) << "index of the user's alpha peak";
    RunFrames(60);
    Take("EegTestResult");
    screen->Hide(framework::ScreenShowAnimationDir::None);
    EXPECT_FALSE(view.GetObject().IsActive());
}

TEST_F(ChartsTest, ListSavedEegTests) {
    AddScene("tests", R"(
        <scene uses="widgets">
          <object name="ui"><UiRoot/><object name="ground"><Image inset="0" sprite="plain" color="ground"/></object>
            <object name="tests" template="shell/EegTests"/></object>
        </scene>)");
    framework::TextSizeResolver::Initialize();
    engine::World::Get().Load("tests");
    RunFrames(3);
    auto& list = *engine::World::Get().Find<EegTestScrollView>();
    using enum records::EegAlgResultType;
    list.InitItems({{.saveName = "a"}});
    list.InitItems({{.saveName = "b", .type = TEST, .labelText = "12 May"},
                    {.saveName = "c", .type = CALIBRATION, .labelText = "13 May"}});
    EXPECT_EQ(list.Count(), 2);
    Take("EegTests");
    std::string opened;
    list.onMethodEntryClicked.Add(engine::Callback<EegTestScrollViewEntry&>(
        [&](EegTestScrollViewEntry& entry) { opened = entry.Model().saveName; }));
    auto* entry = list.GetObject().FindChild("rows")->Children().at(1)->Get<widgets::Widget>();
    TapAt(PixelsAt(entry->GetTransform().Position()), 1);
    EXPECT_EQ(opened, "c");
    list.InitItems({});
    EXPECT_EQ(list.Count(), 0);
}

} // namespace ui::shell
