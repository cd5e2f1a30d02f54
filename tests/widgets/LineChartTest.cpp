#include "WidgetFixture.h"

#include "widgets/charts/LineChart.h"

using namespace widgets;

class LineChartTest : public WidgetTest {
protected:
    /// Creates a chart with a plot of 100 x 100 units, whose lower left corner is in the middle of the screen.
    LineChart& Make(const std::string& inside) {
        Load("<object name=\"chart\" size=\"120 140\" position=\"50 50\"><LineChart plotInset=\"10 20 10 20\">" +
             inside + "</LineChart></object>");
        return Get<LineChart>("chart");
    }

    static std::vector<std::string> Texts() {
        std::vector<std::string> texts;
        for (auto* label : engine::World::Get().FindAll<Label>())
            texts.push_back(label->text);
        return texts;
    }
};

TEST_F(LineChartTest, PointsAndLabelsMatchTheAxes) {
    auto& chart =
        Make(R"(<xAxis type="Time" labelFormat="m:ss" splitNumber="2"/><yAxis showLabels="false"/><series/>)");
    chart.AddPoint(0, 0, 3);
    chart.AddPoint(0, 60, 7);
    chart.AddPoint(0, 120, 4);
    Frame();
    EXPECT_EQ(chart.PositionOf({60, 4}), glm::vec2(0, 0))
        << "the axis ends at 8, the next round number above all values";
    EXPECT_EQ(Texts(), (std::vector<std::string>{"0:00", "1:00", "2:00"}));
    chart.yAxis.max = 4;
    EXPECT_EQ(chart.PositionOf({0, 2}), glm::vec2(-50, 0));

    chart.zoom = ChartZoom{.start = 0, .end = 50};
    Frame();
    EXPECT_EQ(Texts(), (std::vector<std::string>{"0:00", "0:30", "1:00"}));
    EXPECT_EQ(chart.PositionOf({60, 2}), glm::vec2(50, 0));
    Touch(TouchPhase::Began, {80, 50});
    Touch(TouchPhase::Moved, {40, 50});
    Touch(TouchPhase::Moved, {-400, 50});
    Frame();
    EXPECT_EQ(Texts(), (std::vector<std::string>{"1:00", "1:30", "2:00"})) << "dragged to the end of the axis";

    chart.RemoveAllSeries();
    Frame();
    EXPECT_TRUE(chart.series.empty());
}

TEST_F(LineChartTest, CurvesDoNotOvershootTheirPoints) {
    std::vector<glm::vec2> points{{0, 0}, {20, 0}, {40, 90}, {60, 100}, {80, 0}, {80, 5}, {100, 0}};
    float last = 0;
    for (glm::vec2 place : SmoothCurve(points)) {
        EXPECT_GE(place.y, 0);
        EXPECT_LE(place.y, 100);
        EXPECT_GE(place.x, last);
        last = place.x;
    }
    auto part = CutPath(points, 30, 70);
    EXPECT_EQ(part.front(), glm::vec2(30, 45));
    EXPECT_EQ(part.back(), glm::vec2(70, 50));
}
