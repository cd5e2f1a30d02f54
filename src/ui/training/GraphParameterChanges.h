#pragma once

#include "widgets/charts/LineChart.h"

namespace ui::training {

/// Draws a value over time into its object's chart: an area, and a dashed line at the normal value. That line must be
/// the chart's first mark line.
class GraphParameterChanges : public engine::Component {
public:
    struct AreaColors {
        engine::Color start{1}, end{1};
    };

    bool isDebug = false; ///< draws `data` from the start
    std::vector<glm::dvec2> data; ///< seconds, value
    /// Ends the value axis at the highest value, or so that the normal value is at a given height.
    bool needSetYMax = true;
    engine::Ref<widgets::Label> yAxisNameLabel; ///< shows the name of the value axis in place of the chart; may be null
    engine::Color splitAreaMainColor{1}, splitAreaSecondColor{1}; ///< backgrounds of the sections of the time axis
    int splitNumber = 4;
    float dataZoomInitStart = 0, dataZoomInitEnd = 40; ///< the range visible at first, in percent of the time

    /// Draws the data. A `yAxisMaxMultiplier` above 0 is the height of the normal value, as a fraction of the chart's
    /// height.
    void InitDataAndPaint(const std::vector<glm::dvec2>& inData, int inSplitNumber, const std::string& yAxisName,
                          double yAxisMaxMultiplier = -1, const std::string& labelDFormat = "mm:ss");
    /// Sets the colours of areas. With `useSerieSecondColors`, every other area swaps the two pairs.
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
