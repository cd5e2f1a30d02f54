#pragma once

#include "widgets/charts/LineChart.h"

namespace ui::training {

/// Draws measured values over time, as an area in the LineChart on this object. The chart must have a mark line: the
/// first one marks the value set by SetNormalizeLineValue().
class GraphParameterChanges : public engine::Component {
public:
    /// A colour gradient from top to bottom.
    struct AreaColors {
        engine::Color start{1}, end{1};
    };

    bool isDebug = false; ///< if true, draws `data` when the scene starts
    std::vector<glm::dvec2> data; ///< x: time in seconds, y: value
    /// If true, InitDataAndPaint() sets the maximum of the value axis.
    bool needSetYMax = true;
    /// Shows the name of the value axis. If null, the chart itself shows the name.
    engine::Ref<widgets::Label> yAxisNameLabel;
    /// Colours of the chart's background, which is divided into `splitNumber` vertical stripes.
    engine::Color splitAreaMainColor{1}, splitAreaSecondColor{1};
    int splitNumber = 4;
    float dataZoomInitStart = 0, dataZoomInitEnd = 40; ///< initially visible part of the time axis, in percent

    /// Draws the data. If `yAxisMaxMultiplier` is positive, it is the height of the first mark line as a fraction of
    /// the chart's height, and the value axis is scaled to match. Otherwise, the axis ends at the highest value.
    void InitDataAndPaint(const std::vector<glm::dvec2>& inData, int inSplitNumber, const std::string& yAxisName,
                          double yAxisMaxMultiplier = -1, const std::string& labelDFormat = "mm:ss");
    /// Sets the chart's colours.
    /// - `first`, `second`: colours of the area below the measured values. If `useSerieSecondColors` is false, only
    ///   `first` is used. Otherwise, `first` fills the upper half of the chart, and `second` the lower half. The two
    ///   swap places each time they are applied: in InitDataAndPaint(), and in this function if the chart has a series.
    /// - `useSplitAreaSecondColors`: if true, the background has stripes in two colours instead of one.
    void UpdateSerieColors(AreaColors first, AreaColors second, bool useSplitAreaSecondColors,
                           bool useSerieSecondColors);
    void SetNormalizeLineStyle(bool isEnabled) { GetNormalizeLine().show = isEnabled; }
    void SetNormalizeLineValue(double value) { GetNormalizeLine().value = value; }
    void SetYAxisName(const std::string& name);
    void ClearChart();

    void OnStarted() override;

private:
    widgets::LineChart& Chart() const { return *Get<widgets::LineChart>(); }
    widgets::ChartMarkLine& GetNormalizeLine() const { return Chart().markLines.at(0); }
    void SetSerieAreaColor(widgets::ChartSeries& serie);
    void SetYAxisMaxValue(double highest, double multiplier);

    AreaColors firstHalfColors, secondHalfColors;
    bool needSecondSerieColors = false, needSplitAreaBackground = false;
    bool isFirstColor = true;

    BOOST_DESCRIBE_CLASS(GraphParameterChanges, (Component),
                         (isDebug, data, needSetYMax, yAxisNameLabel, splitAreaMainColor, splitAreaSecondColor,
                          splitNumber, dataZoomInitStart, dataZoomInitEnd),
                         (), ())
};

} // namespace ui::training
