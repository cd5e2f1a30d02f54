#pragma once

#include "widgets/charts/LineChart.h"

namespace ui::training {

/// Paints a value over time into its object's chart: an area, and a dashed line for what is normal. The chart's first
/// mark line is that one.
class GraphParameterChanges : public engine::Component {
public:
    struct AreaColors {
        engine::Color start{1}, end{1};
    };

    bool isDebug = false; ///< shows its own data from the start
    std::vector<glm::dvec2> data; ///< seconds, value
    bool needSetYMax = true; ///< the value axis ends at the highest value, or has the normal one at a fixed height
    engine::Ref<widgets::Label> yAxisNameLabel; ///< for the name of the values, in place of the chart's own
    engine::Color splitAreaMainColor{1}, splitAreaSecondColor{1}; ///< behind the parts of the time
    int splitNumber = 4;
    float dataZoomInitStart = 0, dataZoomInitEnd = 40; ///< what shows at first, in percent of the time

    /// The normal value lies at this part of the chart's height, if the multiplier is above 0.
    void InitDataAndPaint(const std::vector<glm::dvec2>& inData, int inSplitNumber, const std::string& yAxisName,
                          double yAxisMaxMultiplier = -1, const std::string& labelDFormat = "mm:ss");
    /// With second colours, one area after the other begins with the other pair.
    void UpdateSerieColors(AreaColors first, AreaColors second, bool useSplitAreaSecondColors,
                           bool useSerieSecondColors);
    void SetNormalizeLineStyle(bool isEnabled) { NormalizeLine().show = isEnabled; }
    void SetNormalizeLineValue(double value) { NormalizeLine().value = value; }
    void SetYAxisName(const std::string& name);
    void ClearChart();

    void OnStarted() override;

private:
    widgets::LineChart& Chart() const { return *Get<widgets::LineChart>(); }
    widgets::ChartMarkLine& NormalizeLine() const { return Chart().markLines.at(0); }
    void SetSerieAreaColor(widgets::ChartSeries& serie);
    void SetYAxisMaxValue(double highest, double multiplier);

    AreaColors firstColors, secondColors;
    bool needSecondSerieColors = false, needSplitAreaBackground = false;
    bool isFirstColor = true;

    BOOST_DESCRIBE_CLASS(GraphParameterChanges, (Component),
                         (isDebug, data, needSetYMax, yAxisNameLabel, splitAreaMainColor, splitAreaSecondColor,
                          splitNumber, dataZoomInitStart, dataZoomInitEnd),
                         (), ())
};

} // namespace ui::training
